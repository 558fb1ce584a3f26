import { Component, inject, input } from '@angular/core';
import type { AppointmentModel } from '#api/appointment-records';
import { isRefusal } from '#api/request-failures';
import { ApplicationStateService } from '#core/contracts/application-state-service';
import type { Cancellation } from '#core/contracts/dialog-components';
import { AppointmentChangedEvent } from '#core/models/events/appointment-changed-event';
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
  private readonly events = inject(ApplicationStateService);

  readonly appointment = input.required<AppointmentModel>();
  readonly cancel = input.required<Cancellation['cancel']>();

  override close(): void {
    // Another device may have moved it, or the practice may have cancelled it without an answer.
    if (this.saving.hasFailed()) {
      this.events.raiseEventSpecific(AppointmentChangedEvent.unconfirmed(this.appointment().id));
    }
    super.close();
  }

  protected confirm(): void {
    void this.closeAfter(() =>
      this.cancel()().catch((error: unknown) => {
        throw isRefusal(error) ? new Refusal([REFUSED]) : error;
      }),
    );
  }
}
