import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { FinancesBackendService } from './finances';
import {
  OnlinePaymentBackendService,
  type OnlinePaymentRequest,
  type OnlinePaymentResultDto,
} from './online-payment';
import { BASE_PATH, type SessionToken } from './rest-backend-service';
import { provideDemoBackend } from './testing/demo-backend';
import { API, logIn, setFaults } from './testing/demo-world';

describe('online-payment operations', () => {
  let token: SessionToken;
  const payment = () => TestBed.inject(OnlinePaymentBackendService);
  const options = () => firstValueFrom(payment().getPaymentOptions(API, token));
  const send = (request: Partial<OnlinePaymentRequest>) => {
    const nothing = { source: null, paymentMethod: null, paymentIntent: null };
    const body = { invoiceId: '', ...nothing, ...request };
    return firstValueFrom(payment().payment(body, API, token));
  };

  const authenticate = ({ requiredActionPaymentIntentClientSecret }: OnlinePaymentResultDto) =>
    fetch(`${TestBed.inject(BASE_PATH)}/demo/stand-ins/payment-provider/authentications`, {
      method: 'POST',
      body: JSON.stringify({ clientSecret: requiredActionPaymentIntentClientSecret }),
    });

  async function findOpenInvoice(): Promise<string> {
    const finances = TestBed.inject(FinancesBackendService);
    const { invoices } = await firstValueFrom(finances.getFinanceInformation(API, token));
    for (const { mostRecent } of invoices) {
      const { errorCode } = await firstValueFrom(
        payment().getOnlinePaymentAvailability(mostRecent.id, API, token),
      );
      if (!errorCode) return mostRecent.id;
    }
    throw new Error('no invoice can be paid');
  }

  beforeEach(async () => {
    TestBed.configureTestingModule({ providers: [provideDemoBackend()] });
    token = await logIn('anna@example.org');
  });

  it('pays an invoice once', async () => {
    const invoiceId = await findOpenInvoice();
    const { creditCards } = await options();
    const { paymentMethodId: paymentMethod } = creditCards[0];
    expect(await send({ invoiceId, paymentMethod })).toMatchObject({
      failed: false,
      requiresAction: false,
    });
    expect(await send({ invoiceId, paymentMethod })).toMatchObject({ failed: true });
    expect(await findOpenInvoice()).not.toBe(invoiceId);
  });

  it('waits for the authentication that the card or the control page asks for', async () => {
    await setFaults({ authenticationNeeded: true });
    const invoiceId = await findOpenInvoice();
    const { sepaDebits } = await options();
    const answer = await send({ invoiceId, source: sepaDebits[0].sourceId });
    expect(answer).toMatchObject({ requiresAction: true });
    const { requiredActionPaymentIntent: paymentIntent } = answer;
    expect(await send({ invoiceId, paymentIntent })).toMatchObject({ requiresAction: true });

    await authenticate(answer);
    expect(await send({ invoiceId, paymentIntent })).toMatchObject({
      failed: false,
      requiresAction: false,
    });
  });

  it('accepts a card that needs an authentication after another one was declined', async () => {
    const { creditCards } = await options();
    const paymentMethod = (wanted: string) =>
      creditCards.find(({ last4 }) => last4 === wanted)?.paymentMethodId;
    const invoiceId = await findOpenInvoice();
    await send({ invoiceId, paymentMethod: paymentMethod('0002') });
    const answer = await send({ invoiceId, paymentMethod: paymentMethod('3184') });
    await authenticate(answer);
    const { requiredActionPaymentIntent: paymentIntent } = answer;
    expect(await send({ invoiceId, paymentIntent })).toMatchObject({ failed: false });
  });

  it.each([
    ['declined', '0002', 'card_declined'],
    ['expired', '1881', 'expired_card'],
  ])('refuses a card that is %s', async (_, last4, failureCode) => {
    const card = (await options()).creditCards.find((one) => one.last4 === last4);
    const request = { invoiceId: await findOpenInvoice(), paymentMethod: card?.paymentMethodId };
    expect(await send(request)).toMatchObject({ failed: true, failureCode });
  });

  it('keeps one favourite, and forgets what is removed', async () => {
    const { creditCards, sepaDebits } = await options();
    const { sourceId } = sepaDebits[0];
    await firstValueFrom(payment().makePaymentSourceFavorite(API, token, sourceId, ''));
    const { paymentMethodId } = creditCards[0];
    await firstValueFrom(payment().removePaymentSource(API, token, '', paymentMethodId));
    const after = await options();
    expect([...after.creditCards, ...after.sepaDebits].filter((one) => one.isFavorite)).toEqual([
      { ...sepaDebits[0], isFavorite: true },
    ]);
    expect(after.creditCards).toHaveLength(creditCards.length - 1);
  });
});
