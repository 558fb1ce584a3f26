/*
 * Opens the details dialog on demo invoices and checks what it shows, which PDFs it opens and how
 * it behaves after a payment. A table test at the end calls the selection of dunning letters
 * directly, with hand-made records and no dialog.
 */
import { TestBed } from '@angular/core/testing';
import { page } from 'vitest/browser';
import type { InvoiceDto } from '#api/finances';
import { refuse, setFaults } from '#api/testing/demo-world';
import { startApp } from '#app/testing/start-app';
import { DocumentViewerService } from '#core/contracts/document-viewer-service';
import { InvoiceView } from '#core/models/finances/invoice-view';
import { DunningState } from '#core/models/type-identifiers/dunning-state';
import { findInvoice, payAtBackend, raiseInvoiceStateChanged } from '../testing/demo-invoices';
import { getDunningDocuments } from './dunning-documents';
import InvoiceDetailsDialogComponent from './invoice-details-dialog';

describe('invoice details', () => {
  const payButton = page.getByRole('button', { name: 'Pay now' });

  // Waits for the pay button, so it suits payable invoices alone. It returns the view the dialog
  // was given, for comparison with what the dialog does.
  async function open(digits: string): Promise<InvoiceView> {
    const app = await startApp();
    const invoiceViewModel = await findInvoice(digits);
    app.openDialog(InvoiceDetailsDialogComponent, { invoiceViewModel });
    await expect.element(payButton).toBeVisible();
    return invoiceViewModel;
  }

  it('shows the animal, the practice, the total and what is left to pay', async () => {
    await open('0418');
    for (const text of ['Bello', 'Park Veterinary Practice', '€120.00', '€100.00']) {
      await expect.element(page.getByText(text)).toBeVisible();
    }
  });

  it.each([
    ['0291', 'Invoice cancelled'],
    ['0377', 'Credit note'],
  ])('says of %s what it is, and asks for no money', async (digits, name) => {
    // The open helper would wait in vain for a pay button here, so the dialog is opened by hand.
    const app = await startApp();
    const invoiceViewModel = await findInvoice(digits);
    app.openDialog(InvoiceDetailsDialogComponent, { invoiceViewModel });
    // The name may stand in more than one place, and a locator with several matches would fail;
    // last() settles on one.
    await expect.element(page.getByText(name).last()).toBeVisible();
    await expect.element(page.getByText('Total amount')).toBeVisible();
    // The total is already visible at this point, so the missing line is not just one that has yet
    // to be rendered.
    await expect.element(page.getByText('Still to pay')).not.toBeInTheDocument();
  });

  it('opens the invoice’s own PDF from the header, and a letter’s from its card', async () => {
    const { all } = await open('0266');
    // Replaces the viewer by a stub that records its calls, so no document is really opened.
    const show = vi.spyOn(TestBed.inject(DocumentViewerService), 'show').mockReturnValue();
    const buttons = page.getByRole('button', { name: 'Open PDF' });
    // The first button is the one in the header, the last belongs to the last letter's card. They
    // must deliver the documents of all[0] and all[3], in that order.
    await buttons.first().click();
    await buttons.last().click();
    expect(show.mock.calls.map(([{ document }]) => document)).toEqual([
      all[0].invoice.document,
      all[3].invoice.document,
    ]);
  });

  it('does not offer to pay again, also when the reload after a payment fails', async () => {
    // This number holds a slash, which the request's path must escape.
    await open('/0398');
    await payAtBackend('/0398');
    // The payment has gone through by now, and just the following reload is refused. The wildcard
    // extends this to the paths that begin with /api/finance, such as that of a single invoice.
    await refuse('/api/finance*');
    raiseInvoiceStateChanged();
    await expect.element(page.getByRole('alert')).toBeVisible();
    // The dialog was opened with a payable invoice. Falling back to that known version after the
    // failure would bring the button back and invite a second payment.
    await expect.element(payButton).not.toBeInTheDocument();

    await setFaults({});
    await page.getByRole('button', { name: 'Try again' }).click();
    // After the retry the new state has arrived, so the missing button now follows from the
    // pending payment and no longer from the error.
    await expect.element(page.getByText('Payment in progress')).toBeVisible();
    await expect.element(payButton).not.toBeInTheDocument();
    await expect.element(page.getByText('Still to pay')).not.toBeInTheDocument();
  });
});

// Both rows use the same letters and differ in the sign of the gross amount, which makes the
// second one a credit note with no letters to show.
it.each([
  ['an invoice', 50, ['first, repeated', 'second']],
  ['a credit note', -50, []],
])('picks the dunning letters of %s', (_, grossAmount, expected) => {
  // The cast allows a record with just the fields that the selection and the view need here.
  const letter = (id: string, dunningStateId: string, createdUtc: string) =>
    ({ id, dunningStateId, createdUtc, grossAmount, isDunningLetter: true }) as InvoiceDto;
  // Deliberately out of order. Level1 occurs twice, and the version of March must win over that of
  // January. The record of April is newer than 'second' and has the same state, so it would
  // replace it if the letter flag were ignored.
  const all = [
    letter('second', DunningState.Level2, '2025-02-01'),
    letter('first, repeated', DunningState.Level1, '2025-03-01'),
    letter('first', DunningState.Level1, '2025-01-01'),
    { ...letter('no letter', DunningState.Level2, '2025-04-01'), isDunningLetter: false },
  ];
  const letters = getDunningDocuments(
    new InvoiceView({ all, mostRecent: all[3] }, undefined, false),
  );
  expect(letters.map(({ invoice }) => invoice.id)).toEqual(expected);
});
