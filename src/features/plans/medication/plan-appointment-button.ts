/*
 * Picks the button for a plan's follow-up appointment: one that shows the booked appointment, one
 * that books it, or none. The result is only a label and a callback; the caller draws the button
 * and hands in the function that opens the dialog.
 */
import { DateTime } from '#base/dates/date-time';
import type { TranslationParameter } from '#base/translation-parameter';
import { hasDied } from '#core/models/patients/has-died';
import type { PlanModel } from '#core/models/plans/plan-model';
import {
  loadAppointmentDetailsDialog,
  loadAppointmentProcessDialog,
} from '#features/appointments/appointment-dialogs';
import type { OpenDialog } from '#shared/dialog-opener/dialog-opener';

export interface PlanAppointmentButton {
  /** A resource key. */
  readonly label: string;
  readonly labelTranslationParameters?: TranslationParameter[];
  open(openDialog: OpenDialog): void;
}

/** Shows the follow-up appointment of a medication plan, or books it. Nothing when the plan asks for none. */
export function getMedicationPlanAppointmentButton(
  plan?: PlanModel | null,
): PlanAppointmentButton | undefined {
  if (!plan?.appointmentAfterEnd) return undefined;
  const { appointment, veterinarian } = plan;
  // A cancelled appointment counts as none, so the owner can book again.
  if (!appointment?.id || appointment.hasBeenCanceled) {
    // Death rules out booking only; an appointment that still stands gets its button below.
    if (hasDied(plan.patient)) return undefined;
    return {
      label: 'kalmio.ui.dashboard.medication-plan.assignment-details.buttons.make-appointment',
      open: (openDialog) => void openDialog(loadAppointmentProcessDialog, () => ({ plan })),
    };
  }
  // Formatted for the veterinarian's last known time zone, which may differ from the device's.
  const start = new DateTime(appointment.startUtc).toLocalizedDateTimeFormat(
    veterinarian?.lastKnownTimeZoneIana,
  );
  return {
    label: 'kalmio.ui.dashboard.medication-plan.assignment-details.buttons.show-appointment',
    labelTranslationParameters: [{ name: 'AppointmentDate', text: start }],
    open: (openDialog) => void openDialog(loadAppointmentDetailsDialog, () => ({ appointment })),
  };
}
