/*
 * Derives the display state and the payment flags once, on construction, so later changes to the
 * invoice record do not reach them. The flags look at amounts alone: a paid invoice that was
 * cancelled has `isPaid` set while `state` says cancelled.
 */
import type { InvoiceDto } from '#api/finances';
import type { VeterinarianDto } from '#api/veterinarian';
import { displayStateOf, dunningStateOf, type InvoiceDisplayState } from './invoice-display-state';

/** One version of an invoice, or of a credit note. */
export class InvoiceStateModel {
  readonly state: InvoiceDisplayState;
  readonly isCreditNote: boolean;
  readonly isInvoice: boolean;
  readonly hasNothingPaid: boolean;
  /**
   * Negative for a credit note that is not used up: -50 with -20 consumed leaves -30.
   */
  readonly outstandingBalance: number;
  readonly creditNoteConsumed: boolean;
  readonly isPaid: boolean;
  readonly isPartlyPaid: boolean;
  readonly hasDunningLevel: boolean;

  constructor(
    readonly invoice: InvoiceDto,
    readonly veterinarian: VeterinarianDto | undefined,
  ) {
    const { grossAmount, paidAmount } = invoice;
    this.state = displayStateOf(invoice);
    this.isCreditNote = grossAmount < 0;
    this.isInvoice = grossAmount >= 0;
    this.hasNothingPaid = paidAmount === 0;
    this.outstandingBalance = grossAmount - paidAmount;
    this.creditNoteConsumed = this.isCreditNote && this.outstandingBalance === 0;
    this.isPaid = this.isInvoice && paidAmount >= grossAmount;
    // Holds beside a dunning level, even though `state` then shows the level.
    this.isPartlyPaid = this.isInvoice && !this.isPaid && paidAmount > 0;
    this.hasDunningLevel = dunningStateOf(invoice) !== undefined;
  }
}
