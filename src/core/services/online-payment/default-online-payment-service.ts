/*
 * Manages the owner's payment sources and payments through the backend session, and tells
 * subscribers when the sources may have changed. Adding and removing go through a verified
 * sending, whose check reads the saved sources again. That reading uses the same method as callers
 * do, so it also renews the cached publishable key. Errors pass on to the caller, and known
 * provider codes can be turned into texts.
 */
import { inject, Injectable } from '@angular/core';
import { type Observable, Subject } from 'rxjs';
import {
  type AddPaymentSourceRequest,
  type OnlinePaymentAvailabilityDto,
  OnlinePaymentBackendService,
  type OnlinePaymentOptionsDto,
  type OnlinePaymentResultDto,
} from '#api/online-payment';
import { sendVerified } from '#api/quiet-requests';
import { LanguageService } from '#i18n/language-service';
import { OnlinePaymentService } from '../../contracts/online-payment-service';
import { BackendSession } from '../backend-session';

/** Each key ends with an error code of the payment provider. */
const ERROR_KEYS: readonly string[] = [
  'kalmio.ui.dashboard.online-payment.errors.account_number_invalid',
  'kalmio.ui.dashboard.online-payment.errors.balance_insufficient',
  'kalmio.ui.dashboard.online-payment.errors.bank_account_exists',
  'kalmio.ui.dashboard.online-payment.errors.card_declined',
  'kalmio.ui.dashboard.online-payment.errors.country_unsupported',
  'kalmio.ui.dashboard.online-payment.errors.email_invalid',
  'kalmio.ui.dashboard.online-payment.errors.expired_card',
  'kalmio.ui.dashboard.online-payment.errors.incorrect_address',
  'kalmio.ui.dashboard.online-payment.errors.incorrect_cvc',
  'kalmio.ui.dashboard.online-payment.errors.incorrect_number',
  'kalmio.ui.dashboard.online-payment.errors.incorrect_zip',
  'kalmio.ui.dashboard.online-payment.errors.invalid_card_type',
  'kalmio.ui.dashboard.online-payment.errors.invalid_cvc',
  'kalmio.ui.dashboard.online-payment.errors.invalid_expiry_month',
  'kalmio.ui.dashboard.online-payment.errors.invalid_expiry_year',
  'kalmio.ui.dashboard.online-payment.errors.invalid_number',
  'kalmio.ui.dashboard.online-payment.errors.payment_intent_authentication_failure',
  'kalmio.ui.dashboard.online-payment.errors.postal_code_invalid',
  'kalmio.ui.dashboard.online-payment.errors.processing_error',
  'kalmio.ui.dashboard.online-payment.errors.rate_limit',
  'kalmio.ui.dashboard.online-payment.errors.routing_number_invalid',
  'kalmio.ui.dashboard.online-payment.errors.sepa_unsupported_account',
];

@Injectable()
export class DefaultOnlinePaymentService extends OnlinePaymentService {
  private readonly session = inject(BackendSession);
  private readonly onlinePaymentBackendService = inject(OnlinePaymentBackendService);
  private readonly languageService = inject(LanguageService);

  /**
   * Carries no data and replays nothing: a subscriber hears only of later changes and has to load
   * the options itself.
   */
  private readonly paymentSourceUpdatedSubject$$ = new Subject<void>();
  /**
   * Null until the options were loaded for the first time, then the key from the latest answer.
   */
  private publishableKey: string | null = null;

  /**
   * Hands out a read-only view, so that only this service can emit.
   */
  paymentSourceUpdated(): Observable<void> {
    return this.paymentSourceUpdatedSubject$$.asObservable();
  }

  getCachedPublishableKey(): string | null {
    return this.publishableKey;
  }

  async getOnlinePaymentOptions(): Promise<OnlinePaymentOptionsDto> {
    const options = await this.session.promise((...session) =>
      this.onlinePaymentBackendService.getPaymentOptions(...session),
    );
    this.publishableKey = options.publishableKey;
    return options;
  }

  async addOnlinePaymentSource(
    body: AddPaymentSourceRequest,
  ): Promise<OnlinePaymentResultDto | null> {
    // The one id by which the check can find the new source again, whichever of the two fields the
    // request uses.
    const addedId = body.source ?? body.paymentMethod ?? '';
    try {
      // The check gives null if the id is among the saved ones and undefined if it is not. Null is
      // thus a result of its own: the source is saved, but there is no payment result to return,
      // and callers must expect that.
      return await sendVerified<OnlinePaymentResultDto | null>(
        () =>
          this.session.promise((...session) =>
            this.onlinePaymentBackendService.addPaymentSource(body, ...session),
          ),
        async () => ((await this.readSavedIds()).includes(addedId) ? null : undefined),
      );
    } finally {
      // Also after a failure: the source may have been saved, and only the answers lost.
      this.paymentSourceUpdatedSubject$$.next();
    }
  }

  async removePaymentSource(sourceId: string, paymentMethodId: string): Promise<void> {
    // Callers pass an empty string for the id that does not apply, so this needs || and not ??.
    // For '' and 'pm_1' the removed id is 'pm_1'.
    const removedId = sourceId || paymentMethodId;
    // The check is the reverse of the one for adding: true once the id is no longer listed, and
    // undefined while it still is. A plain false would be a value too, and not the missing answer
    // that undefined stands for.
    await sendVerified<unknown>(
      () =>
        this.session.promise((...session) =>
          this.onlinePaymentBackendService.removePaymentSource(
            ...session,
            sourceId,
            paymentMethodId,
          ),
        ),
      async () => !(await this.readSavedIds()).includes(removedId) || undefined,
    );
    // Reached only after a success, unlike the announcement in addOnlinePaymentSource, which also
    // follows a failure.
    this.paymentSourceUpdatedSubject$$.next();
  }

  /**
   * Sent without a check of the saved sources. A failure rejects at once and announces nothing.
   */
  async setFavoritePaymentSource(sourceId: string, paymentMethodId: string): Promise<void> {
    await this.session.promise((...session) =>
      this.onlinePaymentBackendService.makePaymentSourceFavorite(
        ...session,
        sourceId,
        paymentMethodId,
      ),
    );
    this.paymentSourceUpdatedSubject$$.next();
  }

  isOnlinePaymentAvailableForInvoice(invoiceId: string): Promise<OnlinePaymentAvailabilityDto> {
    return this.session.promise((...session) =>
      this.onlinePaymentBackendService.getOnlinePaymentAvailability(invoiceId, ...session),
    );
  }

  /**
   * Not sent through sendVerified, so a failure reaches the caller directly. It does not announce
   * a change of the sources either.
   */
  requestOnlinePayment(
    invoiceId: string,
    source: string | null,
    paymentMethod: string | null,
    paymentIntent: string | null,
  ): Promise<OnlinePaymentResultDto> {
    const body = { invoiceId, source, paymentMethod, paymentIntent };
    return this.session.promise((...session) =>
      this.onlinePaymentBackendService.payment(body, ...session),
    );
  }

  translatedErrorMessage(code: string | null | undefined): string | null {
    // Compares the whole last part of the key, so 'card_declined' is found and 'declined' is not.
    // Null, undefined and an empty code match no key and give null.
    const resourceKey = ERROR_KEYS.find((key) => key.split('.').at(-1) === code);
    return resourceKey ? this.languageService.translate(resourceKey) : null;
  }

  /**
   * Cards are listed by their payment method and debits by their source, so an id of either kind
   * can be looked up in one list. An entry may be null.
   */
  private async readSavedIds(): Promise<(string | null)[]> {
    const { creditCards, sepaDebits } = await this.getOnlinePaymentOptions();
    return [
      ...creditCards.map(({ paymentMethodId }) => paymentMethodId),
      ...sepaDebits.map(({ sourceId }) => sourceId),
    ];
  }
}
