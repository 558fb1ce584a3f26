/*
 * Applies one request that can book, move and cancel appointments, in that order, and answers with
 * the ids concerned. Ids from the request are first resolved to the owner's animals and
 * appointments or to slots of the chosen practice, and `refuse` ends the request if one does not
 * fit. Slots are taken in `world.bookings` before an appointment is added for them.
 */
import { randomUUID } from 'node:crypto';
import type {
  AppointmentChangeRequestModel,
  AppointmentChangeResultModel,
  AppointmentModel,
} from '#api/appointment-records';
import { linkAppointment } from '../world/appointment-links.ts';
import { addAppointment, cancelAppointment, replaceAppointment } from '../world/appointments.ts';
import { findSlot, type TimeSlot } from '../world/time-slots.ts';
import { bookablePractice } from './booking-options.ts';
import { refuse, type ApiRequest } from './operations.ts';
import { findPatient } from './patients.ts';

type ChangeRequest = ApiRequest<AppointmentChangeRequestModel>;

/** Books, moves and cancels. A slot that is taken fails the request before anything has changed. */
export function changeAppointments(request: ChangeRequest): AppointmentChangeResultModel {
  const { appointmentsToCancel } = request.body;
  const created = book(request);
  const rescheduled = move(request);
  const deleted = (appointmentsToCancel ?? []).map(({ appointmentToDelete }) => {
    const appointment = findMovable(request, appointmentToDelete);
    cancelAppointment(request.world, request.owner, appointment);
    return appointment.id;
  });
  return { created, deleted, rescheduled };
}

function book(request: ChangeRequest): string[] {
  const { world, owner, body } = request;
  // Resolves all wishes before the first slot is taken, so an unknown animal or slot stops the
  // booking while nothing has been booked.
  const wishes = (body.appointmentsToCreate ?? []).map(({ slotId, patientId, ...wish }) => ({
    ...wish,
    patientId: findPatient(request, patientId).id,
    slot: slotAt(request, slotId),
  }));
  // Takes all slots in one call under a fresh id, as the appointments have no ids yet. If that
  // fails, none of them is added.
  takeSlots(
    request,
    wishes.map(({ slot }) => slot),
    randomUUID(),
  );
  return wishes.map(({ linkages, ...wish }) => {
    const { id } = addAppointment(world, owner, wish);
    // The links need the id of the new appointment, so they can only follow its creation.
    linkAppointment(world, owner, id, linkages);
    return id;
  });
}

function move(request: ChangeRequest): Record<string, string> {
  const { world, owner, body } = request;
  const moves = (body.appointmentsToReschedule ?? []).map((wish) => {
    const old = findMovable(request, wish.appointmentToDelete);
    const slot = slotAt(request, wish.slotId);
    // The slot is taken under the id of the old appointment, because the replacement does not
    // exist yet.
    takeSlots(request, [slot], old.id);
    // The animal stays the same, and the old start is kept as the time the appointment was moved
    // from. The wish supplies only the slot and the reason.
    const { patientId, startUtc: rescheduledFromUtc } = old;
    const { reason } = wish;
    const draft = { slot, patientId, reason, rescheduledFromUtc };
    const replacement = addAppointment(world, owner, draft);
    replaceAppointment(world, owner, old, replacement);
    return [old.id, replacement.id];
  });
  // Maps each old id to the id of its replacement.
  return Object.fromEntries(moves) as Record<string, string>;
}

function takeSlots({ world }: ChangeRequest, slots: readonly TimeSlot[], by: string): void {
  if (!world.bookings.take(slots, by)) refuse(409, 'the slot is not free any more');
}

function slotAt({ owner, body }: ChangeRequest, slotId: string): TimeSlot {
  const practice = bookablePractice(body.veterinarianId, owner);
  const slot = findSlot(slotId);
  // A slot that exists but belongs to another practice is refused just like an unknown one.
  return slot?.practice === practice ? slot : refuse(400, `the practice has no slot ${slotId}`);
}

function findMovable({ world, owner }: ChangeRequest, id: string): AppointmentModel {
  const appointment = world.appointments.of(owner).find((one) => one.id === id);
  // Applies to moving and cancelling alike. An id that is not among the owner's appointments gives
  // the same error as one that may not be changed.
  if (!appointment?.reschedulingAllowed) refuse(400, `appointment ${id} cannot be changed`);
  return appointment;
}
