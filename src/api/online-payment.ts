import { Service } from '@angular/core';
import type { Observable } from 'rxjs';
import { RestBackendService, type Session, type SessionToken } from './rest-backend-service';

export interface BillingDetailsDto {
  name: string;
  addressLine1: string;
  addressLine2?: string | null;
  addressPostalCode?: string | null;
  addressCity?: string | null;
  addressState?: string | null;
  addressCountry?: string | null;
}

export interface CreditCardDto {
  paymentMethodId: string;
  brand: string;
  last4: string;
  /** 1 to 12. */
  expirationMonth: number;
  expirationYear: number;
  isFavorite: boolean;
  billingDetails?: BillingDetailsDto | null;
}

export interface SepaDebitDto {
  sourceId: string;
  country: string;
  last4: string;
  isFavorite: boolean;
  billingDetails?: BillingDetailsDto | null;
}

export interface OnlinePaymentOptionsDto {
  /** The key with which the application starts the payment provider's library. */
  publishableKey: string;
  creditCards: CreditCardDto[];
  sepaDebits: SepaDebitDto[];
}

/** Exactly one of `source` (a direct debit) and `paymentMethod` (a card) is set. */
export interface AddPaymentSourceRequest {
  source: string | null;
  paymentMethod: string | null;
  /** The passphrase of the source's proof. */
  kalmioSecret: string;
}

export interface OnlinePaymentRequest {
  invoiceId: string;
  source: string | null;
  paymentMethod: string | null;
  /** Set only on the request that follows an authentication; `source` and `paymentMethod` are then null. */
  paymentIntent: string | null;
}

/** How a payment, or the registration of a payment source, went. */
export interface OnlinePaymentResultDto {
  failed: boolean;
  /** The payment provider's code, such as "card_declined". */
  failureCode: string | null;
  message: string | null;
  /** The card's holder has to authenticate first. The fields below say how. */
  requiresAction: boolean;
  requiredActionPaymentIntent: string | null;
  requiredActionPaymentIntentClientSecret: string | null;
  requiredActionOnBehalfOf: string | null;
}

export interface OnlinePaymentAvailabilityDto {
  /** 0 or null: the invoice can be paid online. */
  errorCode: number | null;
}

/** Payment sources and payments. A source is named by `source` or by `paymentMethod`, the other is empty. */
@Service()
export class OnlinePaymentBackendService extends RestBackendService {
  getPaymentOptions(...session: Session): Observable<OnlinePaymentOptionsDto> {
    return this.request('GET /api/onlinepayment/options', 'getPaymentOptions', { session });
  }

  addPaymentSource(
    body: AddPaymentSourceRequest,
    ...session: Session
  ): Observable<OnlinePaymentResultDto> {
    return this.request('POST /api/onlinepayment/options', 'addPaymentSource', { session, body });
  }

  makePaymentSourceFavorite(
    apiVersion: string,
    authorization: SessionToken,
    source?: string,
    paymentMethod?: string,
  ): Observable<void> {
    return this.command('POST /api/onlinepayment/options/favorite', 'makePaymentSourceFavorite', {
      session: [apiVersion, authorization],
      query: { source, paymentMethod },
    });
  }

  removePaymentSource(
    apiVersion: string,
    authorization: SessionToken,
    source?: string,
    paymentMethod?: string,
  ): Observable<void> {
    return this.command('DELETE /api/onlinepayment/options', 'removePaymentSource', {
      session: [apiVersion, authorization],
      query: { source, paymentMethod },
    });
  }

  getOnlinePaymentAvailability(
    invoiceId: string,
    ...session: Session
  ): Observable<OnlinePaymentAvailabilityDto> {
    return this.request(
      'GET /api/onlinepayment/{invoiceId}/availability',
      'getOnlinePaymentAvailability',
      { session, path: { invoiceId } },
    );
  }

  payment(body: OnlinePaymentRequest, ...session: Session): Observable<OnlinePaymentResultDto> {
    return this.request('POST /api/onlinepayment', 'payment', { session, body });
  }
}
