/*
 * Joins the shared holder fields and an IBAN field into one form. The holder group is created here
 * and handed to the child component, so both work on the same controls and its errors count
 * towards the validity of the whole. The parent dialog listens to validChange and calls
 * getUpdateModel when saving.
 */
import { Component, effect, input, untracked, viewChild } from '@angular/core';
import { outputFromObservable } from '@angular/core/rxjs-interop';
import { FormGroup, ReactiveFormsModule } from '@angular/forms';
import { map } from 'rxjs';
import type { CountryDto } from '#api/reference-data';
import { internationalBankAccountNumber, toElectronicIban } from '#core/validation/iban-validator';
import { KuiInputComponent } from '#design-system/input/input';
import { KuiKeyboardInsetDirective } from '#design-system/page/keyboard-inset';
import { requiredTextControl } from '#shared/text-controls/text-controls';
import type { PaymentOwnerDetails } from '../../provider/payment-provider';
import {
  createHolderForm,
  type HolderAddress,
  HolderFieldsComponent,
  type HolderLabels,
} from '../holder-fields';

/**
 * One object pre-fills both parts: the holder fields take the address, this form takes the IBAN.
 */
export interface BankAccountData extends HolderAddress {
  readonly iban?: string;
}

/** A new bank account and its holder. */
@Component({
  selector: 'kal-user-debit-card-form',
  imports: [
    HolderFieldsComponent,
    KuiInputComponent,
    KuiKeyboardInsetDirective,
    ReactiveFormsModule,
  ],
  template: `
    <div kuiKeyboardInset class="flex flex-col gap-5" [formGroup]="form">
      <kal-holder-fields
        [form]="form.controls.holder"
        [labels]="labels"
        [countries]="countries()"
        [address]="address()"
      />
      <kui-input
        formControlName="iban"
        isRequired
        autocomplete="cc-number"
        label="kalmio.ui.dashboard-account.account-payment-sources-add-source-debit-card.debit-card-field"
      />
    </div>
  `,
})
export class UserDebitCardFormComponent {
  readonly countries = input.required<readonly CountryDto[]>();
  readonly address = input<BankAccountData | null>();

  protected readonly form = new FormGroup({
    holder: createHolderForm(),
    iban: requiredTextControl(internationalBankAccountNumber()),
  });

  /**
   * Emits on status changes only, not on creation. The status is read afresh as a boolean, so
   * anything but valid, including pending, gives false.
   */
  readonly validChange = outputFromObservable(
    this.form.statusChanges.pipe(map(() => this.form.valid)),
  );

  protected readonly labels: HolderLabels = {
    name: 'kalmio.ui.dashboard.account.payment-sources.card-data.name-debit-card',
    line1: 'kalmio.ui.dashboard.account.payment-sources.card-data.line1',
    line2: 'kalmio.ui.dashboard.account.payment-sources.card-data.line2',
    state: 'kalmio.ui.dashboard.account.payment-sources.card-data.state',
    country: 'kalmio.ui.dashboard.account.payment-sources.card-data.country',
  };
  private readonly holder = viewChild.required(HolderFieldsComponent);

  constructor() {
    effect(() => {
      // Only the IBAN is patched here, since the child component patches the address from the same
      // input. Without an IBAN the control keeps its text. Untracked keeps signals read during the
      // patch from re-running the effect and overwriting what was typed.
      const iban = this.address()?.iban;
      if (iban) untracked(() => this.form.patchValue({ iban }));
    });
  }

  getUpdateModel(): { ownerInfo: PaymentOwnerDetails; iban: string } {
    // The control keeps the text as typed, with its spaces or hyphens; callers get the electronic
    // form.
    const iban = toElectronicIban(this.form.controls.iban.value);
    return { ownerInfo: this.holder().getOwnerDetails(), iban };
  }
}
