import { Component, inject, input, output, signal, viewChild } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { catchError, firstValueFrom, of } from 'rxjs';
import type { CountryDto } from '#api/reference-data';
import type { AddressDto } from '#api/shared-records';
import { LoggingService } from '#base/logging-service';
import { MixinBase } from '#base/mixin-base';
import { CommonService } from '#core/contracts/common-service';
import { UserService } from '#core/contracts/user-service';
import { KuiDialogComponent } from '#design-system/dialog/dialog';
import { withDialog } from '#design-system/dialog/with-dialog';
import { KuiLoadingDataComponent } from '#design-system/loading-data/loading-data';
import { LoadingFailedComponent } from '#shared/loaded-data/loading-failed';
import { SaveState } from '#shared/save-state/save-state';
import { SavingFailedComponent } from '#shared/save-state/saving-failed';
import { EditAddressComponent } from './edit-address';

/** Edits the stored address, or one that the opener keeps until later. */
@Component({
  selector: 'kal-user-edit-address-dialog',
  imports: [
    EditAddressComponent,
    KuiDialogComponent,
    KuiLoadingDataComponent,
    LoadingFailedComponent,
    SavingFailedComponent,
  ],
  template: `
    <kui-dialog
      title="kalmio.ui.shared.kal.kal-user-address-data-edit-modal.headline"
      navigationIcon="close"
      actionButton="kalmio.ui.shared.kal.kal-user-address-data-edit-modal.buttons.done"
      [actionButtonDisabled]="!isValid() || saving.isSaving()"
      (navigationButtonPressed)="close()"
      (actionButtonPressed)="save()"
    >
      @if (countryList.error()) {
        <kal-loading-failed (retryPressed)="countryList.reload()" />
      } @else {
        <kui-loading-data
          type="text"
          [loadingComplete]="countryList.hasValue() && !address.isLoading()"
        >
          <div class="flex flex-col gap-5">
            @if (saving.hasFailed()) {
              <kal-saving-failed />
            }
            <kal-edit-address
              [address]="address.value()"
              [countries]="countryList.value()"
              (validChange)="isValid.set($event)"
            />
          </div>
        </kui-loading-data>
      }
    </kui-dialog>
  `,
  outputs: ['onClose'],
})
export class UserEditAddressDialogComponent extends withDialog(MixinBase) {
  private readonly userService = inject(UserService);
  private readonly commonService = inject(CommonService);
  private readonly log = inject(LoggingService);

  readonly countries = input<readonly CountryDto[]>();
  /** An address to edit without saving it. */
  readonly inPlaceEditData = input<Partial<AddressDto> | null>();

  readonly addressSaved = output<AddressDto>();
  readonly inPlaceEditCompleted = output<AddressDto>();

  readonly dialog = viewChild(KuiDialogComponent);
  private readonly editor = viewChild(EditAddressComponent);

  protected readonly countryList = rxResource({
    stream: () => {
      const countries = this.countries();
      return countries ? of(countries) : this.commonService.onCountries();
    },
  });
  protected readonly address = rxResource({
    stream: () => {
      const address = this.inPlaceEditData();
      return address ? of(address) : this.loadAddress();
    },
  });
  protected readonly isValid = signal(false);
  protected readonly saving = new SaveState();

  protected async save(): Promise<void> {
    const address = this.editor()?.getUpdateModel();
    if (!address) return;
    if (this.inPlaceEditData()) {
      this.inPlaceEditCompleted.emit(address);
      this.close();
      return;
    }
    if (!(await this.saving.run(firstValueFrom(this.userService.updateAddress(address))))) return;
    this.addressSaved.emit(address);
    this.close();
  }

  /** Without the stored address the owner can still enter a new one. */
  private loadAddress() {
    return this.userService.getAddress().pipe(
      catchError((error: unknown) => {
        this.log.error('Error while loading address data', error);
        return of(null);
      }),
    );
  }
}
