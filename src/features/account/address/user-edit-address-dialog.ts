import { Component, inject, input, output, signal, viewChild } from '@angular/core';
import { rxResource, takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { catchError, of } from 'rxjs';
import type { CountryDto } from '#api/reference-data';
import type { AddressDto } from '#api/shared-records';
import { LoggingService } from '#base/logging-service';
import { MixinBase } from '#base/mixin-base';
import { CommonService } from '#core/contracts/common-service';
import { LoadingService } from '#core/contracts/loading-service';
import { UserService } from '#core/contracts/user-service';
import { KuiAlertComponent } from '#design-system/alert/alert';
import { KuiDialogComponent } from '#design-system/dialog/dialog';
import { withDialog } from '#design-system/dialog/with-dialog';
import { KuiLoadingDataComponent } from '#design-system/loading-data/loading-data';
import { TranslatePipe } from '#i18n/translate-pipe';
import { ComesIntoViewDirective } from '#shared/comes-into-view/comes-into-view';
import { TryAgainComponent } from '#shared/try-again/try-again';
import { EditAddressComponent } from './edit-address';

/** Edits the stored address, or one that the opener keeps until later. */
@Component({
  selector: 'kal-user-edit-address-dialog',
  imports: [
    ComesIntoViewDirective,
    EditAddressComponent,
    KuiAlertComponent,
    KuiDialogComponent,
    KuiLoadingDataComponent,
    TranslatePipe,
    TryAgainComponent,
  ],
  template: `
    <kui-dialog
      title="kalmio.ui.shared.kal.kal-user-address-data-edit-modal.headline"
      navigationIcon="close"
      actionButton="kalmio.ui.shared.kal.kal-user-address-data-edit-modal.buttons.done"
      [actionButtonDisabled]="!isValid() || isSaving()"
      (navigationButtonPressed)="close()"
      (actionButtonPressed)="save()"
    >
      @if (countryList.error()) {
        <kal-try-again (pressed)="countryList.reload()" />
      } @else {
        <kui-loading-data
          type="text"
          [loadingComplete]="countryList.hasValue() && !address.isLoading()"
        >
          <div class="flex flex-col gap-5">
            @if (hasSavingFailed()) {
              <kui-alert
                kalComesIntoView
                level="error"
                [text]="'kalmio.ui.account.login.errors.internalerror' | translate"
              />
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
  private readonly loadingService = inject(LoadingService);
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
  protected readonly isSaving = signal(false);
  protected readonly hasSavingFailed = signal(false);

  protected save(): void {
    const address = this.editor()?.getUpdateModel();
    if (!address) return;
    if (this.inPlaceEditData()) {
      this.inPlaceEditCompleted.emit(address);
      this.close();
      return;
    }
    this.isSaving.set(true);
    this.hasSavingFailed.set(false);
    this.loadingService
      .showWaitObservable(this.userService.updateAddress(address))
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: () => {
          this.addressSaved.emit(address);
          this.close();
        },
        error: () => {
          this.isSaving.set(false);
          this.hasSavingFailed.set(true);
        },
      });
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
