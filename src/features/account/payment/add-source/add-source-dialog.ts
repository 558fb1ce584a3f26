/*
 * Holds what the card and bank account dialogs share: loading, the condition for saving and the
 * order of the save. On opening, the countries and the provider are loaded; the subclass's form
 * then reports its validity. Saving makes a fresh secret, lets the subclass create the source at
 * the provider, and registers the result with that secret at the backend. The source's identifier
 * is then emitted.
 */
import { computed, Directive, inject, output, signal } from '@angular/core';
import type { AddPaymentSourceRequest } from '#api/online-payment';
import { PaymentSourceProof } from '#api/payment-source-proof';
import { GuidHelper } from '#base/guid-helper';
import { CommonService } from '#core/contracts/common-service';
import { OnlinePaymentService } from '#core/contracts/online-payment-service';
import { EncryptionHelper } from '#core/services/online-payment/encryption-helper';
import { DialogBase } from '#shared/dialog-base/dialog-base';
import { LoadedData } from '#shared/loaded-data/loaded-data';
import { Refusal } from '#shared/save-state/refusal';
import type { PaymentProvider } from '../provider/payment-provider';
import type { RefusalReason } from '../provider/refusal-text-pipe';
import { StripeService } from '../provider/stripe-service';

/**
 * Subclasses return this without the secret, which save adds itself.
 */
export type CreatedSource = Omit<AddPaymentSourceRequest, 'kalmioSecret'>;

/** Creates a payment source at the provider, then registers it at the backend. */
@Directive()
export abstract class AddSourceDialog extends DialogBase {
  private readonly commonService = inject(CommonService);
  private readonly onlinePaymentService = inject(OnlinePaymentService);
  private readonly stripeService = inject(StripeService);

  /** The new source's identifier at the provider. */
  readonly paymentSourceAdded = output<string>();

  protected readonly countries = new LoadedData(() => this.commonService.onCountries());
  /**
   * The key and the script are fetched side by side, but createProvider needs both, so a failure
   * of either fails the whole load.
   */
  protected readonly provider = new LoadedData(async () => {
    const [{ publishableKey }] = await Promise.all([
      this.onlinePaymentService.getOnlinePaymentOptions(),
      this.stripeService.ensureStripeDidLoad(),
    ]);
    return this.stripeService.createProvider(publishableKey);
  });

  /** True until the form first reports. */
  protected readonly isValid = signal(true);
  protected readonly canSave = computed(
    () => this.isValid() && !!this.provider.value() && !!this.countries.value(),
  );

  /** Throws a `refusal` when the provider does not accept what was entered. */
  protected abstract createAtProvider(
    provider: PaymentProvider,
    passphrase: string,
  ): Promise<CreatedSource>;

  protected onSaveData(): void {
    // Read once, so that the save works with the provider that was checked here.
    const provider = this.provider.value();
    if (!provider || !this.canSave()) return;
    void this.closeAfter(() => this.save(provider), this.paymentSourceAdded);
  }

  /** The metadata by which the backend recognises a source that this application created. */
  protected async proofOf(plaintext: string, passphrase: string): Promise<Record<string, string>> {
    // The subclass picks the plaintext; the passphrase is the secret that save also sends to the
    // backend.
    return {
      [PaymentSourceProof.metadataKey]: await EncryptionHelper.Encrypt(plaintext, passphrase),
    };
  }

  protected refusal({ code, message }: RefusalReason): Error {
    // A translation for the code wins over the message that came with it. With neither there is
    // nothing to show the user, so a plain error is thrown instead of a Refusal.
    const text = this.onlinePaymentService.translatedErrorMessage(code) ?? message;
    return text ? new Refusal([{ text }]) : new Error('refused without a reason');
  }

  private async save(provider: PaymentProvider): Promise<string> {
    // Made anew for each attempt, so a second press of Done does not reuse the secret of the
    // first.
    const kalmioSecret = GuidHelper.GenerateGuid();
    // Must come first: if the provider refuses, this throws and the backend is not called.
    const created = await this.createAtProvider(provider, kalmioSecret);
    const result = await this.onlinePaymentService.addOnlinePaymentSource({
      ...created,
      kalmioSecret,
    });
    if (result?.failed) {
      throw this.refusal({ code: result.failureCode, message: result.message });
    }
    // A bank account fills source and leaves paymentMethod null; a card does the reverse.
    return created.source ?? created.paymentMethod ?? '';
  }
}
