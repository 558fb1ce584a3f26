/*
 * Turns an address into the rows of a definition list, or shows an error text when there is none.
 * The rows are computed from the address, the countries and the flag, so a change of one of them
 * rebuilds the list. Two helpers decide per field whether it is listed and which hint it gets: an
 * empty mandatory field is an error, an empty optional one a warning at most.
 */
import { booleanAttribute, Component, computed, input } from '@angular/core';
import type { CountryDto } from '#api/reference-data';
import type { AddressDto } from '#api/shared-records';
import { AddressType, AddressTypeResourceKey } from '#core/models/type-identifiers/address-type';
import { KuiDefinitionListComponent } from '#design-system/definition-list/definition-list';
import { KuiDefinitionListItemComponent } from '#design-system/definition-list/definition-list-item';
import { KuiInfoTextComponent } from '#design-system/info-text/info-text';

/**
 * Shown for an empty mandatory field whatever `showMessageIfEmpty` says; `OPTIONAL` appears only
 * with that flag.
 */
const MISSING = {
  text: 'kalmio.ui.shared.kal.kal-user-core-data.message.required-field',
  level: 'error',
} as const;
const OPTIONAL = {
  text: 'kalmio.ui.shared.kal.kal-user-address-data.message.optional-field',
  level: 'warning',
} as const;

/**
 * The template tracks rows by their label, so a label must not occur twice in one list.
 */
interface Row {
  readonly label: string;
  readonly body: string | null | undefined;
  /**
   * Left undefined for a field that has a value.
   */
  readonly hint?: typeof MISSING | typeof OPTIONAL;
}

/** The owner's address for reading; with `showMessageIfEmpty` also what is missing. */
@Component({
  selector: 'kal-user-address-data-show',
  imports: [KuiDefinitionListComponent, KuiDefinitionListItemComponent, KuiInfoTextComponent],
  template: `
    @if (address()) {
      <kui-definition-list>
        @for (row of rows(); track row.label) {
          <kui-definition-list-item
            [label]="row.label"
            [bodyText]="row.body ?? ''"
            [infoText]="row.hint?.text ?? ''"
            [infoLevel]="row.hint?.level"
          />
        }
      </kui-definition-list>
    } @else {
      <kui-info-text
        level="error"
        text="kalmio.ui.shared.kal.kal-user-address-data.info.no-address-provided"
      />
    }
  `,
  host: { class: 'block' },
})
export class UserAddressDataShowComponent {
  readonly address = input<Partial<AddressDto> | null>();
  readonly countries = input<readonly CountryDto[]>([]);
  /**
   * The bare attribute in a template counts as true.
   */
  readonly showMessageIfEmpty = input(false, { transform: booleanAttribute });

  protected readonly rows = computed((): Row[] => {
    // The empty object only spares the checks below: without an address the template does not show
    // the rows.
    const address = this.address() ?? {};
    // An address without a type reads as a person's, so its recipients are left out even if they
    // are filled.
    const isCompany = address.addressTypeId === AddressType.Company;
    const country = this.countries().find(({ id }) => id === address.countryId);
    // The order here is the order on the page.
    return [
      {
        label: 'kalmio.ui.shared.kal.kal-user-address-data.labels.address-type',
        body: isCompany ? AddressTypeResourceKey.Company : AddressTypeResourceKey.Person,
      },
      ...(isCompany ? this.recipients(address) : []),
      this.mandatory(
        'kalmio.ui.shared.kal.kal-user-address-data.labels.streethouseno',
        address.streetHouseNumber,
      ),
      this.mandatory(
        'kalmio.ui.shared.kal.kal-user-address-data.labels.postalcode',
        address.postalCode,
      ),
      this.mandatory('kalmio.ui.shared.kal.kal-user-address-data.labels.city', address.city),
      ...this.optional('kalmio.ui.shared.kal.kal-user-address-data.labels.state', address.state),
      this.mandatory(
        'kalmio.ui.shared.kal.kal-user-address-data.labels.country',
        address.countryId,
        country?.resourceKey ?? '',
      ),
    ];
  });

  private recipients({ recipient1, recipient2, recipient3 }: Partial<AddressDto>): Row[] {
    return [
      ...this.optional('kalmio.ui.shared.kal.kal-user-address-data.labels.recipient1', recipient1),
      ...this.optional('kalmio.ui.shared.kal.kal-user-address-data.labels.recipient2', recipient2),
      ...this.optional('kalmio.ui.shared.kal.kal-user-address-data.labels.recipient3', recipient3),
    ];
  }

  /** Always listed: without it, nothing can be booked. */
  private mandatory(label: string, value: string | null | undefined, body = value): Row {
    // The hint goes by `value` and not by `body`. With the country id 'uk' and no countries yet,
    // the row has an empty text but no error. The caller passes '' for a country that is not
    // found, because undefined would bring in the default and show the bare id.
    return { label, body, hint: value ? undefined : MISSING };
  }

  /** Left out while it is empty, unless what is missing shall show. */
  private optional(label: string, body: string | null | undefined): Row[] {
    // Gives a list of one row or none, which the callers spread into theirs. A null state gives no
    // row without the flag, and one row with a warning with it.
    return body || this.showMessageIfEmpty()
      ? [{ label, body, hint: body ? undefined : OPTIONAL }]
      : [];
  }
}
