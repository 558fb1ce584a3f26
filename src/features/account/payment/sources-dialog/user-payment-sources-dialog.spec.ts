/*
 * Drives the payment sources dialog in a browser against a demo backend whose faults can be
 * switched on and off. Most tests open the dialog first and set faults or spies afterwards, so
 * that the initial load succeeds and only the later removal or reload is affected. Outcomes are
 * read from the screen, and where that is not enough, from the service itself.
 */
import { TestBed } from '@angular/core/testing';
import { page } from 'vitest/browser';
import { setFaults } from '#api/testing/demo-world';
import { button, text } from '#app/testing/screen';
import { startApp } from '#app/testing/start-app';
import { OnlinePaymentService } from '#core/contracts/online-payment-service';
import UserPaymentSourcesDialogComponent from './user-payment-sources-dialog';

describe('payment sources dialog', () => {
  const REFUSAL = { failingPath: '/api/onlinepayment*', failingStatus: 400 };
  // The boxes repeat the same button names, so the group named after the box's title picks the
  // right one.
  const buttonOf = (title: string, name: string) =>
    page.getByRole('group', { name: title }).getByRole('button', { name });
  const confirmation = page.getByRole('dialog', { name: 'Remove payment method' });
  // Reads the page once and does not wait, so changes have to be polled for. The asterisk ties the
  // digits to the end of the masked number: "*0002" does not match "10002".
  const box = (lastDigits: string) =>
    [...document.querySelectorAll('kui-info-box')].find(({ textContent }) =>
      textContent.includes(`*${lastDigits}`),
    );
  // False as well when there is no such box.
  const hasStar = (lastDigits: string) => !!box(lastDigits)?.querySelector('use[href$="star"]');

  it('shows a source’s details and makes it the favourite', async () => {
    (await startApp()).openDialog(UserPaymentSourcesDialogComponent);
    await buttonOf('Anna Whitfield', 'Show more').click();
    await expect.element(page.getByText('BN1 4GH, Brighton')).toBeVisible();
    // Empty optional rows are left out. This check would pass at once on a page still loading, so
    // it follows the one for the visible address.
    await expect.element(page.getByText('Address line 2')).not.toBeInTheDocument();
    await button('Set as default').click();
    // The star moves from a card to the bank account, which shows that both lists share one
    // favourite.
    await expect.poll(() => [hasStar('3000'), hasStar('4242')]).toEqual([true, false]);
  });

  // Three attempts run in one dialog: amex is cancelled, mastercard is refused, and the bank
  // account goes through. A source left over from an earlier attempt would show up as a missing
  // card at the end.
  it('removes only the source that was confirmed last, and says when a removal fails', async () => {
    (await startApp()).openDialog(UserPaymentSourcesDialogComponent);
    await buttonOf('amex', 'Delete').click();
    await expect.element(confirmation.getByText('********0002, amex')).toBeVisible();
    await button('Cancel').click();

    await setFaults(REFUSAL);
    await buttonOf('mastercard', 'Delete').click();
    await button('Remove').click();
    await expect.element(page.getByRole('alert')).toBeVisible();

    await setFaults({});
    await buttonOf('Anna Whitfield', 'Delete').click();
    await button('Remove').click();
    await expect.element(page.getByText('You haven’t added a bank account yet.')).toBeVisible();
    // Asks the backend rather than the screen: all four cards must have outlived the cancelled and
    // the refused removal.
    const { creditCards } = await TestBed.inject(OnlinePaymentService).getOnlinePaymentOptions();
    expect(creditCards).toHaveLength(4);
  });

  it('takes a removal for done when only its answer was lost', async () => {
    (await startApp()).openDialog(UserPaymentSourcesDialogComponent);
    await buttonOf('amex', 'Delete').click();
    const failingPath = '/api/onlinepayment/options';
    await setFaults({ failingPath, failingStatus: 504, lostAnswers: 1 });
    await button('Remove').click();
    // Waiting for the box to go comes first, as the absence of an alert would also hold before the
    // removal has ended.
    await expect.poll(() => box('0002')).toBeUndefined();
    await expect.element(page.getByRole('alert')).not.toBeInTheDocument();
  });

  it('says only once that a removal got no answer, and keeps the list', async () => {
    (await startApp()).openDialog(UserPaymentSourcesDialogComponent);
    await buttonOf('amex', 'Delete').click();
    await setFaults({ noAnswer: true });
    await button('Remove').click();
    await expect.element(text('We didn’t get an answer')).toBeVisible();
    // An OK button would belong to a second message about the same failure.
    await expect.element(button('OK')).not.toBeInTheDocument();
    expect(box('0002')).toBeDefined();
  });

  it('does not ask again while a source is being removed', async () => {
    (await startApp()).openDialog(UserPaymentSourcesDialogComponent);
    const service = TestBed.inject(OnlinePaymentService);
    const remove = service.removePaymentSource.bind(service);
    // Two gates hold the removal and then the reload, so the test can press the button during each
    // phase.
    const [removal, reload] = [Promise.withResolvers<null>(), Promise.withResolvers<null>()];
    vi.spyOn(service, 'removePaymentSource').mockImplementation(async (...source) => {
      await removal.promise;
      await remove(...source);
    });
    // The click waits for the box, so the first load is over before the spy below starts to hold
    // back loading.
    await buttonOf('amex', 'Delete').click();
    // Bound before the spy replaces it; otherwise the mock would end up calling itself.
    const load = service.getOnlinePaymentOptions.bind(service);
    const reloading = vi
      .spyOn(service, 'getOnlinePaymentOptions')
      .mockImplementation(() => reload.promise.then(load));
    await button('Remove').click();
    await expect.element(confirmation).not.toBeInTheDocument();
    const pressAgain = async () => {
      // A direct click on the element fires at once, whereas the locator's click may wait for the
      // button to become enabled.
      (buttonOf('amex', 'Delete').element() as HTMLElement).click();
      // The question would open in a later task.
      await new Promise((resolve) => setTimeout(resolve));
      await expect.element(confirmation).not.toBeInTheDocument();
    };
    await pressAgain();
    removal.resolve(null);
    await expect.poll(() => reloading).toHaveBeenCalled();
    // By now the removal is done but the old list is still on screen, so the box can still be
    // pressed.
    await pressAgain();
    reload.resolve(null);
    await expect.poll(() => box('0002')).toBeUndefined();
  });

  it('drops the message of an old failure when the sources have changed since', async () => {
    (await startApp()).openDialog(UserPaymentSourcesDialogComponent);
    await buttonOf('amex', 'Delete').click();
    await setFaults(REFUSAL);
    await button('Remove').click();
    await expect.element(page.getByRole('alert')).toBeVisible();
    await setFaults({});
    const service = TestBed.inject(OnlinePaymentService);
    const { sepaDebits } = await service.getOnlinePaymentOptions();
    // The change goes through the service and not through the dialog's own button, so the dialog
    // has to notice it by itself.
    await service.setFavoritePaymentSource(sepaDebits[0].sourceId, '');
    await expect.element(page.getByRole('alert')).not.toBeInTheDocument();
  });

  it('does not go on listing a removed source when the reload fails', async () => {
    (await startApp()).openDialog(UserPaymentSourcesDialogComponent);
    await buttonOf('amex', 'Delete').click();
    // Spied on only after the list is on screen, so the reload after the removal fails but the
    // removal itself goes through.
    vi.spyOn(TestBed.inject(OnlinePaymentService), 'getOnlinePaymentOptions').mockRejectedValue(
      new Error('no answer'),
    );
    await button('Remove').click();
    await expect.element(button('Try again')).toBeVisible();
    // The removed card must be gone although no fresh list has arrived.
    expect(box('0002')).toBeUndefined();
  });

  it('does not show empty lists when the sources could not be loaded', async () => {
    const app = await startApp();
    // Set before the dialog opens, unlike in the other tests, because here the first load has to
    // fail.
    await setFaults(REFUSAL);
    app.openDialog(UserPaymentSourcesDialogComponent);
    await expect.element(button('Try again')).toBeVisible();
    await expect.element(page.getByText('You haven’t added a card yet.')).not.toBeInTheDocument();
  });
});
