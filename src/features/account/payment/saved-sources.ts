import type { CreditCardDto, OnlinePaymentOptionsDto, SepaDebitDto } from '#api/online-payment';

export type SavedSource = CreditCardDto | SepaDebitDto;

export const isCard = (source: SavedSource): source is CreditCardDto => 'paymentMethodId' in source;

export const idOf = (source: SavedSource): string =>
  isCard(source) ? source.paymentMethodId : source.sourceId;

/** Whether a star marks one of the sources. Only then does its legend belong below them. */
export const hasFavorite = ({ creditCards, sepaDebits }: OnlinePaymentOptionsDto): boolean =>
  [...creditCards, ...sepaDebits].some(({ isFavorite }) => isFavorite);

export function compareCreditCards(a: CreditCardDto, b: CreditCardDto): number {
  return a.brand.localeCompare(b.brand) || compareLastDigits(a, b);
}

export function compareSepaDebits(a: SepaDebitDto, b: SepaDebitDto): number {
  return a.country.localeCompare(b.country) || compareLastDigits(a, b);
}

/** A card is valid to the end of its expiry month, in local time. */
export function isCreditCardExpired(card: CreditCardDto, now = new Date()): boolean {
  // Date counts months from 0, so this is the first day of the following month.
  return now >= new Date(card.expirationYear, card.expirationMonth);
}

/** Compares texts, because the IBANs of some countries end in letters. */
function compareLastDigits(a: SavedSource, b: SavedSource): number {
  return a.last4.localeCompare(b.last4, undefined, { numeric: true });
}
