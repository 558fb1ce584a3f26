/*
 * Holds the form and fields for a holder's name and address, shared by the card and bank account
 * forms. The parent creates the group with createHolderForm and passes it in, so it can watch
 * validity itself. A given address is patched in, and getOwnerDetails turns the entries into the
 * provider's shape. The country changes form on the way: identifier in the address, select item in
 * the control, country code in the result.
 */
import { Component, computed, effect, inject, input, untracked } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import type { CountryDto } from '#api/reference-data';
import { AppValidators } from '#core/validation/app-validators';
import { KuiInputComponent } from '#design-system/input/input';
import { KuiSelectComponent } from '#design-system/select/select';
import type { SelectItem } from '#design-system/select/select-value';
import { FormHelperService } from '#shared/form-helper/form-helper-service';
import { requiredTextControl, textControl } from '#shared/text-controls/text-controls';
import type { PaymentOwnerDetails } from '../provider/payment-provider';

/** What the holder's address is pre-filled with; the country is given by its identifier. */
export interface HolderAddress {
  /**
   * These names must match the control names below, because patchForm spreads them straight into
   * the group.
   */
  readonly address_line1?: string;
  readonly address_line2?: string;
  readonly address_postal_code?: string;
  readonly address_city?: string;
  readonly address_state?: string;
  readonly address_country_bank?: string;
}

/** The resource keys of the labels that differ between a card and a bank account. */
export type HolderLabels = Readonly<
  Record<'name' | 'line1' | 'line2' | 'state' | 'country', string>
>;

/**
 * A function, so that each form gets controls of its own. The second address line and the state
 * may stay empty; the rest is required.
 */
export const createHolderForm = () =>
  new FormGroup({
    name: requiredTextControl(),
    address_line1: requiredTextControl(),
    address_line2: textControl(),
    address_postal_code: requiredTextControl(),
    address_city: requiredTextControl(),
    address_state: textControl(),
    address_country_bank: new FormControl<SelectItem | null>(null, AppValidators.required()),
  });

/** The name and billing address of whoever holds a card or a bank account. */
@Component({
  selector: 'kal-holder-fields',
  imports: [KuiInputComponent, KuiSelectComponent, ReactiveFormsModule],
  templateUrl: './holder-fields.html',
})
export class HolderFieldsComponent {
  private readonly formHelperService = inject(FormHelperService);

  readonly form = input.required<ReturnType<typeof createHolderForm>>();
  readonly labels = input.required<HolderLabels>();
  readonly countries = input.required<readonly CountryDto[]>();
  readonly address = input<HolderAddress | null>();

  protected readonly countryItems = computed(() =>
    this.countries().map((country) => this.formHelperService.buildSelectListItem(country)),
  );

  constructor() {
    effect(() => {
      const address = this.address();
      // Patching reads the countries and the form. Untracked keeps those from becoming
      // dependencies, so a new country list does not overwrite what was typed.
      if (address) untracked(() => this.patchForm(address));
    });
  }

  getOwnerDetails(): PaymentOwnerDetails {
    const value = this.form().getRawValue();
    // The select item carries the identifier, so the country is looked up again for its code:
    // choosing Germany gives DE.
    const country = this.countries().find(({ id }) => id === value.address_country_bank?.value);
    const address = {
      line1: value.address_line1,
      line2: value.address_line2,
      postal_code: value.address_postal_code,
      city: value.address_city,
      state: value.address_state,
      country: country?.countryCode,
    };
    // Drops empty entries. With 1 Mill Lane, 10115, Berlin and Germany, the result has line1,
    // postal_code, city and country, but no line2 or state.
    const entered = Object.entries(address).filter(([, text]) => text);
    return { name: value.name, address: Object.fromEntries(entered) };
  }

  private patchForm({ address_country_bank: countryId, ...texts }: HolderAddress): void {
    // An identifier that is absent or not in the list clears the selection, so the required
    // country has to be chosen by hand.
    const country = this.countryItems().find(({ value }) => value === countryId) ?? null;
    // Keys without a control are ignored, such as the IBAN that a bank account's address may
    // carry; controls without a key keep their value.
    this.form().patchValue({ ...texts, address_country_bank: country });
  }
}
