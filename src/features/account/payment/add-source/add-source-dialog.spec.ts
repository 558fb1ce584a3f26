/*
 * Drives both dialogs that add a payment source through the running app, with a demo backend whose
 * faults can be switched on. Each test opens a dialog, fills in the holder, enters the card or
 * IBAN and presses Done. It then compares the sources the backend has saved with what the dialog
 * emitted. Order matters: faults are set after the form is filled, so that opening and loading
 * succeed.
 */
import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { page, userEvent } from 'vitest/browser';
import { setFaults } from '#api/testing/demo-world';
import { button, field, text } from '#app/testing/screen';
import { startApp } from '#app/testing/start-app';
import { ERROR_DIALOG } from '#core/contracts/dialog-components';
import { OnlinePaymentService } from '#core/contracts/online-payment-service';
import { StripeService } from '../provider/stripe-service';
import type { AddSourceDialog } from './add-source-dialog';
import UserDebitCardFormDialogComponent from './bank-account/user-debit-card-form-dialog';
import UserEditCreditCardDialogComponent from './card/user-edit-credit-card-dialog';

/**
 * A locator is resolved anew at each use, so this one constant serves every dialog the tests open.
 */
const done = page.getByRole('button', { name: 'Done' });
/**
 * Asks the service again on each call, so a result taken after saving includes the new source.
 */
const savedSources = () => TestBed.inject(OnlinePaymentService).getOnlinePaymentOptions();

/** Opens the dialog and fills in the holder. Gives the listener of `paymentSourceAdded`. */
async function openWithHolder(dialog: Type<AddSourceDialog>, nameLabel: string) {
  const added = vi.fn();
  // Subscribes before anything is typed, so no emission can be missed.
  (await startApp()).openDialog(dialog).events.paymentSourceAdded.subscribe(added);
  await field(nameLabel).fill('Ada Byron');
  await field('Street and house number').fill('1 Mill Lane');
  await field('Postcode').fill('10115');
  await field('Town or city').fill('Berlin');
  // The country is a select: the first click opens it, the second picks the option by its text.
  await field('Country').click();
  await page.getByText('Germany').click();
  return added;
}

describe('adding a card', () => {
  async function typeCard(number: string) {
    const added = await openWithHolder(UserEditCreditCardDialogComponent, 'Name on card');
    // The holder is complete here but the card has reported nothing, so this proves that the
    // holder alone does not enable Done.
    await expect.element(done).toBeDisabled();
    await field('Card number').fill(number);
    // An expiry far in the future keeps the test from failing as time passes.
    await field('Expiry').fill('12 / 60');
    return added;
  }

  it('says what is wrong with the expiry and the number, then registers the card', async () => {
    // The last digit differs from the valid number ending in 4444, so the checksum fails.
    const added = await typeCard('5555 5555 5555 4440');
    // There is no month 13, so the field reports an error while typing and Done is disabled again.
    await field('Expiry').fill('13');
    await expect.element(text('expiry month is wrong')).toBeVisible();
    await expect.element(done).toBeDisabled();
    await field('Expiry').fill('12 / 60');
    // With the expiry mended Done can be pressed although the number is still wrong: that error
    // comes up only on saving.
    await done.click();
    await expect.element(page.getByRole('alert').getByText(/card number/)).toBeVisible();

    await field('Card number').fill('5555 5555 5555 4444');
    await done.click();
    await expect.element(done).not.toBeInTheDocument();
    const card = (await savedSources()).creditCards.find(({ last4 }) => last4 === '4444');
    // The form offered Germany by name; the saved card must carry the country code DE.
    expect(card?.billingDetails).toMatchObject({
      name: 'Ada Byron',
      addressPostalCode: '10115',
      addressCountry: 'DE',
    });
    expect(added).toHaveBeenCalledExactlyOnceWith(card?.paymentMethodId);
  });

  // The first case is refused at the provider, the second at the backend. Both must leave the
  // dialog open with its input intact and emit nothing.
  it.each([
    [{ cardDeclined: true }, 'Your card was declined. Please'],
    [{ failingPath: '/api/onlinepayment/options', failingStatus: 400 }, 'We couldn’t save this'],
  ])('keeps what was typed when the backend refuses: %o', async (faults, message) => {
    const added = await typeCard('4242 4242 4242 4242');
    await setFaults(faults);
    await done.click();
    await expect.element(text(message)).toBeVisible();
    await expect.element(field('Name on card')).toHaveValue('Ada Byron');
    expect(added).not.toHaveBeenCalled();
  });

  // On a broken connection the browser repeats the request by itself.
  it.each([0, 500, 504])(
    'adds the card once when the answer is lost: %d',
    async (failingStatus) => {
      const added = await typeCard('5555 5555 5555 4444');
      // Runs the error dialog's loader beforehand. Otherwise the later check that no OK button is
      // there could pass merely because that dialog was still loading.
      await TestBed.inject(ERROR_DIALOG)();
      const failingPath = '/api/onlinepayment/options';
      await setFaults({ failingPath, failingStatus, lostAnswers: 1 });
      await done.click();
      await expect.element(done).not.toBeInTheDocument();
      await expect.element(button('OK')).not.toBeInTheDocument();
      // Filters instead of finding the first, because a repeated request that registered the card
      // twice would show up as two entries.
      const cards = (await savedSources()).creditCards.filter(({ last4 }) => last4 === '4444');
      expect(cards).toHaveLength(1);
      expect(added).toHaveBeenCalledExactlyOnceWith(cards[0].paymentMethodId);
    },
  );

  it('loads the provider’s script anew after a failure, and then no more', async () => {
    const app = await startApp();
    const stripeService = TestBed.inject(StripeService);
    const { stripeScriptUrl } = stripeService;
    // Object.assign gets past the property's type. Nothing is expected to answer on port 1, so
    // loading the script fails and the dialog shows its alert.
    Object.assign(stripeService, { stripeScriptUrl: 'http://localhost:1/none.js' });
    app.openDialog(UserEditCreditCardDialogComponent);
    await expect.element(page.getByRole('alert')).toBeVisible();
    Object.assign(stripeService, { stripeScriptUrl });
    await page.getByRole('button', { name: 'Try again' }).click();
    await expect.element(field('Card number')).toBeVisible();
    // Kept to compare after the second opening: a count of one rules out an added script, and
    // isConnected rules out that this one was replaced.
    const script = document.getElementById('kal-stripe-script');

    await page.getByRole('button', { name: 'Close' }).click();
    app.openDialog(UserEditCreditCardDialogComponent);
    await expect.element(field('Card number')).toBeVisible();
    expect(document.querySelectorAll('#kal-stripe-script')).toHaveLength(1);
    expect(script?.isConnected).toBe(true);
  });
});

describe('adding a bank account', () => {
  it('refuses a wrong IBAN, and accepts a right one in any case and grouping', async () => {
    const added = await openWithHolder(UserDebitCardFormDialogComponent, 'Account holder');
    // The valid account number below has the check digits 91; with 92 the checksum fails.
    await field('IBAN').fill('NL92 ABNA 0417 1643 00');
    // Leaves the field, after which its message is expected.
    await userEvent.tab();
    await expect.element(field('IBAN')).toHaveAccessibleDescription(/IBAN/);
    await expect.element(done).toBeDisabled();

    // Lower case, a hyphen and three kinds of Unicode space must all be accepted. The number ends
    // in 1643 00, so its last four characters are 4300.
    await field('IBAN').fill('nl91 abna-0417\u20081643\u00a00\u202f0');
    await done.click();
    await expect.element(done).not.toBeInTheDocument();
    const account = (await savedSources()).sepaDebits.find(({ country }) => country === 'NL');
    expect(account?.last4).toBe('4300');
    expect(added).toHaveBeenCalledExactlyOnceWith(account?.sourceId);
  });

  it('adds a second account with the same last characters', async () => {
    await openWithHolder(UserDebitCardFormDialogComponent, 'Account holder');
    const endings = async () => (await savedSources()).sepaDebits.map(({ last4 }) => last4);
    // The demo owner already has an account ending in 3000. The new IBAN ends the same way, so the
    // last characters must not be used to recognise duplicates.
    expect(await endings()).toEqual(['3000']);
    await field('IBAN').fill('DE22500105170000003000');
    await done.click();
    await expect.element(done).not.toBeInTheDocument();
    expect(await endings()).toEqual(['3000', '3000']);
  });
});
