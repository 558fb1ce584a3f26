import { Component, input } from '@angular/core';
import type { VeterinarianDto } from '#api/veterinarian';
import { KuiPhoneNumberComponent } from '#design-system/avatar-bar/phone-number';
import { KuiTextComponent } from '#design-system/text/text';

/** A practice's name, address and telephone link. */
@Component({
  selector: 'kal-veterinarian-details',
  imports: [KuiPhoneNumberComponent, KuiTextComponent],
  template: `
    @if (veterinarian(); as practice) {
      <kui-text fontStyle="text_base_strong">{{ practice.clinicName }}</kui-text>
      <kui-text>{{ practice.address?.streetHouseNumber }}</kui-text>
      <kui-text>{{ practice.address?.postalCode }} {{ practice.address?.city }}</kui-text>
      @if (practice.phoneNumber) {
        <kui-phone-number [phoneNumber]="practice.phoneNumber" />
      }
    }
  `,
  host: { class: 'flex flex-col wrap-anywhere' },
})
export class VeterinarianDetailsComponent {
  readonly veterinarian = input<Partial<VeterinarianDto> | null>();
}
