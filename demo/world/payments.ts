/*
 * Decides whether an invoice can be paid online and carries out the payment. An attempt passes
 * three gates in order: the invoice must be payable, the source must not be refused, and its
 * holder must have authenticated where that is needed. Refusals by the source and successes leave
 * a new invoice version and a timeline entry; the other outcomes leave neither.
 */
import type { InvoiceVersionsDto } from '#api/finances';
import type { OnlinePaymentResultDto } from '#api/online-payment';
import { ActivityStreamItemType } from '#core/models/type-identifiers/activity-stream-item-type';
import { FeatureId } from '#core/models/type-identifiers/feature-id';
import { effectiveFeatures } from './features.ts';
import { addInvoiceVersion } from './invoices.ts';
import type { Owner } from './owner.ts';
import type { PaymentIntent, PaymentSource } from './payment-provider.ts';
import { findPractice } from './practices.ts';
import type { World } from './world.ts';

/**
 * Amounts are read from the latest version, but one canceled or already paid version in the whole
 * history rules the invoice out. A gross amount of 120 with 50 paid is still open; one of zero
 * never is.
 */
export const isUnpaid = ({ mostRecent, all }: InvoiceVersionsDto): boolean =>
  mostRecent.grossAmount > 0 &&
  mostRecent.grossAmount > mostRecent.paidAmount &&
  !all.some(({ canceled, alreadyPaidViaKalmio }) => canceled || alreadyPaidViaKalmio);

export function canBePaidOnline(owner: Owner, invoice: InvoiceVersionsDto): boolean {
  const { veterinarianId } = invoice.mostRecent;
  const features = effectiveFeatures(owner)[veterinarianId] ?? [];
  const isActive = findPractice(veterinarianId)?.isActive ?? false;
  return isActive && isUnpaid(invoice) && features.includes(FeatureId.OnlinePayment);
}

/**
 * Also the base of the other results. It is returned as this same object, so callers must not
 * change it.
 */
export const PAYMENT_SUCCEEDED: OnlinePaymentResultDto = {
  failed: false,
  failureCode: null,
  message: null,
  requiresAction: false,
  requiredActionPaymentIntent: null,
  requiredActionPaymentIntentClientSecret: null,
  requiredActionOnBehalfOf: null,
};

export const failure = (failureCode: string, message: string): OnlinePaymentResultDto => ({
  ...PAYMENT_SUCCEEDED,
  failed: true,
  failureCode,
  message,
});

/** Pays with the source; with an intent, its holder has been asked to authenticate before. */
export function pay(
  world: World,
  owner: Owner,
  invoice: InvoiceVersionsDto,
  source: PaymentSource,
  intent?: PaymentIntent,
): OnlinePaymentResultDto {
  if (!canBePaidOnline(owner, invoice)) {
    return failure('invoice_not_payable', 'This invoice has been paid, or cannot be paid online.');
  }
  const { cardDeclined, authenticationNeeded } = world.faults;
  const refusal = refusalOf(source, cardDeclined);
  // Comes before authentication, so a refused source never gets an intent.
  if (refusal) {
    record(world, owner, invoice, false);
    return refusal;
  }
  // Nothing is recorded at this point. The caller gets the intent's id and client secret, and has
  // to pay again with that intent once it is marked as authenticated.
  if ((source.trouble === 'authentication' || authenticationNeeded) && !intent?.isAuthenticated) {
    const { veterinarianId, id } = invoice.mostRecent;
    const asked = world.paymentProvider.createIntent(id, source);
    return {
      ...PAYMENT_SUCCEEDED,
      requiresAction: true,
      requiredActionPaymentIntent: asked.id,
      requiredActionPaymentIntentClientSecret: asked.clientSecret,
      requiredActionOnBehalfOf: `acct_${veterinarianId}`,
    };
  }
  record(world, owner, invoice, true);
  return PAYMENT_SUCCEEDED;
}

function refusalOf({ card, trouble }: PaymentSource, cardDeclined: boolean) {
  if (trouble === 'declined' || (card && cardDeclined)) {
    return failure('card_declined', 'Your card was declined.');
  }
  // Date counts months from zero, so month 6 of 2030 gives 1 July 2030 in local time, and the card
  // works through the end of June.
  if (card && new Date(card.expirationYear, card.expirationMonth) <= new Date()) {
    return failure('expired_card', 'Your card has expired.');
  }
  return undefined;
}

/** The invoice is pending until the practice has the money. */
function record(world: World, owner: Owner, invoice: InvoiceVersionsDto, isPaid: boolean): void {
  // Spreading false adds nothing, so a failed attempt does not set the flag that would stop
  // isUnpaid from allowing another try.
  const change = { lastPaymentSuccessful: isPaid, ...(isPaid && { alreadyPaidViaKalmio: true }) };
  const { id, veterinarianId } = addInvoiceVersion(world, invoice, change);
  const { InvoicePending, InvoicePaymentFailed } = ActivityStreamItemType;
  world.timeline.add(owner, {
    activityStreamItemTypeId: isPaid ? InvoicePending : InvoicePaymentFailed,
    invoiceId: id,
    veterinarianId,
  });
}
