/*
 * Holds the controls that the address forms share, fills them and reads them back; a subclass adds
 * just the type of the address. An effect writes the given address and the countries into the
 * form, and changes of its status go out as `validChange`. On the way back, `getUpdateModel` lays
 * the typed values over the last given address, so that fields without a control survive.
 */
import { computed, Directive, effect, inject, input, linkedSignal, untracked } from '@angular/core';
import { outputFromObservable } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { map } from 'rxjs';
import type { CountryDto } from '#api/reference-data';
import type { AddressDto } from '#api/shared-records';
import { AddressType } from '#core/models/type-identifiers/address-type';
import { AppValidators } from '#core/validation/app-validators';
import { KuiInputComponent } from '#design-system/input/input';
import { KuiKeyboardInsetDirective } from '#design-system/page/keyboard-inset';
import { KuiSelectComponent } from '#design-system/select/select';
import type { SelectItem } from '#design-system/select/select-value';
import { FormHelperService } from '#shared/form-helper/form-helper-service';
import { requiredTextControl, textControl } from '#shared/text-controls/text-controls';

/** A change of one of them moves the address to another position on the map. */
const PLACE_FIELDS = ['streetHouseNumber', 'postalCode', 'city', 'state', 'countryId'] as const;

/** What the template of the address forms uses. */
export const ADDRESS_FORM_IMPORTS = [
  KuiInputComponent,
  KuiKeyboardInsetDirective,
  KuiSelectComponent,
  ReactiveFormsModule,
] as const;

/** A postal address; the kind of its owner decides about the lines above the street. */
@Directive()
export abstract class AddressForm {
  private readonly formHelperService = inject(FormHelperService);

  readonly address = input<Partial<AddressDto> | null>();
  readonly countries = input<readonly CountryDto[] | null>();

  /**
   * The recipient lines have controls for a person too, though they are not in view there, so
   * their values outlive a change of the address type. The country is held as the whole list item
   * and not as its id.
   */
  protected readonly form = new FormGroup({
    recipient1: textControl(),
    recipient2: textControl(),
    recipient3: textControl(),
    streetHouseNumber: requiredTextControl(),
    postalCode: requiredTextControl(),
    city: requiredTextControl(),
    state: textControl(),
    countryId: new FormControl<SelectItem | null>(null, AppValidators.required()),
  });

  /**
   * Filling the form counts as a change of status too, so a complete address is reported as valid
   * before the user types.
   */
  readonly validChange = outputFromObservable(
    this.form.statusChanges.pipe(map((status) => status === 'VALID')),
  );

  protected abstract readonly addressTypeId: AddressType;
  /**
   * A function, as the subclass sets its type only after the fields of this class are initialised;
   * read directly here, it would still be undefined.
   */
  protected readonly isCompany = () => this.addressTypeId === AddressType.Company;

  /** The last address that was given, with what the form has no field for. */
  private readonly givenAddress = linkedSignal<
    Partial<AddressDto> | null | undefined,
    Partial<AddressDto> | undefined
  >({
    source: this.address,
    // An input that turns null or undefined keeps the address before it. Until a first address
    // comes, the value is undefined.
    computation: (address, previous) => address ?? previous?.value,
  });
  protected readonly countryItems = computed(() =>
    (this.countries() ?? []).map((country) => this.formHelperService.buildSelectListItem(country)),
  );

  constructor() {
    effect(() => {
      const address = this.givenAddress();
      // Tracks the countries, not their items: a change of language must not erase what was typed.
      this.countries();
      // Runs for a new address and for new countries, since the two can come in either order: a
      // country can be selected only once its item exists. Each run replaces what is in the form.
      untracked(() => this.fill(address, this.countryItems()));
    });
  }

  getUpdateModel(): AddressDto {
    const { countryId, ...texts } = this.form.getRawValue();
    const given = this.givenAddress();
    // Later entries win: typed texts replace the given ones, and a latitude or another field
    // without a control comes from the given address. Without a selected country the id is an
    // empty string.
    const address = {
      ...given,
      ...texts,
      countryId: (countryId?.value as string | undefined) ?? '',
      addressTypeId: this.addressTypeId,
    };
    // A place field that the given address lacks counts as empty text, just as `fill` writes it,
    // so leaving it empty is no move. '4 Mill Lane' in place of '12 Orchard Road' is one, and the
    // old coordinates are cleared. Other recipients leave the position as it is.
    const isElsewhere = PLACE_FIELDS.some((field) => address[field] !== (given?.[field] ?? ''));
    return isElsewhere ? { ...address, latitude: null, longitude: null } : address;
  }

  /**
   * `setValue` demands a value for every control, hence the empty texts. A `countryId` that is not
   * among the items selects nothing, which leaves the required country open.
   */
  private fill(address: Partial<AddressDto> = {}, countryItems: readonly SelectItem[]): void {
    this.form.setValue({
      recipient1: address.recipient1 ?? '',
      recipient2: address.recipient2 ?? '',
      recipient3: address.recipient3 ?? '',
      streetHouseNumber: address.streetHouseNumber ?? '',
      postalCode: address.postalCode ?? '',
      city: address.city ?? '',
      state: address.state ?? '',
      countryId: countryItems.find(({ value }) => value === address.countryId) ?? null,
    });
  }
}
