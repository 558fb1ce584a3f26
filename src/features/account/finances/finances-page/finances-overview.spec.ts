/*
 * Runs the finances page in a browser against the demo backend and compares the text of its cards.
 * Payments are made in two steps: the backend's data is changed first, then the event is raised
 * that makes the page reload. The tests cover order, filters, the lock on an outdated list, failed
 * reloads, unknown practices and an account without documents.
 */
import { TestBed } from '@angular/core/testing';
import { page } from 'vitest/browser';
import { refuse, setFaults } from '#api/testing/demo-world';
import { startApp } from '#app/testing/start-app';
import { FinancesService } from '#core/contracts/finances-service';
import { VeterinarianService } from '#core/contracts/veterinarian-service';
import { payAtBackend, raiseInvoiceStateChanged } from '../testing/demo-invoices';
import FinancesOverviewComponent from './finances-overview';

describe('finances page', () => {
  // Reads the DOM afresh on each call, so it can be polled. innerText returns text as rendered,
  // with line breaks, which are folded into single spaces for the patterns.
  const cards = () =>
    [...document.querySelectorAll<HTMLElement>('kal-finances-item')].map((card) =>
      card.innerText.replace(/\s+/g, ' '),
    );
  // Used inside toEqual, these matchers also fix the number and the order of the cards.
  const matching = (...patterns: RegExp[]) =>
    patterns.map((pattern) => expect.stringMatching(pattern));
  const emptyText = page.getByText('There are none at the moment', { exact: false });

  // Picks one choice in the filter dialog and confirms it, since the choice has to be applied with
  // OK.
  async function filterBy(choice: string): Promise<void> {
    await page.getByRole('button', { name: 'Filter' }).click();
    await page.getByRole('dialog').getByText(choice).click();
    await page.getByRole('button', { name: 'OK' }).click();
  }

  it('lists the documents newest first, and offers to pay only what can be paid online', async () => {
    (await startApp()).show(FinancesOverviewComponent);
    // Where a pattern has `\d Park`, the date's last digit stands right before the practice name,
    // which leaves no room for a pay label between them.
    await expect
      .poll(cards)
      .toEqual(
        matching(
          /^Invoice €86.40 \d{4}-0431 \| \d\d\/\d\d\/\d{4} PAY NOW Park/,
          /^Invoice partly paid €20.00 of €120.00 paid .* PAY NOW/,
          /^Payment in progress €58.90 .*\d Park/,
          /^Invoice €31.50 .* PAY NOW/,
          /^Invoice €12.90 .* PAY NOW/,
          /^Credit note €25.00 .*\d Park/,
          /^Statement €204.50 [\d/]+ Park/,
          /^Invoice €98.00 .*\d Harbor/,
          /^Invoice €27.50 .*\d Old Mill/,
          /^Invoice paid €42.32 .*\d Park/,
          /^Invoice cancelled €14.00 .*\d Park/,
          /^Third payment reminder €204.50 .* PAY NOW/,
        ),
      );
  });

  it('filters by practice', async () => {
    (await startApp()).show(FinancesOverviewComponent);
    await filterBy('Old Mill Vets');
    await expect.poll(cards).toEqual(matching(/OM-1142/));
  });

  it('stays filtered by kind when a payment reloads it', async () => {
    (await startApp()).show(FinancesOverviewComponent);
    await filterBy('Invoice');
    // Of the 12 documents, one is a credit note and one a statement, which leaves 10.
    await expect.poll(cards).toHaveLength(10);
    // The backend must know of the payment before the event is raised, or the reload would fetch
    // the old state.
    await payAtBackend('0431');
    raiseInvoiceStateChanged();
    // Waiting for the new title proves that the reload is done, so the count below tests the
    // filter on the new list.
    await expect.poll(() => cards()[0]).toMatch(/^Payment in progress €86.40/);
    expect(cards()).toHaveLength(10);
    // Leaving the type filter restores the full 12, which shows that the reload lost nothing.
    await filterBy('All documents');
    await expect.poll(cards).toHaveLength(12);
  });

  it('locks the outdated list after a payment, then tells that a dunned invoice is being paid', async () => {
    (await startApp()).show(FinancesOverviewComponent);
    await expect.poll(cards).toHaveLength(12);
    await payAtBackend('0266');
    const service = TestBed.inject(FinancesService);
    // Fetched after the payment but before the method is mocked, so this is the real new list.
    const paid = await service.getFinancesViewModels();
    let answer!: (items: typeof paid) => void;
    // The reload gets a promise that stays open until the test calls answer, which holds the page
    // in its outdated state long enough to look at it.
    vi.spyOn(service, 'getFinancesViewModels').mockReturnValue(
      new Promise((resolve) => (answer = resolve)),
    );
    // Matches cards whose direct parent is inert, so it counts 12 while the list is locked and 0
    // afterwards.
    const lockedCards = () => document.querySelectorAll('[inert] > kal-finances-item');
    raiseInvoiceStateChanged();
    await expect.poll(lockedCards).toHaveLength(12);

    answer(paid);
    // The dunned invoice is the oldest document and therefore the last card. It keeps its reminder
    // title and gains the notice.
    await expect
      .poll(() => cards().at(-1))
      .toMatch(/^Third payment reminder .* Payment in progress/);
    expect(lockedCards()).toHaveLength(0);
  });

  it('shows neither the outdated nor an empty list when the reload fails', async () => {
    (await startApp()).show(FinancesOverviewComponent);
    await expect.poll(cards).not.toEqual([]);
    await refuse('/api/finance');
    raiseInvoiceStateChanged();
    await expect.element(page.getByRole('alert')).toBeVisible();
    // The alert is already visible here, so an immediate check is enough to show that the old list
    // is gone.
    expect(page.getByRole('button', { name: 'Pay now' }).elements()).toEqual([]);
    await expect.element(emptyText).not.toBeInTheDocument();
    // The fault has to be lifted before the retry, or that request would be refused too.
    await setFaults({});
    await page.getByRole('button', { name: 'Try again' }).click();
    await expect.element(page.getByRole('button', { name: 'Pay now' }).first()).toBeVisible();
  });

  it('lists documents whose practice is unknown, without practice and pay button', async () => {
    const app = await startApp();
    // The empty map must be in place before the page is shown and loads its documents.
    vi.spyOn(TestBed.inject(VeterinarianService), 'getVeterinariansMap').mockResolvedValue(
      new Map(),
    );
    app.show(FinancesOverviewComponent);
    await expect.poll(cards).toHaveLength(12);
    expect(cards().join()).not.toMatch(/PAY NOW|Park/);
  });

  it('says so when there are no documents', async () => {
    (await startApp('sanne@example.org')).show(FinancesOverviewComponent);
    // This account sees Dutch text, so the English emptyText would not match.
    await expect.element(page.getByText('Hier vind je', { exact: false })).toBeVisible();
  });
});
