/*
 * Loads the countries and an address, has them edited and, on Done, hands the result to the opener
 * or stores it. `inPlaceEditData` decides which: an address given there is neither loaded nor
 * saved. Otherwise the save reads the stored address again, applies the user's changes to it and
 * sends the merged address.
 */
import { Component, inject, input, output, signal, viewChild } from '@angular/core';
import { firstValueFrom, of } from 'rxjs';
import type { CountryDto } from '#api/reference-data';
import type { AddressDto } from '#api/shared-records';
import { CommonService } from '#core/contracts/common-service';
import { UserService } from '#core/contracts/user-service';
import { changesBetween } from '#core/models/patients/record-changes';
import { KuiDialogComponent } from '#design-system/dialog/dialog';
import { DialogBase } from '#shared/dialog-base/dialog-base';
import { LoadedComponent } from '#shared/loaded-data/loaded';
import { LoadedData } from '#shared/loaded-data/loaded-data';
import { EditAddressComponent } from './edit-address';

/** Edits the stored address, or one that the opener keeps until later. */
@Component({
  selector: 'kal-user-edit-address-dialog',
  imports: [EditAddressComponent, KuiDialogComponent, LoadedComponent],
  template: `
    <kui-dialog
      title="kalmio.ui.shared.kal.kal-user-address-data-edit-modal.headline"
      navigationIcon="close"
      actionButton="kalmio.ui.shared.kal.kal-user-address-data-edit-modal.buttons.done"
      [actionButtonDisabled]="!isValid()"
      (actionButtonPressed)="save()"
    >
      <kal-loaded [data]="[countryList, address]">
        <kal-edit-address
          [address]="address.value()"
          [countries]="countryList.value()"
          (validChange)="isValid.set($event)"
        />
      </kal-loaded>
    </kui-dialog>
  `,
})
export default class UserEditAddressDialogComponent extends DialogBase {
  private readonly userService = inject(UserService);
  private readonly commonService = inject(CommonService);

  readonly countries = input<readonly CountryDto[]>();
  /** An address to edit without saving it. */
  readonly inPlaceEditData = input<Partial<AddressDto> | null>();

  readonly addressSaved = output<AddressDto>();
  readonly inPlaceEditCompleted = output<AddressDto>();

  private readonly editor = viewChild(EditAddressComponent);

  /**
   * Countries from the opener spare the request for them.
   */
  protected readonly countryList = new LoadedData(() => {
    const countries = this.countries();
    return countries ? of(countries) : this.commonService.onCountries();
  });
  /**
   * An empty object counts as given, too. The loaded value may be null, when no address has been
   * stored yet.
   */
  protected readonly address = new LoadedData<Partial<AddressDto> | null>(() => {
    const address = this.inPlaceEditData();
    return address ? of(address) : this.userService.getAddress();
  });
  /**
   * False until a form reports, so Done stays disabled while the data is loading or could not be
   * loaded.
   */
  protected readonly isValid = signal(false);

  protected save(): void {
    const address = this.editor()?.getUpdateModel();
    // Without a form in view there is nothing to save.
    if (!address) return;
    if (this.inPlaceEditData()) {
      this.inPlaceEditCompleted.emit(address);
      this.close();
      return;
    }
    // Compares with the address as it was loaded, and with an empty one if there was none.
    const applyChanges = changesBetween<Partial<AddressDto>>(this.address.value() ?? {}, address);
    // If the read or the update fails, the dialog stays open and `addressSaved` does not emit;
    // otherwise it emits the returned address before the dialog closes.
    void this.closeAfter(async () => {
      const stored = await firstValueFrom(this.userService.getAddress());
      // The order matters: the stored address with the changes applied wins, and the edited one
      // supplies just the fields that it lacks, which is what completes a first address.
      const merged = { ...address, ...applyChanges(stored ?? {}) };
      await firstValueFrom(this.userService.updateAddress(merged));
      return merged;
    }, this.addressSaved);
  }
}
