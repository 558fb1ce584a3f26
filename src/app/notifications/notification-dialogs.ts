/*
 * Offers the loaders of two dialogs from other features through one injection token. The
 * interfaces describe the inputs that whoever opens such a dialog has to supply. Unless a provider
 * replaces it, the token's factory creates the object on first injection and Angular then shares
 * it.
 */
import { InjectionToken, type InputSignal } from '@angular/core';
import type { DialogLoader } from '#core/contracts/dialog-components';
import type { DialogComponent } from '#core/contracts/dialog-service';
import type { AssignmentModel } from '#core/models/assignments/assignment-model';
import type { PlanModel } from '#core/models/plans/plan-model';
import { loadAppointmentProcessDialog } from '#features/plans/appointment-button/appointment-dialogs';
import { loadMedicationAssignmentDetails } from '#features/plans/medication/medication-dialogs';

interface MedicationAdministrationDialog extends DialogComponent {
  readonly assignmentId: InputSignal<string>;
  readonly assignments: InputSignal<AssignmentModel[]>;
}

interface AppointmentProcessDialog extends DialogComponent {
  readonly plan: InputSignal<PlanModel | null | undefined>;
}

/**
 * The dialogs of other features that notifications open, each loaded when it is needed. A notification
 * without its dialog leads to the timeline.
 */
export interface NotificationDialogs {
  /**
   * Both loaders are optional, so a consumer has to handle undefined before it calls one.
   */
  readonly medicationAdministration?: DialogLoader<MedicationAdministrationDialog>;
  readonly appointmentProcess?: DialogLoader<AppointmentProcessDialog>;
}

export const NOTIFICATION_DIALOGS = new InjectionToken<NotificationDialogs>('NotificationDialogs', {
  // The functions are passed on, not called, so injecting the token loads no dialog yet.
  factory: () => ({
    medicationAdministration: loadMedicationAssignmentDetails,
    appointmentProcess: loadAppointmentProcessDialog,
  }),
});
