/*
 * Checks how OfferedSources sorts cards, picks the preselected source and drops expired cards. The
 * builders make sources that differ only in what a test looks at.
 */
import type { CreditCardDto, SepaDebitDto } from '#api/online-payment';
import { OfferedSources } from './offered-sources';

describe('offered sources', () => {
  const card = (brand: string, last4: string, isFavorite = false): CreditCardDto => ({
    paymentMethodId: last4,
    brand,
    last4,
    isFavorite,
    expirationMonth: 12,
    expirationYear: 2090,
  });
  const account = (isFavorite: boolean): SepaDebitDto => ({
    sourceId: 'account',
    country: 'DE',
    last4: '3000',
    isFavorite,
  });
  const offer = (creditCards: CreditCardDto[], sepaDebits: SepaDebitDto[] = []) =>
    new OfferedSources({ publishableKey: '', creditCards, sepaDebits });

  // Without this, tests after the expiry test would keep its faked clock.
  afterEach(() => vi.useRealTimers());

  it('orders cards by brand, then by their last digits', () => {
    const { cards } = offer([card('visa', '1000'), card('visa', '0999'), card('amex', '5000')]);
    expect(cards.map(({ last4 }) => last4)).toEqual(['5000', '0999', '1000']);
  });

  // The account wins when both are favourites. With no favourite nothing is preselected, although
  // both sources exist.
  it.each([
    [true, true, '3000'],
    [false, true, '4242'],
    [false, false, undefined],
  ])('with favourite account %s and card %s preselects %s', (isAccount, isCard, expected) => {
    expect(offer([card('visa', '4242', isCard)], [account(isAccount)]).find('')?.last4).toBe(
      expected,
    );
  });

  // The two times are one second apart: the card counts until the very end of its month.
  it.each([
    ['2090-12-31T23:59:59', true],
    ['2091-01-01T00:00:00', false],
  ])('at %s local time offers a card that expires in 12/2090: %s', (now, isOffered) => {
    vi.setSystemTime(new Date(now));
    const sources = offer([card('visa', '4242')]);
    expect(!!sources.find('4242')).toBe(isOffered);
    expect(sources.hasExpiredCards).toBe(!isOffered);
  });
});
