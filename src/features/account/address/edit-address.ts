/*
 * Offers one tab for a person and one for a company and shows the form that belongs to the
 * selected tab. Just one form exists at a time, and both start from the given address, so a change
 * of tab discards what was typed in the other. The form in view reports its validity through this
 * component, and `getUpdateModel` asks that same form for the result.
 */
import { Component, input, linkedSignal, output, viewChild } from '@angular/core';
import type { CountryDto } from '#api/reference-data';
import type { AddressDto } from '#api/shared-records';
import { AddressType } from '#core/models/type-identifiers/address-type';
import { KuiTabButtonComponent } from '#design-system/tab-button/tab-button';
import { KuiTabButtonGroupComponent } from '#design-system/tab-button/tab-button-group';
import { CompanyAddressFormComponent } from './company-address-form';
import { UserAddressFormComponent } from './user-address-form';

type GivenAddress = Partial<AddressDto> | null | undefined;

/** The address of a person or of a company. */
@Component({
  selector: 'kal-edit-address',
  imports: [
    CompanyAddressFormComponent,
    KuiTabButtonComponent,
    KuiTabButtonGroupComponent,
    UserAddressFormComponent,
  ],
  template: `
    <kui-tab-button-group
      [selectedButtonIndex]="selectedTab()"
      (selectedButtonIndexChange)="selectedTab.set($event)"
    >
      <kui-tab-button
        label="kalmio.ui.shared.kal.kal-user-address-data.labels.address-type-person"
        [index]="0"
      />
      <kui-tab-button
        label="kalmio.ui.shared.kal.kal-user-address-data.labels.address-type-company"
        [index]="1"
      />
    </kui-tab-button-group>
    @if (selectedTab() === 0) {
      <kal-user-address-form
        [address]="givenAddress()"
        [countries]="countries()"
        (validChange)="validChange.emit($event)"
      />
    } @else {
      <kal-company-address-form
        [address]="givenAddress()"
        [countries]="countries()"
        (validChange)="validChange.emit($event)"
      />
    }
  `,
  host: { class: 'flex flex-col gap-5' },
})
export class EditAddressComponent {
  readonly address = input<GivenAddress>();
  readonly countries = input<readonly CountryDto[] | null>();

  /** Whether the form in view is complete; also reported by a form that has just come into view. */
  readonly validChange = output<boolean>();

  /**
   * Keeps the last address when the input is emptied, because a form created later by a change of
   * tab still has to start from it.
   */
  protected readonly givenAddress = linkedSignal<GivenAddress, GivenAddress>({
    source: this.address,
    computation: (address, previous) => address ?? previous?.value,
  });
  /**
   * Follows the type of the address until the user picks a tab; a newly given address overrides
   * that choice.
   */
  protected readonly selectedTab = linkedSignal<unknown>(() => {
    const type = this.givenAddress()?.addressTypeId;
    // No type counts as a person, so `{}` opens tab 0, and a company's address opens tab 1. The
    // numbers match the `index` of the buttons in the template.
    return !type || type === AddressType.Person ? 0 : 1;
  });

  private readonly personForm = viewChild(UserAddressFormComponent);
  private readonly companyForm = viewChild(CompanyAddressFormComponent);

  /**
   * Undefined while no form is in view. It does not check whether the form is valid; the caller
   * has to go by `validChange`.
   */
  getUpdateModel(): AddressDto | undefined {
    return (this.personForm() ?? this.companyForm())?.getUpdateModel();
  }
}
