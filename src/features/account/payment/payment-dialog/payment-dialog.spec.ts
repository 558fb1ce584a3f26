/*
 * Drives the payment dialog in a browser, from the choice of a source to the result, against a
 * demo backend whose answers can be failed, lost or held back. `open` starts the app, opens the
 * dialog and returns two spies: one for the event that an invoice has changed, one for payment
 * requests. Many tests pair the visible text with these spies, because two rules matter beyond the
 * screen: an invoice must not be paid twice, and the opener must hear of a payment that may have
 * happened.
 */
import { TestBed } from '@angular/core/testing';
import { page, userEvent } from 'vitest/browser';
import type { OnlinePaymentResultDto } from '#api/online-payment';
import type { VeterinarianDto } from '#api/veterinarian';
import { refuse, setFaults } from '#api/testing/demo-world';
import { button, text } from '#app/testing/screen';
import { startApp } from '#app/testing/start-app';
import { ApplicationStateService } from '#core/contracts/application-state-service';
import { ERROR_DIALOG } from '#core/contracts/dialog-components';
import { DialogService } from '#core/contracts/dialog-service';
import { FinancesService } from '#core/contracts/finances-service';
import { OnlinePaymentService } from '#core/contracts/online-payment-service';
import { InvoiceStateChangedEvent } from '#core/models/events/application-events';
import { DefaultOnlinePaymentService } from '#core/services/online-payment/default-online-payment-service';
import { findInvoice, payAtBackend } from '../../finances/testing/demo-invoices';
import { StripeService } from '../provider/stripe-service';
import PaymentDialogComponent from './payment-dialog';

describe('payment dialog', () => {
  const PARTLY_PAID = '0418';
  const step = (name: string) => page.getByRole('dialog', { name });
  // Looks the invoice up again, so the answer doesn't depend on what the dialog displays.
  const isPaid = async () => (await findInvoice(PARTLY_PAID)).anyAlreadyPaidViaKalmio;

  // `practice` overrides fields of the veterinarian. `meanwhile` runs after the invoice has been
  // read but before the dialog opens, so the dialog can be given an invoice that is out of date.
  async function open(
    digits = PARTLY_PAID,
    practice: Partial<VeterinarianDto> = {},
    meanwhile?: () => Promise<void>,
  ) {
    const app = await startApp();
    const { veterinarian, mostRecent } = await findInvoice(digits);
    await meanwhile?.();
    const changed = vi.fn();
    TestBed.inject(ApplicationStateService).subscribeToEvent(InvoiceStateChangedEvent, changed);
    // The spy still calls through, so payments reach the backend unless a test overrides it.
    // `holdPayment` needs it in place, as it treats the method as a mock.
    const requests = vi.spyOn(TestBed.inject(OnlinePaymentService), 'requestOnlinePayment');
    app.openDialog(PaymentDialogComponent, {
      invoice: mostRecent.invoice,
      veterinarian: veterinarian && { ...veterinarian, ...practice },
    });
    return { changed, requests };
  }

  /** Holds back the next payment request until the returned function is called. */
  function holdPayment(): () => void {
    // The spy sits on the instance, so the held request goes on to the prototype's method, with
    // the same service as `this`. One call is held; the next passes straight through.
    const service = TestBed.inject(OnlinePaymentService);
    // The promise runs its executor at once, so `release` is assigned before it is returned.
    let release!: () => void;
    const released = new Promise<void>((resolve) => (release = resolve));
    vi.mocked(service.requestOnlinePayment).mockImplementationOnce(async (...request) => {
      await released;
      return DefaultOnlinePaymentService.prototype.requestOnlinePayment.apply(service, request);
    });
    return release;
  }

  // Leaves the dialog at the summary, from where "Pay now" can be pressed.
  async function choose(lastDigits: string): Promise<void> {
    await page.getByRole('radio', { name: new RegExp(lastDigits) }).click();
    await button('Next').click();
  }

  // Nothing is clicked first: with no identifier chosen yet, the dialog takes the favourite.
  it('preselects the favourite and leaves out the expired card', async () => {
    await open();
    await expect.element(page.getByRole('radio', { name: /4242/ })).toBeChecked();
    await expect.element(text('1881')).not.toBeInTheDocument();
    await expect.element(text('Expired cards aren’t shown')).toBeVisible();
  });

  it('sums up the open amount, with the mandate for a bank account only', async () => {
    // The name holds an ampersand and tags, which the texts must show literally instead of
    // rendering them.
    const { changed } = await open(PARTLY_PAID, { clinicName: 'Cats & <i>Dogs</i>' });
    const summary = () => text('You’re paying').element().textContent;
    await choose('3000');
    await expect
      .poll(summary)
      .toMatch(
        /€100.00 for invoice \d{4}\u20110418 to Cats & <i>Dogs<\/i>\..* DE\*\*\u00a0\*{8}\u00a0\*{6}3000/,
      );
    await expect
      .element(text('authorise Cats & <i>Dogs</i>, 8 Preston Park Avenue, BN1 6HN Brighton'))
      .toBeVisible();

    // Going back must keep the choice: 3000 stays checked, though 4242 is the favourite.
    await button('Back').click();
    await expect.element(page.getByRole('radio', { name: /3000/ })).toBeChecked();
    await choose('4242');
    await expect.poll(summary).toMatch(/Visa\u00a0\*{10}4242\u00a0\(09\/\d{4}\)/);
    await expect.element(text('authorise')).not.toBeInTheDocument();
    await button('Cancel').click();
    await expect.element(page.getByRole('dialog')).not.toBeInTheDocument();
    // No payment was requested, so closing has nothing to announce.
    expect(changed).not.toHaveBeenCalled();
  });

  it('pays once for a double press, and cannot be left meanwhile', async () => {
    const { changed, requests } = await open();
    await choose('3000');
    // Held before the press, so that the dialog stays in the middle of paying while the other
    // buttons are tried.
    const release = holdPayment();
    await expect.element(button('Pay now')).toBeVisible();
    // These clicks are synchronous and follow each other without the waiting that a locator's
    // click does. The second press therefore comes while the first payment is still pending.
    for (const name of ['Pay now', 'Pay now', 'Back', 'Cancel'])
      (button(name).element() as HTMLElement).click();
    await userEvent.keyboard('{Escape}');
    await expect.element(step('Check your payment')).toBeVisible();

    release();
    await expect.element(step('Payment sent')).toBeVisible();
    expect(requests).toHaveBeenCalledOnce();
    // Success alone raises no event; the change is announced on closing, and then once.
    expect(changed).not.toHaveBeenCalled();
    await button('Close').click();
    expect(changed).toHaveBeenCalledOnce();
  });

  it.each([
    ['Confirm', 'Payment sent', true],
    ['Refuse', 'Payment not possible', false],
  ])('after "%s" in the authentication shows "%s"', async (answer, title, paid) => {
    await open();
    await choose('3184');
    // With the request held, the overlay can be observed before the authentication takes its
    // place.
    const release = holdPayment();
    await button('Pay now').click();
    await expect.poll(() => document.querySelector('kui-loading-dialog')).not.toBeNull();
    release();
    await expect.element(step('Authentication')).toBeVisible();
    // The waiting overlay would take the focus from the provider's frame.
    expect(document.querySelector('kui-loading-dialog')).toBeNull();
    await button(answer).click();
    await expect.element(step(title)).toBeVisible();
    // Checked at the invoice as well, since a title alone would not show whether the payment was
    // booked.
    expect(await isPaid()).toBe(paid);
  });

  it('has the lists reloaded when it is removed during the payment', async () => {
    const { changed } = await open();
    await choose('4242');
    const release = holdPayment();
    await button('Pay now').click();
    // The dialog goes while its request is pending. `payNow` still runs to its end after `release`
    // and has to announce the payment itself.
    TestBed.inject(DialogService).closeAll();
    release();
    await expect.poll(() => changed).toHaveBeenCalledOnce();
    expect(await isPaid()).toBe(true);
  });

  it('ends in the error when the provider’s script does not load', async () => {
    await open();
    // Replaced on the live service before paying, so that loading the script fails in the course
    // of the payment.
    Object.assign(TestBed.inject(StripeService), { stripeScriptUrl: 'http://localhost:1/none.js' });
    await choose('3184');
    await button('Pay now').click();
    await expect.element(text('the payment didn’t go through')).toBeVisible();
  });

  it('says that the card was declined', async () => {
    const { changed } = await open();
    await choose('0002');
    await button('Pay now').click();
    await expect.element(text('Your card was declined. Please')).toBeVisible();
    await userEvent.keyboard('{Escape}');
    // A change is announced although the card was declined: a payment was attempted, and that is
    // enough for the dialog to have the lists reloaded.
    expect(changed).toHaveBeenCalledOnce();
  });

  it('says that the payment failed with a card that was removed on another device', async () => {
    const { requests } = await open();
    await choose('4242');
    const service = TestBed.inject(OnlinePaymentService);
    const { creditCards } = await service.getOnlinePaymentOptions();
    const card = creditCards.find(({ last4 }) => last4 === '4242');
    // Removed through the service while the dialog is open. Its list still offers the card, so the
    // request goes out and fails.
    await service.removePaymentSource('', card?.paymentMethodId ?? '');
    await button('Pay now').click();
    await expect.element(text('the payment didn’t go through')).toBeVisible();
    expect(requests).toHaveBeenCalledOnce();
  });

  // Both rows must end alike, because the invoice itself says that it is paid. With error code 0
  // the availability check alone would let a second payment through.
  it.each([
    ['refuse a second payment', 1],
    ['take a second payment', 0],
  ])(
    'does not pay what another device has paid meanwhile, whether the backend would %s',
    async (_, errorCode) => {
      const { requests } = await open();
      await choose('4242');
      await payAtBackend(PARTLY_PAID);
      // Cleared after the other device's payment, so that only requests caused by the press below
      // count.
      requests.mockClear();
      vi.spyOn(
        TestBed.inject(OnlinePaymentService),
        'isOnlinePaymentAvailableForInvoice',
      ).mockResolvedValue({ errorCode });
      await button('Pay now').click();
      await expect.element(text('has already been paid')).toBeVisible();
      await expect.element(text('Thank you')).not.toBeInTheDocument();
      expect(requests).not.toHaveBeenCalled();
    },
  );

  it('thanks nobody whose payment comes just after the partner’s', async () => {
    const { requests } = await open();
    await choose('4242');
    const release = holdPayment();
    await button('Pay now').click();
    // The other payment has to fall between the look at the invoice and the charge. Waiting for
    // the request makes sure that the look beforehand still found the invoice open.
    await expect.poll(() => requests).toHaveBeenCalledOnce();
    await payAtBackend(PARTLY_PAID);
    release();
    // The payment fails, and another look at the invoice turns that failure into "Already paid"
    // instead of an error.
    await expect.element(step('Already paid')).toBeVisible();
  });

  // The first row leaves the booking as the backend made it. The second clears the flag on the
  // most recent entry and sets a paid amount instead.
  it.each([
    ['is under way', {}],
    ['was booked by the practice', { paidAmount: 120, alreadyPaidViaKalmio: false }],
  ])(
    'says of an invoice whose payment from another device %s that it is paid',
    async (_, booking) => {
      // The payment happens after the opener's invoice was read, so the dialog receives the unpaid
      // one and must find out by loading.
      const { changed } = await open(PARTLY_PAID, {}, async () => {
        await payAtBackend(PARTLY_PAID);
        const { invoice } = await findInvoice(PARTLY_PAID);
        const mostRecent = { ...invoice.mostRecent, ...booking };
        vi.spyOn(TestBed.inject(FinancesService), 'getInvoice').mockResolvedValue({
          mostRecent,
          all: [...invoice.all, mostRecent],
        });
      });
      await expect.element(step('Already paid')).toBeVisible();
      await button('Close').click();
      // No payment was requested here; ending in "Already paid" is enough for the announcement.
      expect(changed).toHaveBeenCalledOnce();
    },
  );

  it('asks the owner to agree to another amount, and then pays it', async () => {
    const { requests } = await open(PARTLY_PAID);
    await choose('4242');
    const finances = TestBed.inject(FinancesService);
    const { invoice } = await findInvoice(PARTLY_PAID);
    // Leaves exactly 60 open, whatever was paid before. The dialog has already loaded and shown
    // 100 by then.
    const mostRecent = { ...invoice.mostRecent, paidAmount: invoice.mostRecent.grossAmount - 60 };
    vi.spyOn(finances, 'getInvoice').mockResolvedValue({ ...invoice, mostRecent });
    await expect.element(text('€100.00')).toBeVisible();
    await button('Pay now').click();
    await expect.element(text('The amount due has changed')).toBeVisible();
    await expect.element(text('€60.00')).toBeVisible();
    expect(requests).not.toHaveBeenCalled();
    // The first press only brought up the new amount. This one finds 60 again, equal to what is
    // shown, and so pays.
    await button('Pay now').click();
    await expect.element(step('Payment sent')).toBeVisible();
    await expect.element(text('€60.00')).toBeVisible();
  });

  it('pays the invoice that it was given when the backend does not tell of the present one', async () => {
    // The fault is set before the dialog opens, so neither the first load nor the look before
    // paying gets an invoice, and the given one is used throughout.
    const { requests } = await open(PARTLY_PAID, {}, () =>
      setFaults({ failingPath: '/api/finance/invoice*', failingStatus: 500 }),
    );
    await choose('4242');
    await button('Pay now').click();
    await expect.element(step('Payment sent')).toBeVisible();
    await expect.element(text('€100.00')).toBeVisible();
    expect(requests).toHaveBeenCalledOnce();
    // An OK button would belong to the general error dialog, which must not open for a look that
    // fails quietly.
    await expect.element(button('OK')).not.toBeInTheDocument();
  });

  // The second pattern covers the paths below `/api/onlinepayment` but not that path itself, so
  // the payment request still works.
  it.each(['/api/finance/*', '/api/onlinepayment/*'])(
    'pays although %s does not tell what is due',
    async (failingPath) => {
      await open();
      await choose('4242');
      await setFaults({ failingPath, failingStatus: 500 });
      // Loads the error dialog beforehand. Otherwise the check for its OK button could pass merely
      // because the dialog was still loading.
      await TestBed.inject(ERROR_DIALOG)();
      await button('Pay now').click();
      await expect.element(step('Payment sent')).toBeVisible();
      await expect.element(button('OK')).not.toBeInTheDocument();
    },
  );

  // On a broken connection the browser repeats the request by itself, and the repeat is refused.
  it.each([0, 504])(
    'does not call a paid invoice unpaid after a lost answer: %d',
    async (status) => {
      const { changed, requests } = await open();
      await choose('4242');
      // The backend carries out the payment, but its answer is lost, once.
      await setFaults({ failingPath: '/api/onlinepayment', failingStatus: status, lostAnswers: 1 });
      await button('Pay now').click();
      await expect.element(text('has already been paid')).toBeVisible();
      // Counts calls of the service, not repeats that the browser makes by itself.
      expect(requests).toHaveBeenCalledOnce();
      expect(await isPaid()).toBe(true);
      await button('Close').click();
      expect(changed).toHaveBeenCalledOnce();
    },
  );

  it('leaves open whether it has paid when it cannot look at the invoice after a lost answer', async () => {
    const { requests } = await open();
    await choose('4242');
    // Fails from here on, so the lost answer can't be cleared up by looking at the invoice.
    const look = vi
      .spyOn(TestBed.inject(FinancesService), 'getInvoice')
      .mockRejectedValue(new Error('no answer'));
    await setFaults({ failingPath: '/api/onlinepayment', failingStatus: 0, lostAnswers: 1 });
    await button('Pay now').click();
    await expect.element(text('we don’t know whether the payment went through')).toBeVisible();
    // With the invoice readable again, the next press learns that the first attempt went through
    // and sends nothing.
    look.mockRestore();
    await button('Pay now').click();
    await expect.element(text('has already been paid')).toBeVisible();
    expect(requests).toHaveBeenCalledOnce();
  });

  it('says why a card was declined, also when it cannot look at the invoice afterwards', async () => {
    const { requests } = await open();
    await choose('4242');
    // The faults begin only once the request is under way: the look before it succeeds, the look
    // after the refusal fails.
    requests.mockImplementationOnce(async () => {
      await setFaults({ failingPath: '/api/onlinepayment*', failingStatus: 500 });
      return { failed: true, failureCode: 'card_declined' } as OnlinePaymentResultDto;
    });
    await TestBed.inject(ERROR_DIALOG)();
    await button('Pay now').click();
    // This refusal leaves no doubt that the invoice is unpaid, so it is shown without a look to
    // confirm it.
    await expect.element(text('declined')).toBeVisible();
    await expect.element(button('OK')).not.toBeInTheDocument();
  });

  it('gives the bank’s reason also when nobody knows its code, and the look at the invoice fails', async () => {
    const { requests } = await open();
    await choose('4242');
    requests.mockImplementationOnce(async () => {
      await setFaults({ failingPath: '/api/onlinepayment*', failingStatus: 500 });
      // The code has no text of its own here, so the message that came with it must be shown.
      const message = 'Your bank asks for another card.';
      return { failed: true, failureCode: 'another_card', message } as OnlinePaymentResultDto;
    });
    await TestBed.inject(ERROR_DIALOG)();
    await button('Pay now').click();
    await expect.element(text('Your bank asks for another card.')).toBeVisible();
    await expect.element(button('OK')).not.toBeInTheDocument();

    // The refusal belongs to the card, so choosing the bank account must clear it.
    await button('Back').click();
    await choose('3000');
    await expect.element(text('Your bank asks for another card.')).not.toBeInTheDocument();
  });

  it('says that an invoice cannot be paid online', async () => {
    // The first load already ends the dialog, before a source can be chosen.
    await open('H-20817');
    await expect.element(text('can’t be paid online')).toBeVisible();
    await expect.element(button('Next')).not.toBeInTheDocument();
  });

  describe('after a request without an answer', () => {
    // Ends with the doubt on screen and the faults lifted, so each test starts from an unclear
    // payment and a working backend.
    async function payWithoutAnswer() {
      const opened = await open();
      await choose('4242');
      await setFaults({ failingPath: '/api/onlinepayment', failingStatus: 504 });
      await button('Pay now').click();
      await expect.element(text('we don’t know whether the payment went through')).toBeVisible();
      await setFaults({});
      return opened;
    }

    it('pays only once it is clear that the invoice is still open', async () => {
      const { requests } = await payWithoutAnswer();
      requests.mockClear();
      // The checks below `/api/onlinepayment` now fail. After an unanswered request that is no
      // proof of an open invoice, so the press must not pay.
      await refuse('/api/onlinepayment/*');
      await button('Pay now').click();
      await expect.element(text('we don’t know whether the payment went through')).toBeVisible();
      expect(requests).not.toHaveBeenCalled();
      await setFaults({});
      // The checks answer again and find the invoice open, so this press does pay.
      await button('Pay now').click();
      await expect.element(step('Payment sent')).toBeVisible();
    });

    // In the second row the invoice still looks open and only the availability check objects. The
    // dialog then ends in "not possible", with the warning about the earlier attempt.
    it.each([
      ['says so', true, 'has already been paid'],
      ['does not say so yet', false, 'earlier attempt may have gone through'],
    ])(
      'does not pay again when the payment went through, and the invoice %s',
      async (_, saysSo, message) => {
        const { changed, requests } = await payWithoutAnswer();
        // Read before the payment below, so that it can be served as an invoice that doesn't tell
        // of it yet.
        const { invoice } = await findInvoice(PARTLY_PAID);
        await payAtBackend(PARTLY_PAID);
        const finances = TestBed.inject(FinancesService);
        if (!saysSo) vi.spyOn(finances, 'getInvoice').mockResolvedValue(invoice);
        requests.mockClear();
        await button('Pay now').click();
        await expect.element(text(message)).toBeVisible();
        expect(requests).not.toHaveBeenCalled();
        await button('Close').click();
        expect(changed).toHaveBeenCalledOnce();
      },
    );

    it('has the lists reloaded when the owner cancels', async () => {
      const { changed } = await payWithoutAnswer();
      // The outcome is unknown at this point, so cancelling has to count as a possible change.
      await button('Cancel').click();
      expect(changed).toHaveBeenCalledOnce();
    });
  });
});
