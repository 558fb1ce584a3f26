import { inject, Pipe, type PipeTransform } from '@angular/core';
import { OnlinePaymentService } from '#core/contracts/online-payment-service';

export interface RefusalReason {
  /** The provider's error code, such as "card_declined". */
  readonly code?: string | null;
  readonly message?: string | null;
}

/** The provider or the backend has answered, and the answer is no. */
export class PaymentRefusal extends Error {
  constructor(readonly reason: RefusalReason = {}) {
    super(`refused: ${reason.code ?? 'no code'}`);
  }
}

export const refusalReasonOf = (error: unknown): RefusalReason | undefined =>
  error instanceof PaymentRefusal ? error.reason : undefined;

/** The translated text of a known error code, else the message that came with it. */
@Pipe({ name: 'refusalText', pure: false })
export class RefusalTextPipe implements PipeTransform {
  private readonly onlinePaymentService = inject(OnlinePaymentService);

  transform(reason: RefusalReason | undefined): string {
    return this.onlinePaymentService.translatedErrorMessage(reason?.code) ?? reason?.message ?? '';
  }
}
