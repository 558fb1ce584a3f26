/*
 * Gives the shared address form the type of a person; controls, filling and the model come from
 * the base class.
 */
import { Component } from '@angular/core';
import { AddressType } from '#core/models/type-identifiers/address-type';
import { ADDRESS_FORM_IMPORTS, AddressForm } from './address-form';

/** The address of a person. */
@Component({
  selector: 'kal-user-address-form',
  imports: [ADDRESS_FORM_IMPORTS],
  templateUrl: './address-form.html',
  host: { class: 'block' },
})
export class UserAddressFormComponent extends AddressForm {
  /**
   * Replaces the type of a given company address in the model.
   */
  protected readonly addressTypeId = AddressType.Person;
}
