import type { CreditCardDto, OnlinePaymentOptionsDto, SepaDebitDto } from '#api/online-payment';
import {
  compareCreditCards,
  compareSepaDebits,
  idOf,
  isCreditCardExpired,
  type SavedSource,
} from '../saved-sources';

/** The saved sources that an invoice can be paid with, in the order in which they are listed. */
export class OfferedSources {
  readonly bankAccounts: readonly SepaDebitDto[];
  readonly cards: readonly CreditCardDto[];
  readonly hasExpiredCards: boolean;
  private readonly all: readonly SavedSource[];

  constructor({ creditCards, sepaDebits }: OnlinePaymentOptionsDto) {
    this.bankAccounts = sepaDebits.toSorted(compareSepaDebits);
    this.cards = creditCards.filter((card) => !isCreditCardExpired(card)).sort(compareCreditCards);
    this.hasExpiredCards = this.cards.length < creditCards.length;
    this.all = [...this.bankAccounts, ...this.cards];
  }

  /** Without an identifier the first favourite; a bank account comes before a card. */
  find(id: string): SavedSource | undefined {
    return this.all.find((source) => (id ? idOf(source) === id : source.isFavorite));
  }
}
