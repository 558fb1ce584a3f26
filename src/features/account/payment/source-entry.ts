import { escapeMarkup } from '#base/escape-markup';
import { CreditCardPipe, DebitCardPipe } from '#shared/pipes/payment-source-pipes';
import { idOf, isCard, type SavedSource } from './saved-sources';

/** How a card or a bank account reads in an info box. */
export function toSourceEntry(source: SavedSource) {
  const [title, number] = isCard(source)
    ? [source.brand, new CreditCardPipe().transform(source)]
    : [source.billingDetails?.name ?? '', new DebitCardPipe().transform(source)];
  return { id: idOf(source), source, title, body: escapeMarkup(number) };
}
