import type { Observable } from 'rxjs';
import type {
  AddPaymentSourceRequest,
  OnlinePaymentAvailabilityDto,
  OnlinePaymentOptionsDto,
  OnlinePaymentResultDto,
} from '#api/online-payment';

/**
 * The owner's cards and bank accounts, and the payments made with them. Where a method takes both a source id
 * and a payment method id, one of them is empty.
 */
export abstract class OnlinePaymentService {
  abstract paymentSourceUpdated(): Observable<void>;
  abstract getOnlinePaymentOptions(): Promise<OnlinePaymentOptionsDto>;
  /** Resolves to null when the source was added, but the answer lost. */
  abstract addOnlinePaymentSource(
    body: AddPaymentSourceRequest,
  ): Promise<OnlinePaymentResultDto | null>;
  abstract requestOnlinePayment(
    invoiceId: string,
    source: string | null,
    paymentMethod: string | null,
    paymentIntent: string | null,
  ): Promise<OnlinePaymentResultDto>;
  abstract isOnlinePaymentAvailableForInvoice(
    invoiceId: string,
  ): Promise<OnlinePaymentAvailabilityDto>;
  abstract removePaymentSource(sourceId: string, paymentMethodId: string): Promise<void>;
  abstract setFavoritePaymentSource(sourceId: string, paymentMethodId: string): Promise<void>;
  /** The payment provider's key, once the options have been read. */
  abstract getCachedPublishableKey(): string | null;
  /** The message for a code of the payment provider; null for an unknown one. */
  abstract translatedErrorMessage(code: string | null | undefined): string | null;
}
