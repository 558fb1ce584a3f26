import { Component, inject, input, output, signal, viewChild } from '@angular/core';
import { rxResource, takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { of } from 'rxjs';
import type { UserDto } from '#api/user';
import type { Culture } from '#base/culture';
import { MixinBase } from '#base/mixin-base';
import { LoadingService } from '#core/contracts/loading-service';
import { UserService } from '#core/contracts/user-service';
import { KuiAlertComponent } from '#design-system/alert/alert';
import { KuiDialogComponent } from '#design-system/dialog/dialog';
import { withDialog } from '#design-system/dialog/with-dialog';
import { KuiLoadingDataComponent } from '#design-system/loading-data/loading-data';
import { LanguageService } from '#i18n/language-service';
import { TranslatePipe } from '#i18n/translate-pipe';
import { ComesIntoViewDirective } from '#shared/comes-into-view/comes-into-view';
import { TryAgainComponent } from '#shared/try-again/try-again';
import { UserCoreDataFormComponent } from './user-core-data-form';

/** Edits the stored profile, or one that the opener keeps until later. */
@Component({
  selector: 'kal-user-core-data-edit-dialog',
  imports: [
    ComesIntoViewDirective,
    KuiAlertComponent,
    KuiDialogComponent,
    KuiLoadingDataComponent,
    TranslatePipe,
    TryAgainComponent,
    UserCoreDataFormComponent,
  ],
  template: `
    <kui-dialog
      title="kalmio.ui.shared.kal.kal-user-core-data-edit-modal.headline"
      navigationIcon="close"
      actionButton="kalmio.ui.shared.kal.kal-user-core-data-edit-modal.buttons.done"
      [actionButtonDisabled]="!isValid() || isSaving()"
      (navigationButtonPressed)="close()"
      (actionButtonPressed)="save()"
    >
      @if (user.error()) {
        <kal-try-again (pressed)="user.reload()" />
      } @else {
        <kui-loading-data [loadingComplete]="user.hasValue()">
          <div class="flex flex-col gap-5">
            @if (hasSavingFailed()) {
              <kui-alert
                kalComesIntoView
                level="error"
                [text]="'kalmio.ui.account.login.errors.internalerror' | translate"
              />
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
  private readonly loadingService = inject(LoadingService);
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
  protected readonly isSaving = signal(false);
  protected readonly hasSavingFailed = signal(false);

  protected save(): void {
    const model = this.form()?.getModel();
    if (!model) return;
    const user = this.inPlaceEditData();
    if (user) {
      this.inPlaceEditCompleted.emit({ ...user, ...model });
      this.close();
      return;
    }
    this.isSaving.set(true);
    this.hasSavingFailed.set(false);
    this.loadingService
      .showWaitObservable(this.userService.updateUser(model))
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: () => {
          void this.languageService.setCulture(model.culture as Culture);
          this.close();
        },
        error: () => {
          this.isSaving.set(false);
          this.hasSavingFailed.set(true);
        },
      });
  }
}
