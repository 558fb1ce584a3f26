import { Component, inject, input, output, signal, viewChild } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { firstValueFrom, of } from 'rxjs';
import type { UserDto } from '#api/user';
import type { Culture } from '#base/culture';
import { MixinBase } from '#base/mixin-base';
import { UserService } from '#core/contracts/user-service';
import { KuiDialogComponent } from '#design-system/dialog/dialog';
import { withDialog } from '#design-system/dialog/with-dialog';
import { KuiLoadingDataComponent } from '#design-system/loading-data/loading-data';
import { LanguageService } from '#i18n/language-service';
import { LoadingFailedComponent } from '#shared/loaded-data/loading-failed';
import { SaveState } from '#shared/save-state/save-state';
import { SavingFailedComponent } from '#shared/save-state/saving-failed';
import { UserCoreDataFormComponent } from './user-core-data-form';

/** Edits the stored profile, or one that the opener keeps until later. */
@Component({
  selector: 'kal-user-core-data-edit-dialog',
  imports: [
    KuiDialogComponent,
    KuiLoadingDataComponent,
    LoadingFailedComponent,
    SavingFailedComponent,
    UserCoreDataFormComponent,
  ],
  template: `
    <kui-dialog
      title="kalmio.ui.shared.kal.kal-user-core-data-edit-modal.headline"
      navigationIcon="close"
      actionButton="kalmio.ui.shared.kal.kal-user-core-data-edit-modal.buttons.done"
      [actionButtonDisabled]="!isValid() || saving.isSaving()"
      (navigationButtonPressed)="close()"
      (actionButtonPressed)="save()"
    >
      @if (user.error()) {
        <kal-loading-failed (retryPressed)="user.reload()" />
      } @else {
        <kui-loading-data [loadingComplete]="user.hasValue()">
          <div class="flex flex-col gap-5">
            @if (saving.hasFailed()) {
              <kal-saving-failed />
            }
            @if (user.value(); as user) {
              <kal-user-core-data-form [user]="user" (validChange)="isValid.set($event)" />
            }
          </div>
        </kui-loading-data>
      }
    </kui-dialog>
  `,
  outputs: ['onClose'],
})
export class UserCoreDataEditDialogComponent extends withDialog(MixinBase) {
  private readonly userService = inject(UserService);
  private readonly languageService = inject(LanguageService);

  /** A profile to edit without saving it. */
  readonly inPlaceEditData = input<UserDto | null>();
  readonly inPlaceEditCompleted = output<UserDto>();

  readonly dialog = viewChild(KuiDialogComponent);
  private readonly form = viewChild(UserCoreDataFormComponent);

  protected readonly user = rxResource({
    stream: () => {
      const user = this.inPlaceEditData();
      return user ? of(user) : this.userService.getUser();
    },
  });
  protected readonly isValid = signal(false);
  protected readonly saving = new SaveState();

  protected async save(): Promise<void> {
    const model = this.form()?.getModel();
    if (!model) return;
    const user = this.inPlaceEditData();
    if (user) {
      this.inPlaceEditCompleted.emit({ ...user, ...model });
      this.close();
      return;
    }
    if (!(await this.saving.run(firstValueFrom(this.userService.updateUser(model))))) return;
    void this.languageService.setCulture(model.culture as Culture);
    this.close();
  }
}
