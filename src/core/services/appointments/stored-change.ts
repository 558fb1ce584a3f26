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
}

/**
 * The answer that a change would have had, read from the appointments as they are now; null when nothing of it
 * has been stored. An animal may have had another appointment at the same time before, but nobody else can be in
 * its slot: so the employee has to match too, where the record names one.
 */
export function findStoredChange(
  { change, slots = [] }: ChangeAttempt,
  appointments: readonly AppointmentModel[],
): AppointmentChangeResultModel | null {
  const byId = mapByKey(appointments, 'id');
  const isInSlot = (appointment: AppointmentModel, wantedId: string) => {
    const slot = slots.find(({ slotId }) => slotId === wantedId);
    return (
      !!slot &&
      !appointment.hasBeenCanceled &&
      Date.parse(appointment.startUtc) === Date.parse(slot.startUtc) &&
      appointment.category === slot.category &&
      (!appointment.employeeName || appointment.employeeName === slot.employeeName)
    );
  };

  const created = (change.appointmentsToCreate ?? []).flatMap(
    ({ slotId, patientId }) =>
      appointments.find((one) => one.patientId === patientId && isInSlot(one, slotId))?.id ?? [],
  );
  const moves = (change.appointmentsToReschedule ?? []).flatMap(
    ({ slotId, appointmentToDelete }) => {
      const replacement = byId.get(byId.get(appointmentToDelete)?.rescheduledAppointmentId ?? '');
      return replacement && isInSlot(replacement, slotId)
        ? [[appointmentToDelete, replacement.id] as const]
        : [];
    },
  );
  const deleted = (change.appointmentsToCancel ?? [])
    .map(({ appointmentToDelete }) => appointmentToDelete)
    .filter((id) => byId.get(id)?.hasBeenCanceled && !byId.get(id)?.rescheduledAppointmentId);

  const isStored = created.length || moves.length || deleted.length;
  return isStored ? { created, deleted, rescheduled: Object.fromEntries(moves) } : null;
}
