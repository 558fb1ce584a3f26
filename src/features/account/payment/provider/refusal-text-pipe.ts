import { inject, Pipe, type PipeTransform } from '@angular/core';
import { OnlinePaymentService } from '#core/contracts/online-payment-service';

/** Why the provider or the backend has refused a payment or a source. */
export interface RefusalReason {
  /** The provider's error code, such as "card_declined". */
  readonly code?: string | null;
  readonly message?: string | null;
}

/** The translated text of a known error code, else the message that came with it. */
@Pipe({ name: 'refusalText', pure: false })
export class RefusalTextPipe implements PipeTransform {
  private readonly onlinePaymentService = inject(OnlinePaymentService);

  transform(reason: RefusalReason | undefined): string {
    return this.onlinePaymentService.translatedErrorMessage(reason?.code) ?? reason?.message ?? '';
  }
}
