/*
 * Creates, cancels and replaces appointments while keeping four places in step: the owner's list,
 * the bookings of slots, the links on tasks and plans, and the timeline. A canceled appointment
 * stays in the list and is only marked. To reschedule, the new appointment has to be added first,
 * since replacing the old one needs its id.
 */
import { randomUUID } from 'node:crypto';
import type { AppointmentModel } from '#api/appointment-records';
import { ActivityStreamItemType } from '#core/models/type-identifiers/activity-stream-item-type';
import { moveLinks } from './appointment-links.ts';
import type { Owner } from './owner.ts';
import { categoriesOf, type TimeSlot } from './time-slots.ts';
import type { World } from './world.ts';

/**
 * Values given here override the defaults of a new appointment; the three fields below are
 * mandatory.
 */
interface AppointmentDraft extends Partial<AppointmentModel> {
  readonly slot: TimeSlot;
  readonly patientId: string;
  readonly reason: string;
}

/** Writes an appointment into the calendars of the owner and of the practice. */
export function addAppointment(
  world: World,
  owner: Owner,
  { slot, ...draft }: AppointmentDraft,
): AppointmentModel {
  const { practice, startUtc, category, employeeName } = slot;
  // The draft is spread last to win over the defaults. The slot was taken out of it beforehand and
  // so doesn't end up in the record.
  const appointment: AppointmentModel = {
    id: randomUUID(),
    veterinarianId: practice.id,
    startUtc,
    category,
    categoryRemark:
      categoriesOf(practice).find(({ displayName }) => displayName === category)?.remark ?? null,
    employeeName,
    hasBeenCanceled: false,
    reschedulingAllowed: true,
    rescheduledFromUtc: null,
    rescheduledAppointmentId: null,
    ...draft,
  };
  world.appointments.of(owner).push(appointment);
  // Assigning doesn't check whether the slot is free; that has to be settled before. The
  // appointment's id becomes the holder's name, by which the slot is released later.
  world.bookings.assign(slot, appointment.id);
  const { AppointmentNew, AppointmentRescheduled } = ActivityStreamItemType;
  // The date from which it was moved decides the kind of entry: with a `rescheduledFromUtc` it
  // counts as rescheduled, otherwise as new.
  addAppointmentEntry(
    world,
    owner,
    appointment,
    draft.rescheduledFromUtc ? AppointmentRescheduled : AppointmentNew,
  );
  return appointment;
}

export function cancelAppointment(world: World, owner: Owner, appointment: AppointmentModel): void {
  withdraw(world, appointment);
  // Without a target the links are removed, so the tasks and plans no longer refer to this
  // appointment.
  moveLinks(world, owner, appointment.id);
  addAppointmentEntry(world, owner, appointment, ActivityStreamItemType.AppointmentCanceled);
}

/** Cancels the old appointment, records its replacement on it, and moves its links to the new one. */
export function replaceAppointment(
  world: World,
  owner: Owner,
  old: AppointmentModel,
  replacement: AppointmentModel,
): void {
  // No entry for a cancellation is written here, as adding the replacement is what records the
  // rescheduling.
  withdraw(world, old);
  old.rescheduledAppointmentId = replacement.id;
  moveLinks(world, owner, old.id, replacement.id);
}

function withdraw(world: World, appointment: AppointmentModel): void {
  appointment.hasBeenCanceled = true;
  appointment.reschedulingAllowed = false;
  world.bookings.release(appointment.id);
}

function addAppointmentEntry(
  world: World,
  owner: Owner,
  appointment: AppointmentModel,
  typeId: string,
): void {
  world.timeline.add(owner, {
    activityStreamItemTypeId: typeId,
    appointmentId: appointment.id,
    patientId: appointment.patientId,
    veterinarianId: appointment.veterinarianId,
  });
}

/**
 * An appointment that starts at this very moment is no longer pending.
 */
export const isPending = ({ hasBeenCanceled, startUtc }: AppointmentModel): boolean =>
  !hasBeenCanceled && Date.parse(startUtc) > Date.now();
