/*
 * Lets the owner pick a colour scheme and writes the choice to the profile. The selection is held
 * as an index into SCHEMES, which starts at the stored scheme, follows the tab buttons and is
 * translated back to a darkTheme value on saving.
 */
import { Component, inject, linkedSignal } from '@angular/core';
import { switchMap } from 'rxjs';
import { UserService } from '#core/contracts/user-service';
import { KuiDialogComponent } from '#design-system/dialog/dialog';
import { KuiHeadlineComponent } from '#design-system/headline/headline';
import { KuiTabButtonComponent } from '#design-system/tab-button/tab-button';
import { KuiTabButtonGroupComponent } from '#design-system/tab-button/tab-button-group';
import { DialogBase } from '#shared/dialog-base/dialog-base';
import { LoadedComponent } from '#shared/loaded-data/loaded';
import { LoadedData } from '#shared/loaded-data/loaded-data';

/**
 * The position in this list is the value of the selection, so the tabs have to be drawn in the
 * same order.
 */
const SCHEMES = [
  { darkTheme: false, label: 'kalmio.ui.dashboard-account.account-theme-edit.pick-light' },
  { darkTheme: null, label: 'kalmio.ui.dashboard-account.account-theme-edit.pick-default' },
  { darkTheme: true, label: 'kalmio.ui.dashboard-account.account-theme-edit.pick-dark' },
];

/** Stores the colour scheme in the profile. The user service applies it once that has succeeded. */
@Component({
  selector: 'kal-user-edit-color-theme-dialog',
  imports: [
    KuiDialogComponent,
    KuiHeadlineComponent,
    KuiTabButtonComponent,
    KuiTabButtonGroupComponent,
    LoadedComponent,
  ],
  templateUrl: './user-edit-color-theme-dialog.html',
})
export default class UserEditColorThemeDialogComponent extends DialogBase {
  private readonly userService = inject(UserService);

  protected readonly schemes = SCHEMES;
  protected readonly user = new LoadedData(() => this.userService.getUser());
  /**
   * Writable, but set anew when the loaded user changes. A stored true gives index 2, while a
   * missing value counts as null and gives index 1, as it does before the user has loaded.
   */
  protected readonly $selected = linkedSignal(() => {
    const stored = this.user.value()?.darkTheme ?? null;
    return SCHEMES.findIndex(({ darkTheme }) => darkTheme === stored);
  });

  protected onSelectedButtonChanged(index: unknown): void {
    this.$selected.set(Number(index));
  }

  protected onSaveData(): void {
    const { darkTheme } = SCHEMES[this.$selected()];
    // Reads the user again so that the update carries the other profile fields as they are stored
    // now, with darkTheme alone replaced.
    void this.closeAfter(() =>
      this.userService
        .getUser()
        .pipe(switchMap((stored) => this.userService.updateUser({ ...stored, darkTheme }))),
    );
  }
}
