import { booleanAttribute, Component, computed, input } from '@angular/core';
import type { CountryDto } from '#api/reference-data';
import type { AddressDto } from '#api/shared-records';
import { AddressType, AddressTypeResourceKey } from '#core/models/type-identifiers/address-type';
import { KuiDefinitionListComponent } from '#design-system/definition-list/definition-list';
import { KuiDefinitionListItemComponent } from '#design-system/definition-list/definition-list-item';
import { KuiInfoTextComponent } from '#design-system/info-text/info-text';

interface Row {
  readonly label: string;
  readonly body: string | null | undefined;
  readonly hasHint?: boolean;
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
            infoText="kalmio.ui.shared.kal.kal-user-address-data.message.optional-field"
            infoLevel="warning"
            [label]="row.label"
            [bodyText]="row.body ?? ''"
            [infoTextHidden]="!row.hasHint"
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
  readonly showMessageIfEmpty = input(false, { transform: booleanAttribute });

  protected readonly rows = computed((): Row[] => {
    const address = this.address() ?? {};
    const isCompany = address.addressTypeId === AddressType.Company;
    const country = this.countries().find(({ id }) => id === address.countryId);
    return [
      {
        label: 'kalmio.ui.shared.kal.kal-user-address-data.labels.address-type',
        body: isCompany ? AddressTypeResourceKey.Company : AddressTypeResourceKey.Person,
      },
      ...(isCompany ? this.recipients(address) : []),
      {
        label: 'kalmio.ui.shared.kal.kal-user-address-data.labels.streethouseno',
        body: address.streetHouseNumber,
      },
      {
        label: 'kalmio.ui.shared.kal.kal-user-address-data.labels.postalcode',
        body: address.postalCode,
        hasHint: !address.postalCode,
      },
      { label: 'kalmio.ui.shared.kal.kal-user-address-data.labels.city', body: address.city },
      ...this.optional('kalmio.ui.shared.kal.kal-user-address-data.labels.state', address.state),
      {
        label: 'kalmio.ui.shared.kal.kal-user-address-data.labels.country',
        body: country?.resourceKey,
      },
    ];
  });

  private recipients({ recipient1, recipient2, recipient3 }: Partial<AddressDto>): Row[] {
    return [
      ...this.optional('kalmio.ui.shared.kal.kal-user-address-data.labels.recipient1', recipient1),
      ...this.optional('kalmio.ui.shared.kal.kal-user-address-data.labels.recipient2', recipient2),
      ...this.optional('kalmio.ui.shared.kal.kal-user-address-data.labels.recipient3', recipient3),
    ];
  }

  /** Left out while it is empty, unless what is missing shall show. */
  private optional(label: string, body: string | null | undefined): Row[] {
    return body || this.showMessageIfEmpty() ? [{ label, body, hasHint: !body }] : [];
  }
}
