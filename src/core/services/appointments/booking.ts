import type { AppointmentChangeRequestModel } from '#api/appointment-records';
import type { BookingRequest, SlotGroup } from '../../contracts/appointment-service';

/** The slot groups yet to come with a slot for every animal; rescheduling needs only one slot. */
export function findUsableSlotGroups(request: BookingRequest): SlotGroup[] {
  const slotsNeeded = request.rescheduleData ? 1 : request.patientIds.length;
  return request.slot.slotGroups.filter(
    ({ slots }) => slots.length >= slotsNeeded && Date.parse(slots[0].startUtc) > Date.now(),
  );
}

/** The change that books, or moves, the appointments with one employee. */
export function toChangeRequest(
  request: BookingRequest,
  { slots }: SlotGroup,
): AppointmentChangeRequestModel {
  const { veterinarianId, reason, patientIds, rescheduleData } = request;
  if (rescheduleData) {
    const move = {
      slotId: slots[0].slotId,
      patientId: rescheduleData.appointment.patientId,
      appointmentToDelete: rescheduleData.appointment.id,
      reason,
    };
    return { veterinarianId, appointmentsToCreate: null, appointmentsToReschedule: [move] };
  }
  const appointmentsToCreate = patientIds.map((patientId, index) => ({
    slotId: slots[index].slotId,
    patientId,
    linkages: request.appointmentLinkageModels ?? [],
    reason,
  }));
  return { veterinarianId, appointmentsToCreate, appointmentsToReschedule: null };
}
