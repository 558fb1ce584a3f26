/*
 * Fills the demo world with appointments in different states: past, upcoming, cancelled, moved and
 * not movable. Each short draft goes through addDemoAppointment, which completes it with defaults,
 * stores it with its owner and, while it is pending, takes the matching time slot. Times are
 * counted from today, so the mix stays the same on any day.
 */
import type { AppointmentModel } from '#api/appointment-records';
import { isPending } from '../world/appointments.ts';
import { atTime } from '../world/clock.ts';
import { AppointmentId, OwnerId, PatientId, PracticeId } from '../world/identifiers.ts';
import { findPractice } from '../world/practices.ts';
import { categoriesOf, slotsBetween } from '../world/time-slots.ts';
import type { World } from '../world/world.ts';

/**
 * Positions in the list that categoriesOf returns for a practice, so they depend on its order.
 */
export const [CONSULTATION, VACCINATION] = [0, 1];

type AppointmentDraft = Pick<AppointmentModel, 'id' | 'startUtc' | 'reason'> &
  Partial<AppointmentModel>;

/** Appointments of every sort, made some time ago. */
export function addDemoAppointments(world: World): void {
  const anna = (draft: AppointmentDraft, kind = CONSULTATION) =>
    addDemoAppointment(world, OwnerId.anna, draft, kind);
  const marie = { patientId: PatientId.filou, veterinarianId: PracticeId.clinic };

  anna({ id: AppointmentId.past, startUtc: atTime(-2, 10), reason: 'Limps on the left paw' });
  anna({
    id: AppointmentId.today,
    startUtc: atTime(0, 17, 30),
    patientId: PatientId.sheep,
    reason: 'Farm visit: two ewes are lame',
  });
  anna({ id: AppointmentId.tomorrow, startUtc: atTime(1, 9, 15), reason: 'Change of dressing' });
  // One half of a pair: this cancelled appointment points to its successor by ID, and the
  // successor's rescheduledFromUtc repeats this start, day 3 at 11. Change both together.
  anna({
    id: AppointmentId.movedAway,
    startUtc: atTime(3, 11),
    patientId: PatientId.rex,
    reason: 'Check-up',
    hasBeenCanceled: true,
    rescheduledAppointmentId: AppointmentId.moved,
  });
  anna({
    id: AppointmentId.moved,
    startUtc: atTime(5, 15),
    patientId: PatientId.rex,
    reason: 'Check-up',
    rescheduledFromUtc: atTime(3, 11),
  });
  anna({
    id: AppointmentId.cancelled,
    startUtc: atTime(4, 10, 30),
    reason: 'Claws',
    hasBeenCanceled: true,
  });
  anna({
    id: AppointmentId.notMovable,
    startUtc: atTime(12, 16),
    veterinarianId: PracticeId.harbour,
    reason: 'Second opinion on the hip',
    reschedulingAllowed: false,
  });
  anna({ id: AppointmentId.treatment, startUtc: atTime(8, 9), reason: 'Remove the stitches' });
  anna({ id: AppointmentId.vaccination, startUtc: atTime(40, 10), reason: '' }, VACCINATION);

  const checkUp = { id: AppointmentId.checkUp, startUtc: atTime(6, 9, 30), reason: 'Check-up' };
  const teeth = { id: AppointmentId.dentalCare, startUtc: atTime(20, 10), reason: 'Tartar' };
  for (const draft of [checkUp, teeth]) {
    addDemoAppointment(world, OwnerId.marie, { ...draft, ...marie }, CONSULTATION);
  }
}

export function addDemoAppointment(
  world: World,
  ownerId: string,
  draft: AppointmentDraft,
  kind: number,
): void {
  const practice = findPractice(draft.veterinarianId ?? PracticeId.park);
  if (!practice) throw new Error(`no practice ${draft.veterinarianId}`);
  // A kind beyond the practice's categories would throw here, before anything is stored.
  const { displayName, remark } = categoriesOf(practice)[kind];
  const start = Date.parse(draft.startUtc);
  // The draft is spread last, so it wins over each default. Rescheduling is allowed for a future
  // appointment that is not cancelled, unless the draft says otherwise, as notMovable does.
  const appointment: AppointmentModel = {
    patientId: PatientId.bello,
    veterinarianId: practice.id,
    category: displayName,
    categoryRemark: remark,
    employeeName: practice.employees[1],
    hasBeenCanceled: false,
    reschedulingAllowed: start > Date.now() && !draft.hasBeenCanceled,
    rescheduledFromUtc: null,
    rescheduledAppointmentId: null,
    ...draft,
  };
  world.appointments.of({ id: ownerId }).push(appointment);
  // Past or cancelled appointments must not block a slot.
  if (!isPending(appointment)) return;
  // A window of one millisecond asks for just the slots at the start. Those of other employees are
  // then dropped, so that colleagues stay bookable at that time.
  const slots = slotsBetween(practice, start, start + 1);
  const own = slots.filter(({ employeeName }) => employeeName === appointment.employeeName);
  world.bookings.take(own, appointment.id);
}
