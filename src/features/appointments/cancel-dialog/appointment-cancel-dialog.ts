import { Component, input } from '@angular/core';
import { isRefusal } from '#api/request-failures';
import { KuiConfirmDialogComponent } from '#design-system/confirm-dialog/confirm-dialog';
import { DialogBase } from '#shared/dialog-base/dialog-base';
import { Refusal } from '#shared/save-state/refusal';
import { SavingFailedComponent } from '#shared/save-state/saving-failed';

const REFUSED = {
  text: 'kalmio.ui.dashboard.appointment.appointment-overview.cancel-appointment.refused',
  level: 'warning',
} as const;

/** Asks whether an appointment is really to be cancelled, and does it. */
@Component({
  selector: 'kal-appointment-cancel-dialog',
  imports: [KuiConfirmDialogComponent, SavingFailedComponent],
  template: `
    <kui-confirm-dialog
      title="kalmio.ui.dashboard.appointment.appointment-overview.cancel-appointment.alert.title"
      bodyTitle="kalmio.ui.dashboard.appointment.appointment-overview.cancel-appointment.alert.message"
      confirmText="kalmio.ui.shared.kal.kal-confirmation-dialog-modal.buttons.confirm"
      cancelText="kalmio.ui.shared.kal.kal-confirmation-dialog-modal.buttons.cancel"
      (confirmPressed)="confirm()"
      (cancelPressed)="close()"
    >
      <kal-saving-failed ngProjectAs="kui-alert" [saving]="saving" />
    </kui-confirm-dialog>
  `,
})
export default class AppointmentCancelDialogComponent extends DialogBase {
  readonly cancel = input.required<() => Promise<unknown>>();

  protected confirm(): void {
    void this.closeAfter(() =>
      this.cancel()().catch((error: unknown) => {
        throw isRefusal(error) ? new Refusal([REFUSED]) : error;
      }),
    );
  }
}
