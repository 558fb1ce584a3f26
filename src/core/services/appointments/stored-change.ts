import type {
  AppointmentChangeRequestModel,
  AppointmentChangeResultModel,
  AppointmentModel,
  AppointmentTimeSlotModel,
} from '#api/appointment-records';
import { mapByKey } from '#base/lists';

export interface ChangeAttempt {
  readonly change: AppointmentChangeRequestModel;
  /** Those that the change names; a cancellation names none. */
  readonly slots?: readonly AppointmentTimeSlotModel[];
  /** As it was before. The backend may not list it afterwards. */
  readonly cancelled?: AppointmentModel;
}

/** An appointment's record names no end, so only the starts can be compared. */
const startsWithOneOf = (
  slots: readonly AppointmentTimeSlotModel[],
  { startUtc, hasBeenCanceled }: AppointmentModel,
): boolean =>
  !hasBeenCanceled && slots.some((slot) => Date.parse(slot.startUtc) === Date.parse(startUtc));

/** Only a moved appointment is sure to be listed. */
const isCancelled = (stored: AppointmentModel | undefined): boolean =>
  !stored || (stored.hasBeenCanceled && !stored.rescheduledAppointmentId);

/**
 * The answer that a change would have had, read from the appointments as they are now; null when nothing of it
 * has been stored.
 */
export function findStoredChange(
  { change, slots = [] }: ChangeAttempt,
  appointments: readonly AppointmentModel[],
): AppointmentChangeResultModel | null {
  const byId = mapByKey(appointments, 'id');
  const created = (change.appointmentsToCreate ?? []).flatMap(
    ({ patientId }) =>
      appointments.find((one) => one.patientId === patientId && startsWithOneOf(slots, one))?.id ??
      [],
  );
  const moves = (change.appointmentsToReschedule ?? []).flatMap(({ appointmentToDelete }) => {
    const replacement = byId.get(byId.get(appointmentToDelete)?.rescheduledAppointmentId ?? '');
    return replacement && startsWithOneOf(slots, replacement)
      ? [[appointmentToDelete, replacement.id] as const]
      : [];
  });
  const deleted = (change.appointmentsToCancel ?? [])
    .map(({ appointmentToDelete }) => appointmentToDelete)
    .filter((id) => isCancelled(byId.get(id)));

  const isStored = created.length || moves.length || deleted.length;
  return isStored ? { created, deleted, rescheduled: Object.fromEntries(moves) } : null;
}
