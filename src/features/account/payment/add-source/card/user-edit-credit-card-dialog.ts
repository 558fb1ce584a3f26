/*
 * Supplies the card part of the shared save. The form appears once both the provider and the
 * countries are loaded, because the card field needs the provider to draw its input. Its validity
 * feeds the base class, which calls createAtProvider on saving and registers the payment method
 * returned.
 */
import { Component, input, viewChild } from '@angular/core';
import { KuiDialogComponent } from '#design-system/dialog/dialog';
import { LoadedComponent } from '#shared/loaded-data/loaded';
import type { PaymentProvider } from '../../provider/payment-provider';
import { AddSourceDialog, type CreatedSource } from '../add-source-dialog';
import type { HolderAddress } from '../holder-fields';
import { UserCreditCardFormComponent } from './user-credit-card-form';

/** Adds a card. */
@Component({
  selector: 'kal-user-edit-credit-card-dialog',
  imports: [KuiDialogComponent, LoadedComponent, UserCreditCardFormComponent],
  template: `
    <kui-dialog
      navigationIcon="close"
      title="kalmio.ui.dashboard-account.account-payment-sources-add-source-modal.headline-credit-card"
      actionButton="kalmio.ui.shared.kal.kal-user-core-data-edit-modal.buttons.done"
      [actionButtonDisabled]="!canSave()"
      (actionButtonPressed)="onSaveData()"
    >
      <kal-loaded [data]="[countries, provider]">
        @let stripe = provider.value();
        @if (stripe && countries.value(); as countries) {
          <kal-user-credit-card-form
            [stripe]="stripe"
            [countries]="countries"
            [address]="creditCardData()"
            (validChange)="isValid.set($event)"
          />
        }
      </kal-loaded>
    </kui-dialog>
  `,
})
export default class UserEditCreditCardDialogComponent extends AddSourceDialog {
  /**
   * Optional holder address to start from; null leaves the fields empty.
   */
  readonly creditCardData = input<HolderAddress | null>(null);

  private readonly form = viewChild.required(UserCreditCardFormComponent);

  protected async createAtProvider(
    provider: PaymentProvider,
    passphrase: string,
  ): Promise<CreatedSource> {
    const { billingDetails, card } = this.form().getUpdateModel();
    // The card number never reaches this code, so the proof encrypts the passphrase with itself,
    // where the bank account dialog encrypts the IBAN.
    const { paymentMethod, error } = await provider.createPaymentMethod({
      type: 'card',
      card,
      billing_details: billingDetails,
      metadata: await this.proofOf(passphrase, passphrase),
    });
    // Stops before the backend is involved; paymentMethod is there only when no error came back.
    if (error) throw this.refusal(error);
    // The base class emits this identifier because source is null.
    return { source: null, paymentMethod: paymentMethod.id };
  }
}
