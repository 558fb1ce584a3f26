/*
 * Selects the dunning letters to show for an invoice: it filters the versions, keeps the newest
 * per state and sorts by rank.
 */
import { sortBy } from '#base/lists';
import type { InvoiceStateModel } from '#core/models/finances/invoice-state-model';
import type { InvoiceView } from '#core/models/finances/invoice-view';
import { DunningState } from '#core/models/type-identifiers/dunning-state';

const dunningStateOrder: Readonly<Record<string, number>> = {
  [DunningState.None]: 0,
  [DunningState.Level1]: 1,
  [DunningState.Level2]: 2,
  [DunningState.Level3]: 3,
  [DunningState.DeferredPayment]: 4,
};
/**
 * Ranks after DeferredPayment, so an unlisted state goes last instead of breaking the sort with
 * undefined.
 */
const UNKNOWN_STATE_RANK = 5;

/** The newest dunning letter of each dunning state, the lowest level first. A credit note has none. */
export function getDunningDocuments({ mostRecent, all }: InvoiceView): InvoiceStateModel[] {
  if (!mostRecent.isInvoice) return [];
  const letters = all.filter(({ invoice }) => invoice.isDunningLetter);
  const oldestFirst = sortBy(letters, ({ invoice }) => Date.parse(invoice.createdUtc));
  // A Map keeps the last value set for a key, so the ascending sort is essential: Level1 letters
  // of January and March leave the one of March.
  const newestByState = new Map(
    oldestFirst.map((letter) => [letter.invoice.dunningStateId, letter]),
  );
  return sortBy(
    [...newestByState.values()],
    ({ invoice }) => dunningStateOrder[invoice.dunningStateId] ?? UNKNOWN_STATE_RANK,
  );
}
