/*
 * Helpers for tests that need an invoice of the demo data, a payment made behind the screens'
 * back, or the event that tells screens of a change. Paying and announcing are separate calls, so
 * a test can look at a screen before and after it hears of the payment.
 */
import { TestBed } from '@angular/core/testing';
import { ApplicationStateService } from '#core/contracts/application-state-service';
import { FinancesService } from '#core/contracts/finances-service';
import { OnlinePaymentService } from '#core/contracts/online-payment-service';
import { InvoiceStateChangedEvent } from '#core/models/events/application-events';
import type { InvoiceView } from '#core/models/finances/invoice-view';

/** The logged-in owner's invoice whose number ends with these digits. */
export async function findInvoice(digits: string): Promise<InvoiceView> {
  const items = await TestBed.inject(FinancesService).getFinancesViewModels();
  // Finance items without an invoice are dropped here: the empty array flattens to nothing.
  const views = items.flatMap(({ invoiceView }) => invoiceView ?? []);
  // The first match wins, so pass enough digits to single out one invoice.
  const view = views.find(({ mostRecent }) => mostRecent.invoice.invoiceNumber.endsWith(digits));
  if (!view) throw new Error(`no invoice ends with ${digits}`);
  return view;
}

/** Pays from the owner's bank account without a dialog, and without telling any screen. */
export async function payAtBackend(digits: string): Promise<void> {
  const payments = TestBed.inject(OnlinePaymentService);
  const { id } = (await findInvoice(digits)).mostRecent.invoice;
  const { sepaDebits } = await payments.getOnlinePaymentOptions();
  // Takes the first saved bank account, so the logged-in owner must have at least one.
  await payments.requestOnlinePayment(id, sepaDebits[0].sourceId, null, null);
}

export function raiseInvoiceStateChanged(): void {
  TestBed.inject(ApplicationStateService).raiseEventSpecific(new InvoiceStateChangedEvent());
}
