/*
 * Reduces the amounts, flags and dunning state of an invoice to the one state to display. The
 * checks run by precedence: cancellation first, then a dunning level, then credit note or payment
 * progress. Changing their order changes what is shown when several apply.
 */
import type { InvoiceDto } from '#api/finances';
import { DunningState } from '../type-identifiers/dunning-state';

export const InvoiceDisplayState = {
  CreditNote: 0,
  Statement: 1,
  Invoice: 2,
  InvoicePaid: 3,
  InvoiceDunningLevel1: 4,
  InvoiceDunningLevel2: 5,
  InvoiceDunningLevel3: 6,
  InvoicePending: 7,
  InvoicePartiallyPaid: 8,
  CreditNoteCanceled: 9,
  InvoiceCanceled: 10,
} as const;
export type InvoiceDisplayState = (typeof InvoiceDisplayState)[keyof typeof InvoiceDisplayState];

/**
 * A dunning state without an entry yields undefined, which lets `displayStateOf` go on to its
 * later checks.
 */
const DUNNING_STATES: Readonly<Record<string, InvoiceDisplayState>> = {
  [DunningState.Level1]: InvoiceDisplayState.InvoiceDunningLevel1,
  [DunningState.Level2]: InvoiceDisplayState.InvoiceDunningLevel2,
  [DunningState.Level3]: InvoiceDisplayState.InvoiceDunningLevel3,
};

/** The dunning state of an invoice that is not paid in full. */
export function dunningStateOf(invoice: InvoiceDto): InvoiceDisplayState | undefined {
  // Without the sign check, a credit note of -50 with nothing paid would count as paid, since 0 >=
  // -50.
  const isPaid = invoice.grossAmount >= 0 && invoice.paidAmount >= invoice.grossAmount;
  return isPaid ? undefined : DUNNING_STATES[invoice.dunningStateId];
}

/** The state that matters most to the owner. */
export function displayStateOf(invoice: InvoiceDto): InvoiceDisplayState {
  const { grossAmount, canceled } = invoice;
  const isCreditNote = grossAmount < 0;
  if (canceled) {
    return isCreditNote
      ? InvoiceDisplayState.CreditNoteCanceled
      : InvoiceDisplayState.InvoiceCanceled;
  }
  return (
    dunningStateOf(invoice) ??
    (isCreditNote ? InvoiceDisplayState.CreditNote : paymentStateOf(invoice))
  );
}

function paymentStateOf(invoice: InvoiceDto): InvoiceDisplayState {
  const { grossAmount, paidAmount, alreadyPaidViaKalmio, lastPaymentSuccessful } = invoice;
  // Comes first so that an invoice over 0 is paid at once, although its paid amount is 0 too.
  if (paidAmount >= grossAmount) return InvoiceDisplayState.InvoicePaid;
  if (paidAmount > 0) return InvoiceDisplayState.InvoicePartiallyPaid;
  // Only an explicit `false` rules out a pending payment; a null or missing result still counts as
  // pending.
  if (paidAmount === 0 && alreadyPaidViaKalmio && lastPaymentSuccessful !== false)
    return InvoiceDisplayState.InvoicePending;
  return InvoiceDisplayState.Invoice;
}
