import { Component } from '@angular/core';
import { AddressType } from '#core/models/type-identifiers/address-type';
import { ADDRESS_FORM_IMPORTS, AddressForm } from './address-form';

/** The address of a company, with the department or person that it is for. */
@Component({
  selector: 'kal-company-address-form',
  imports: [ADDRESS_FORM_IMPORTS],
  templateUrl: './address-form.html',
  host: { class: 'block' },
})
export class CompanyAddressFormComponent extends AddressForm {
  protected readonly addressTypeId = AddressType.Company;
}
