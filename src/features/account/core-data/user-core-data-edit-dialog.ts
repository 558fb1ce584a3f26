/*
 * Has a profile edited in a dialog and, on Done, hands it to the opener or stores it. With
 * `inPlaceEditData` the edited values are merged into that profile and emitted, without a request.
 * Otherwise the stored profile is read again, gets the user's changes and is sent, and the app's
 * language is then set to the culture of that profile.
 */
import { Component, inject, input, output, signal, viewChild } from '@angular/core';
import { firstValueFrom, of } from 'rxjs';
import type { UserDto } from '#api/user';
import type { Culture } from '#base/culture';
import { UserService } from '#core/contracts/user-service';
import { changesBetween } from '#core/models/patients/record-changes';
import { KuiDialogComponent } from '#design-system/dialog/dialog';
import { LanguageService } from '#i18n/language-service';
import { DialogBase } from '#shared/dialog-base/dialog-base';
import { LoadedComponent } from '#shared/loaded-data/loaded';
import { LoadedData } from '#shared/loaded-data/loaded-data';
import { UserCoreDataFormComponent } from './user-core-data-form';

/** Edits the stored profile, or one that the opener keeps until later. */
@Component({
  selector: 'kal-user-core-data-edit-dialog',
  imports: [KuiDialogComponent, LoadedComponent, UserCoreDataFormComponent],
  template: `
    <kui-dialog
      title="kalmio.ui.shared.kal.kal-user-core-data-edit-modal.headline"
      navigationIcon="close"
      actionButton="kalmio.ui.shared.kal.kal-user-core-data-edit-modal.buttons.done"
      [actionButtonDisabled]="!isValid()"
      (actionButtonPressed)="save()"
    >
      <kal-loaded [data]="user">
        @if (user.value(); as user) {
          <kal-user-core-data-form [user]="user" (validChange)="isValid.set($event)" />
        }
      </kal-loaded>
    </kui-dialog>
  `,
})
export default class UserCoreDataEditDialogComponent extends DialogBase {
  private readonly userService = inject(UserService);
  private readonly languageService = inject(LanguageService);

  /** A profile to edit without saving it. */
  readonly inPlaceEditData = input<UserDto | null>();
  readonly inPlaceEditCompleted = output<UserDto>();

  private readonly form = viewChild(UserCoreDataFormComponent);

  /**
   * A profile from the opener takes the place of the loaded one, so the form and `save` read both
   * from here.
   */
  protected readonly user = new LoadedData(() => {
    const user = this.inPlaceEditData();
    return user ? of(user) : this.userService.getUser();
  });
  /**
   * Done stays disabled until the form reports that it is valid.
   */
  protected readonly isValid = signal(false);

  protected save(): void {
    const model = this.form()?.getModel();
    const loaded = this.user.value();
    if (!model || !loaded) return;
    if (this.inPlaceEditData()) {
      // The form's values win; what its model does not contain comes from the given profile.
      this.inPlaceEditCompleted.emit({ ...loaded, ...model });
      this.close();
      return;
    }
    void this.closeAfter(async () => {
      // Read anew, as the stored profile may have changed since the dialog was opened.
      const stored = await firstValueFrom(this.userService.getUser());
      // The changes are those between the loaded profile and the form, applied to the profile just
      // read.
      const user = changesBetween(loaded, model)(stored);
      await firstValueFrom(this.userService.updateUser(user));
      // Reached only after the update has succeeded, since a failed one throws before. It is not
      // awaited, so closing does not depend on the change of language.
      void this.languageService.setCulture(user.culture as Culture);
    });
  }
}
