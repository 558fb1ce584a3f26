/*
 * Supplies the bank account part of the shared save. The template waits for countries and
 * provider, then shows the form, whose validity feeds the isValid signal of the base class. When
 * the base class saves, it calls back into createAtProvider, which reads the form and creates a
 * reusable SEPA source.
 */
import { Component, input, viewChild } from '@angular/core';
import { KuiAlertComponent } from '#design-system/alert/alert';
import { KuiDialogComponent } from '#design-system/dialog/dialog';
import { TranslatePipe } from '#i18n/translate-pipe';
import { LoadedComponent } from '#shared/loaded-data/loaded';
import type { PaymentProvider } from '../../provider/payment-provider';
import { AddSourceDialog, type CreatedSource } from '../add-source-dialog';
import { type BankAccountData, UserDebitCardFormComponent } from './user-debit-card-form';

/** Adds a bank account for SEPA direct debits. */
@Component({
  selector: 'kal-user-debit-card-form-dialog',
  imports: [
    KuiAlertComponent,
    KuiDialogComponent,
    LoadedComponent,
    TranslatePipe,
    UserDebitCardFormComponent,
  ],
  template: `
    <kui-dialog
      navigationIcon="close"
      title="kalmio.ui.dashboard-account.account-payment-sources-add-source-modal.headline-add-bank-account"
      actionButton="kalmio.ui.shared.kal.kal-user-core-data-edit-modal.buttons.done"
      [actionButtonDisabled]="!canSave()"
      (actionButtonPressed)="onSaveData()"
    >
      <kal-loaded [data]="[countries, provider]">
        <div class="flex flex-col gap-5">
          @if (countries.value(); as countries) {
            <kal-user-debit-card-form
              [countries]="countries"
              [address]="debitCardData()"
              (validChange)="isValid.set($event)"
            />
          }
          <kui-alert
            level="warning"
            [text]="
              'kalmio.ui.dashboard-account.account-payment-sources-add-source-debit-card.debit-card-information'
                | translate
            "
          />
        </div>
      </kal-loaded>
    </kui-dialog>
  `,
})
export default class UserDebitCardFormDialogComponent extends AddSourceDialog {
  /**
   * Optional values to pre-fill the form with; null leaves it empty.
   */
  readonly debitCardData = input<BankAccountData | null>(null);

  /**
   * The form is rendered only once the countries are there. Saving requires them too, so the query
   * is read when the form exists.
   */
  private readonly form = viewChild.required(UserDebitCardFormComponent);

  protected async createAtProvider(
    provider: PaymentProvider,
    passphrase: string,
  ): Promise<CreatedSource> {
    // This one IBAN goes both to the provider and into the proof, so the two cannot differ in
    // grouping or case.
    const { iban, ownerInfo } = this.form().getUpdateModel();
    const { source, error } = await provider.createSource({
      type: 'sepa_debit',
      sepa_debit: { iban },
      currency: 'eur',
      owner: ownerInfo,
      metadata: await this.proofOf(iban, passphrase),
      usage: 'reusable',
    });
    // Must precede the use of source, which is there only when no error came back. The base class
    // turns the error into text for the user.
    if (error) throw this.refusal(error);
    // The null tells the base class to emit the source's identifier.
    return { source: source.id, paymentMethod: null };
  }
}
