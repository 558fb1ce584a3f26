/*
 * Shows a confirmation with the name of one device in its body and passes both outcomes on to
 * whoever opened it. It ends no session itself: a confirmation leaves through confirmPressed and a
 * dismissal through the inherited onClose.
 */
import { Component, input, output } from '@angular/core';
import { KuiConfirmDialogComponent } from '#design-system/confirm-dialog/confirm-dialog';
import { KuiTextBlockComponent } from '#design-system/text-block/text-block';
import { DialogBase } from '#shared/dialog-base/dialog-base';

/** Asks whether a device's session is really to end. */
@Component({
  selector: 'kal-remove-device-dialog',
  imports: [KuiConfirmDialogComponent, KuiTextBlockComponent],
  template: `
    <kui-confirm-dialog
      title="kalmio.ui.dashboard-account.account-connected-devices-edit.confirmation.modal-headline"
      bodyTitle="kalmio.ui.dashboard-account.account-connected-devices-edit.confirmation.content-headline"
      bodyText="kalmio.ui.dashboard-account.account-connected-devices-edit.confirmation.content-text"
      confirmText="kalmio.ui.dashboard-account.account-connected-devices-edit.confirmation.modal-button-action-remove"
      cancelText="kalmio.ui.shared.kal.kal-modal.buttons.cancel"
      (confirmPressed)="confirmPressed.emit()"
      (onClose)="onClose.emit()"
    >
      <kui-text-block [bodyTextLines]="[deviceName()]" />
    </kui-confirm-dialog>
  `,
})
export default class RemoveDeviceDialogComponent extends DialogBase {
  readonly deviceName = input.required<string>();

  /**
   * Carries no value, so the opener has to remember which device it asked about. Confirming does
   * not emit onClose here.
   */
  readonly confirmPressed = output();
}
