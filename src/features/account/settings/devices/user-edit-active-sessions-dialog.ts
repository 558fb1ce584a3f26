/*
 * Lists the devices that have a session and ends the session of the one the owner picks. A press
 * on remove opens a confirmation, and only its confirm event leads to the actual removal. That
 * takes one of two ways: a logout for the device in use, a call to the account service for another
 * one. The list is not edited here but follows the account service.
 */
import { Component, inject } from '@angular/core';
import { AccountService, type ConnectedDevice } from '#core/contracts/account-service';
import { LoginService } from '#core/contracts/login-service';
import { KuiConfirmDialogComponent } from '#design-system/confirm-dialog/confirm-dialog';
import { KuiDialogComponent } from '#design-system/dialog/dialog';
import { DialogBase } from '#shared/dialog-base/dialog-base';
import { dialogOpener } from '#shared/dialog-opener/dialog-opener';
import { LoadedComponent } from '#shared/loaded-data/loaded';
import { AccountLastSessionsShowComponent } from './account-last-sessions-show';
import { deviceName, isThisDevice, loadConnectedDevices } from './connected-devices';

/** Ends the sessions of the owner's devices. Ending this device's session logs the owner out. */
@Component({
  selector: 'kal-user-edit-active-sessions-dialog',
  imports: [AccountLastSessionsShowComponent, KuiDialogComponent, LoadedComponent],
  template: `
    <kui-dialog
      navigationIcon="close"
      title="kalmio.ui.dashboard-account.account-connected-devices-edit-modal.headline"
    >
      <kal-loaded [data]="devices">
        @if (devices.value(); as devices) {
          <kal-account-last-sessions-show
            removable
            [connectedDevices]="devices"
            (removePressed)="onRemoveSession($event)"
          />
        }
      </kal-loaded>
    </kui-dialog>
  `,
})
export default class UserEditActiveSessionsDialogComponent extends DialogBase {
  private readonly accountService = inject(AccountService);
  private readonly loginService = inject(LoginService);
  private readonly openDialog = dialogOpener();

  /**
   * loadConnectedDevices calls inject, so it has to run while the component is being created, as a
   * field initializer does.
   */
  protected readonly devices = loadConnectedDevices();

  /**
   * Asks first and removes nothing itself. The device stays captured in the closure, since the
   * confirm event does not say which one was meant.
   */
  protected async onRemoveSession(device: ConnectedDevice): Promise<void> {
    // Waits for the dialog to be opened, not for the answer, which comes later as an event.
    const question = await this.openDialog(
      async () => ({ default: KuiConfirmDialogComponent }),
      () => ({
        title:
          'kalmio.ui.dashboard-account.account-connected-devices-edit.confirmation.modal-headline',
        bodyTitle:
          'kalmio.ui.dashboard-account.account-connected-devices-edit.confirmation.content-headline',
        bodyText:
          'kalmio.ui.dashboard-account.account-connected-devices-edit.confirmation.content-text',
        subject: deviceName(device),
        confirmText:
          'kalmio.ui.dashboard-account.account-connected-devices-edit.confirmation.modal-button-action-remove',
        cancelText: 'kalmio.ui.shared.kal.kal-modal.buttons.cancel',
      }),
    );
    // The optional chaining covers an opener that gives no dialog; then nothing is removed.
    // Dismissing the question emits no confirmation and has no effect either.
    question?.events.confirmPressed.subscribe(() => void this.remove(device));
  }

  /**
   * Only the removal of another device runs through saving, so the save state says nothing about a
   * logout. No reload is needed here: loadConnectedDevices reads the list again when the account
   * service reports a change, except for the id of this device.
   */
  private async remove(device: ConnectedDevice): Promise<void> {
    // Only a logout also stops the notifications to this device, which needs the session.
    if (isThisDevice(device)) await this.loginService.logoutUser(true, false);
    else await this.saving.run(() => this.accountService.removeConnectedDevice(device.token.id));
  }
}
