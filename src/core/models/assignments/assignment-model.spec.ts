/*
 * Checks how a single task model resolves its references, overrides its dates, computes reminders,
 * tells days apart and shares its state with clones. The clock stands at 23:00 on 10 March 2025,
 * one hour before midnight, so that calendar days and elapsed hours give different answers. Most
 * tasks come from `makeTask`, a treatment due that day at 9:00, with a few fields replaced. The
 * vaccination test also moves the device to other time zones.
 */
import type { AppointmentModel } from '#api/appointment-records';
import type { AssignmentDetailDto, ReminderLeadTime } from '#api/assignment-records';
import type { VeterinarianDto } from '#api/veterinarian';
import { travelTo } from '#app/testing/travel-to';
import { formatInTimeZone } from '#base/dates/format-date';
import { PatientModel } from '../patients/patient-model';
import { AssignmentType } from '../type-identifiers/assignment-type';
import { type AssignmentInput, AssignmentModel } from './assignment-model';

const NO_LEAD_TIME: ReminderLeadTime = {
  minutes: 0,
  hours: 0,
  days: 0,
  weeks: 0,
  months: 0,
  years: 0,
};
/**
 * Fills in zero for the units not named, so that settings have all six units, as a full record
 * would.
 */
const leadTime = (time: Partial<ReminderLeadTime>) => ({ ...NO_LEAD_TIME, ...time });
/**
 * Takes months from 1, where `Date` counts from 0: `local(3, 10)` is 10 March at 9:00.
 */
const local = (month: number, day: number, hours = 9) => new Date(2025, month - 1, day, hours);
const iso = (month: number, day: number, hours = 9) => local(month, day, hours).toISOString();

const assignmentTypes = Object.values(AssignmentType).map((id) => ({
  id,
  canMakeAppointment: true,
  canOverrideDate: true,
  canOverrideReminderSettings: false,
}));

/**
 * `input` comes last and also replaces a default with `undefined`, which is how a test builds a
 * task without any types.
 */
function makeTask(input: AssignmentInput = {}): AssignmentModel {
  return new AssignmentModel({
    id: 'task',
    typeId: AssignmentType.Treatment,
    dateUtc: iso(3, 10),
    assignmentTypes,
    ...input,
  });
}

describe('AssignmentModel', () => {
  beforeEach(() => vi.useFakeTimers({ now: local(3, 10, 23) }));
  afterEach(() => vi.useRealTimers());

  it('finds what its details name', () => {
    const patient = new PatientModel({ patientId: 'bruno' });
    // The appointment id is in no list, so the reference has to stay `undefined` and not fail.
    const details: AssignmentDetailDto[] = [
      { typeIdentifier: 'AssignmentPatientDetails', patientId: 'bruno' },
      { typeIdentifier: 'AssignmentAppointmentDetails', appointmentId: 'unknown' },
      { typeIdentifier: 'AssignmentOrderDetails', order: 3 },
    ];
    const task = makeTask({ additionalDetails: details, patients: [patient] });
    expect(task.patient).toBe(patient);
    expect(task).toMatchObject({ appointment: undefined, order: 3 });
    expect(task.canOverrideDate()).toBe(true);
    // Without its type, a task allows no change of date.
    expect(makeTask({ assignmentTypes: undefined }).canOverrideDate()).toBe(false);
  });

  it('holds its dates once, as dates and as texts', () => {
    const task = makeTask({ customUserDateUtc: null });
    expect(task.customUserDateUtc).toBeNull();
    task.customUserDateUtc = iso(3, 12);
    // The owner's date wins for the task as a whole, while `dateUtc` keeps what the practice set.
    expect(task.getAssignmentDateUtc()).toEqual(local(3, 12));
    expect(task.dateUtc).toBe(iso(3, 10));
    task.customUserDateUtc = '';
    expect(task.getAssignmentDateUtc()).toEqual(local(3, 10));
  });

  // The owner's lead time replaces the practice's and is not added to it: 3 hours before 9:00
  // gives 6:00 on the same day. With one day and one week set, only the day counts, so the
  // reminder is on the 9th and not eight days before. Units are taken off the calendar: a week
  // before 2 April at 9:00 is 26 March at 9:00, even where the clock changes in between, and a
  // month before 31 March is 28 February.
  it.each([
    ['the practice’s lead time', { reminderTimeSettings: leadTime({ days: 2 }) }, local(3, 8)],
    [
      'from the owner’s own date',
      { reminderTimeSettings: leadTime({ days: 2 }), customUserDateUtc: iso(3, 12) },
      local(3, 10),
    ],
    [
      'the owner’s own lead time',
      {
        reminderTimeSettings: leadTime({ days: 2 }),
        customUserReminderTimeSettings: leadTime({ hours: 3 }),
      },
      local(3, 10, 6),
    ],
    [
      'the smallest unit that is set',
      { reminderTimeSettings: leadTime({ days: 1, weeks: 1 }) },
      local(3, 9),
    ],
    [
      'a week before, over the change to summer time',
      { dateUtc: iso(4, 2), reminderTimeSettings: leadTime({ weeks: 1 }) },
      local(3, 26),
    ],
    [
      'the last day of a shorter month',
      { dateUtc: iso(3, 31), reminderTimeSettings: leadTime({ months: 1 }) },
      local(2, 28),
    ],
    ['no time at all', { reminderTimeSettings: NO_LEAD_TIME }, local(3, 10)],
    ['no settings', {}, local(3, 10)],
  ])('reminds by %s', (_, input, expected) => {
    expect(makeTask(input).getReminderDate()).toEqual(expected);
  });

  // Seen from 23:00 on the 10th, 0:00 that day is 23 hours ago and still today, 0:00 on the 11th
  // is one hour away and already tomorrow, and 0:00 on the 12th is 25 hours away but no longer
  // tomorrow.
  it('tells days by the calendar, not by the hours between', () => {
    expect(makeTask({ dateUtc: iso(3, 10, 0) }).isAssignmentDateForToday()).toBe(true);
    expect(makeTask({ dateUtc: iso(3, 11, 0) }).isAssignmentDateForTomorrow()).toBe(true);
    expect(makeTask({ dateUtc: iso(3, 9, 23) }).isPastAssignmentDate()).toBe(true);
    expect(makeTask({ dateUtc: iso(3, 12, 0) }).isAssignmentDateForTomorrow()).toBe(false);
  });

  // All rows mean 12 January at the practice. Midnight in Berlin is 23:00 UTC on the 11th, which
  // is 22:00 on the 11th in the Azores, so the device's own day would be wrong there. In the rows
  // for Los Angeles, 16:00 on the 12th is already 1:00 on the 13th in Berlin, so the day can be
  // off in either direction.
  it.each<[name: string, zone: string, stored: string, practiceZone?: string]>([
    ['its midnight in Berlin, in the Azores', 'Atlantic/Azores', '2026-01-11T23:00:00.000Z'],
    ['its midnight in Berlin, in Los Angeles', 'America/Los_Angeles', '2026-01-11T23:00:00.000Z'],
    ['its midnight in Berlin, in Tokyo', 'Asia/Tokyo', '2026-01-11T23:00:00.000Z'],
    ['its midnight in UTC, in the Azores', 'Atlantic/Azores', '2026-01-12T00:00:00.000Z'],
    ['8:30 in Berlin, in Los Angeles', 'America/Los_Angeles', '2026-01-12T07:30:00.000Z'],
    ['an evening in Berlin, in the Azores', 'Atlantic/Azores', '2026-01-12T17:00:00.000Z'],
    ...['America/Los_Angeles', 'America/New_York', 'Europe/Berlin', 'Asia/Tokyo'].map(
      (zone): [string, string, string, string] => [
        `16:00 in Los Angeles, in ${zone}`,
        zone,
        '2026-01-13T00:00:00.000Z',
        'America/Los_Angeles',
      ],
    ),
  ])('keeps the day of a vaccination that is stored as %s', async (...row) => {
    // Rows with three entries leave the practice's zone undefined and get Berlin.
    const [, zone, stored, practiceZone = 'Europe/Berlin'] = row;
    // Has to happen before the task is built, because the constructor works out the local start
    // and end of the day.
    await travelTo(zone);
    const details: AssignmentDetailDto[] = [
      { typeIdentifier: 'AssignmentVeterinarianDetails', veterinarianId: 'practice' },
    ];
    const vaccination = makeTask({
      typeId: AssignmentType.Vaccination,
      dateUtc: stored,
      performedDateUtc: stored,
      reminderTimeSettings: leadTime({ days: 2 }),
      additionalDetails: details,
      veterinarians: [{ id: 'practice', lastKnownTimeZoneIana: practiceZone } as VeterinarianDto],
    });
    // `clone` and `fromModel` run a date that was already moved through the constructor again, and
    // it must not shift a second time. The reminder lies two days before, on the 10th.
    const days = [
      vaccination.date,
      vaccination.performedDate,
      vaccination.getReminderDate(),
      vaccination.clone().getAssignmentDateUtc(),
      AssignmentModel.fromModel(vaccination, {}).date,
    ];
    expect(days.map((date) => date?.getDate())).toEqual([12, 12, 10, 12, 12]);
    // Some cards write it on the practice's calendar.
    expect(formatInTimeZone(vaccination.date, practiceZone, 'D')).toBe('12');
  });

  // The visit was at 8:00 and it is now 23:00, yet it still counts as booked, since an open task
  // keeps its appointment until the day is over.
  const booked = {
    id: 'a',
    hasBeenCanceled: false,
    startUtc: iso(3, 10, 8),
  } as AppointmentModel;
  // In the last row the owner moved the task to next week, but the practice's date is 14 months
  // away, and that is the one that decides. A missed visit or a cancelled one no longer blocks a
  // new booking.
  it.each([
    ['an open treatment', {}, undefined, true],
    ['one with an appointment today', {}, booked, false],
    ['one whose visit was missed yesterday', {}, { ...booked, startUtc: iso(3, 9, 23) }, true],
    ['one whose appointment was cancelled', {}, { ...booked, hasBeenCanceled: true }, true],
    ['a therapy', { typeId: AssignmentType.Therapy }, undefined, false],
    ['a task that was not done', { handled: true }, undefined, false],
    ['a task without a type', { assignmentTypes: [] }, undefined, false],
    [
      'one that the practice planned for next year',
      { dateUtc: new Date(2026, 4, 10).toISOString(), customUserDateUtc: iso(3, 17) },
      undefined,
      false,
    ],
  ])('lets an appointment be booked for %s: %#', (_, input, appointment, expected) => {
    // Assigned after the task is built, because the constructor only finds appointments that the
    // details name.
    const task = Object.assign(makeTask(input), { appointment });
    expect(task.canMakeAppointment()).toBe(expected);
  });

  it('clones with the appointment that a screen has set, and shares the state', () => {
    const details: AssignmentDetailDto[] = [
      { typeIdentifier: 'AssignmentAppointmentDetails', appointmentId: 'old' },
    ];
    // The details name `old`, which is in no list, so the clone can only get `booked` if it copies
    // the current reference and does not look it up again.
    const task = makeTask({ additionalDetails: details, customUserDateUtc: iso(3, 12) });
    task.appointment = booked;
    const clone = task.clone();
    expect(clone).toBeInstanceOf(AssignmentModel);
    expect(clone.appointment).toBe(booked);
    expect(clone.assignmentType).toBe(task.assignmentType);
    expect(clone.trackBy()).toBe(task.trackBy());
    // The key is a string made at the time of the call, so it has to be kept before the change to
    // be compared afterwards.
    const key = task.trackBy();
    clone.handled = true;
    // The change was made on the clone; the task sees it because both hold the same state object.
    expect(task.handled).toBe(true);
    // `handled` is part of the key, so a list that tracks by it sees a changed item.
    expect(task.trackBy()).not.toBe(key);
  });

  it('takes over the fields of another model, but not its type', () => {
    const copy = AssignmentModel.fromModel(makeTask(), { customUserDateUtc: iso(3, 12) });
    expect(copy.date).toEqual(local(3, 10));
    expect(copy.customUserDate).toEqual(local(3, 12));
    // `fromModel` passes an empty list of types, so the constructor finds none for the copy,
    // although `typeId` is taken over.
    expect(copy.assignmentType).toBeUndefined();
  });
});
