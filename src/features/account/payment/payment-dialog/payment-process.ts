import { inject } from '@angular/core';
import type { OnlinePaymentResultDto } from '#api/online-payment';
import { isRefusal } from '#api/request-failures';
import { LoggingService } from '#base/logging-service';
import { LoadingService } from '#core/contracts/loading-service';
import { OnlinePaymentService } from '#core/contracts/online-payment-service';
import type { RefusalReason } from '../provider/refusal-text-pipe';
import { StripeService } from '../provider/stripe-service';
import { isCard, type SavedSource } from '../saved-sources';

export interface PaymentRefusal extends RefusalReason {
  /** The backend has refused without a reason of the provider's, as it also does when the invoice is paid. */
  readonly mayBePaid?: boolean;
}

/**
 * The requests and authentications of a payment. The waiting overlay covers the requests only: during
 * an authentication it would take the focus from the provider's frame.
 */
export class PaymentProcess {
  private readonly onlinePaymentService = inject(OnlinePaymentService);
  private readonly stripeService = inject(StripeService);
  private readonly loadingService = inject(LoadingService);
  private readonly log = inject(LoggingService);

  /**
   * Resolves with null when the invoice is paid, else with the reason why not. Rejects when a request gets no
   * answer, which leaves open whether the payment went through.
   */
  pay(invoiceId: string, source: SavedSource): Promise<PaymentRefusal | null> {
    return this.requestAndAuthenticate(invoiceId, source).catch((error: unknown) => {
      // The source may have been removed on another device.
      if (isRefusal(error)) return {};
      throw error;
    });
  }

  private async requestAndAuthenticate(
    invoiceId: string,
    source: SavedSource,
  ): Promise<PaymentRefusal | null> {
    let result = await (isCard(source)
      ? this.request(invoiceId, null, source.paymentMethodId, null)
      : this.request(invoiceId, source.sourceId, null, null));
    while (!result.failed && result.requiresAction) {
      const refusal = await this.authenticate(result);
      if (refusal) return refusal;
      result = await this.request(invoiceId, null, null, result.requiredActionPaymentIntent ?? '');
    }
    if (!result.failed) return null;
    const { failureCode: code, message } = result;
    return { code, message, mayBePaid: !this.onlinePaymentService.translatedErrorMessage(code) };
  }

  async isPayable(invoiceId: string): Promise<boolean> {
    const { errorCode } =
      await this.onlinePaymentService.isOnlinePaymentAvailableForInvoice(invoiceId);
    return !errorCode;
  }

  private request(...payment: Parameters<OnlinePaymentService['requestOnlinePayment']>) {
    return this.loadingService.showWait(this.onlinePaymentService.requestOnlinePayment(...payment));
  }

  /** Never rejects: nothing is charged before the request that follows a successful authentication. */
  private async authenticate(action: OnlinePaymentResultDto): Promise<RefusalReason | undefined> {
    try {
      const provider = await this.loadingService.showWait(
        this.stripeService.createProvider(
          this.onlinePaymentService.getCachedPublishableKey() ?? '',
          action.requiredActionOnBehalfOf ?? undefined,
        ),
      );
      const { error } = await provider.handleCardAction(
        action.requiredActionPaymentIntentClientSecret ?? '',
      );
      return error;
    } catch (error) {
      this.log.warn('no authentication', error);
      return {};
    }
  }
}
