/*
 * Loads the notification settings into a form and saves the owner's changes from a dialog. The
 * form is rendered only once the settings have arrived, and the save button stays disabled until
 * then. Saving reads the settings a second time, lets the form merge its changes into them and
 * sends the result.
 */
import { Component, inject, viewChild } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { UserService } from '#core/contracts/user-service';
import { KuiDialogComponent } from '#design-system/dialog/dialog';
import { DialogBase } from '#shared/dialog-base/dialog-base';
import { LoadedComponent } from '#shared/loaded-data/loaded';
import { LoadedData } from '#shared/loaded-data/loaded-data';
import { UserNotificationSettingsFormComponent } from './user-notification-settings-form';

/** Edits which events reach the owner by e-mail and by push notification. */
@Component({
  selector: 'kal-user-edit-notification-settings-dialog',
  imports: [KuiDialogComponent, LoadedComponent, UserNotificationSettingsFormComponent],
  template: `
    <kui-dialog
      navigationIcon="close"
      title="kalmio.ui.dashboard-account.account-edit-notification-settings-modal.headline"
      actionButton="kalmio.ui.dashboard-account.account-edit-notification-settings-modal.buttons.save"
      [actionButtonDisabled]="!settings.value()"
      (actionButtonPressed)="onSaveData()"
    >
      <kal-loaded [data]="settings">
        @if (settings.value(); as settings) {
          <kal-user-notification-settings-form [notificationSettings]="settings" />
        }
      </kal-loaded>
    </kui-dialog>
  `,
})
export default class UserEditNotificationSettingsDialogComponent extends DialogBase {
  private readonly userService = inject(UserService);

  /**
   * Reading this before the form is rendered throws, which the disabled save button prevents.
   */
  private readonly form = viewChild.required(UserNotificationSettingsFormComponent);

  protected readonly settings = new LoadedData(() => this.userService.getUserSettings());

  /**
   * Takes the form before the first await, so the later steps do not depend on the view query. The
   * fresh read matters because the settings may have changed since the dialog opened, and
   * untouched flags must follow that change.
   */
  protected onSaveData(): void {
    const form = this.form();
    void this.closeAfter(async () => {
      const stored = await this.userService.getUserSettings();
      await firstValueFrom(this.userService.saveUserSettings(form.getUpdateModel(stored)));
    });
  }
}
