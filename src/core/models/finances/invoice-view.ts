import type { InvoiceVersionsDto } from '#api/finances';
import type { VeterinarianDto } from '#api/veterinarian';
import { sortBy } from '#base/lists';
import { InvoiceStateModel } from './invoice-state-model';

/** An invoice, or a credit note, with all its versions. */
export class InvoiceView {
  readonly mostRecent: InvoiceStateModel;
  readonly all: InvoiceStateModel[];
  readonly anyAlreadyPaidViaKalmio: boolean;
  readonly anyPaymentFailed: boolean;
  readonly anyPaymentWasReceivedByVet: boolean;
  readonly anyCanceled: boolean;
  readonly anyIsPaid: boolean;
  readonly userDidPayViaKalmioAndPaymentNotReceivedByVetYet: boolean;
  readonly userDidPayViaKalmioAndPaymentFailed: boolean;
  /**
   * Paid online, but not yet booked by the practice. A reminder comes as a version that need not repeat the payment, nor
   * that the bank has returned it.
   */
  readonly isPaymentPending: boolean;
  readonly shouldBePaid: boolean;
  /** Whether the owner can pay it in the application. */
  readonly paymentIsPossible: boolean;
  /** The version whose document is opened. */
  readonly latestInvoiceOrCreditNoteWithDocumentIfAvailable: InvoiceStateModel | null;

  constructor(
    readonly invoice: InvoiceVersionsDto,
    /** Undefined when the backend no longer returns the practice. */
    readonly veterinarian: VeterinarianDto | undefined,
    readonly onlinePaymentFeatureAvailableForUserAndVeterinarian: boolean,
  ) {
    const versions = invoice.all;
    this.mostRecent = new InvoiceStateModel(invoice.mostRecent, veterinarian);
    this.all = versions.map((version) => new InvoiceStateModel(version, veterinarian));
    this.anyAlreadyPaidViaKalmio = versions.some((version) => version.alreadyPaidViaKalmio);
    this.anyPaymentFailed = versions.some((version) => version.lastPaymentSuccessful === false);
    this.anyPaymentWasReceivedByVet = versions.some((version) => version.paymentWasReceivedByVet);
    this.anyCanceled = versions.some((version) => version.canceled);
    this.anyIsPaid = this.all.some((version) => version.isPaid);
    this.userDidPayViaKalmioAndPaymentNotReceivedByVetYet =
      this.anyAlreadyPaidViaKalmio && !this.anyPaymentWasReceivedByVet;
    this.userDidPayViaKalmioAndPaymentFailed =
      !this.anyAlreadyPaidViaKalmio && this.anyPaymentFailed && !this.mostRecent.isPaid;
    const oldestFirst = sortBy(versions, ({ createdUtc }) => Date.parse(createdUtc));
    const sinceFailure = oldestFirst.slice(
      oldestFirst.findLastIndex(({ lastPaymentSuccessful }) => lastPaymentSuccessful === false) + 1,
    );
    const payment = sinceFailure.find(({ alreadyPaidViaKalmio }) => alreadyPaidViaKalmio);
    const paidIn = oldestFirst.findIndex((one) => one === payment);
    // The version that tells of the payment may have booked it already.
    const before = oldestFirst[paidIn - 1] ?? payment;
    const sincePayment = oldestFirst.slice(paidIn);
    this.isPaymentPending =
      !!payment &&
      !sincePayment.some(
        ({ grossAmount, paidAmount }) =>
          paidAmount >= grossAmount || paidAmount > before.paidAmount,
      ) &&
      !this.anyCanceled;
    this.shouldBePaid =
      this.mostRecent.isInvoice &&
      this.mostRecent.outstandingBalance > 0 &&
      !this.anyAlreadyPaidViaKalmio;
    this.paymentIsPossible =
      this.shouldBePaid &&
      !this.anyCanceled &&
      onlinePaymentFeatureAvailableForUserAndVeterinarian &&
      !!veterinarian?.isActive;
    this.latestInvoiceOrCreditNoteWithDocumentIfAvailable = this.findVersionWithDocument();
  }

  private findVersionWithDocument(): InvoiceStateModel | null {
    if (this.mostRecent.isCreditNote && this.mostRecent.invoice.document) return this.mostRecent;
    const candidates = this.all.filter(
      ({ invoice }) => !invoice.isDunningLetter && invoice.document,
    );
    const newestFirst = sortBy(candidates, ({ invoice }) => Date.parse(invoice.createdUtc), 'desc');
    return newestFirst[0] ?? null;
  }
}
