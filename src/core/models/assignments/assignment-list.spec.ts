/*
 * Checks the views of a task list and the behaviour of task groups against a fixed clock. Small
 * factories build tasks and groups from a shared set of patients and task types, and results are
 * compared as strings of ids, so an expectation shows both membership and order. The list tests
 * run at noon on 13 March 2025; the group tests set their own clock where the current day matters.
 * Dates are built in local time, because days are told apart on the device's calendar.
 */
import { computed } from '@angular/core';
import type { AppointmentModel } from '#api/appointment-records';
import type { AssignmentDetailDto, ReminderLeadTime } from '#api/assignment-records';
import { PatientModel } from '../patients/patient-model';
import { AssignmentType } from '../type-identifiers/assignment-type';
import { AssignmentGroupModel } from './assignment-group-model';
import { AssignmentList, splitAssignmentListItemsByDate } from './assignment-list';
import type { AssignmentListItem } from './assignment-list-item';
import { type AssignmentInput, AssignmentModel } from './assignment-model';

/**
 * The month index 2 is March, so `iso(13)` is 13 March at 9:00 local time.
 */
const iso = (day: number, hours = 9) => new Date(2025, 2, day, hours).toISOString();
const WEEK = { weeks: 1 } as ReminderLeadTime;
const patients = ['bruno', 'mimi'].map((patientId) => new PatientModel({ patientId }));
const assignmentTypes = Object.values(AssignmentType).map((id) => ({
  id,
  canMakeAppointment: true,
  canOverrideDate: true,
  canOverrideReminderSettings: true,
}));

const of = (patientId: string): AssignmentDetailDto[] => [
  { typeIdentifier: 'AssignmentPatientDetails', patientId },
];
/**
 * `input` is spread last, so a test can replace any default, including the reference lists.
 */
const task = (id: string, type: keyof typeof AssignmentType, input: AssignmentInput) =>
  new AssignmentModel({ id, typeId: AssignmentType[type], patients, assignmentTypes, ...input });
const group = (id: string, assignments: AssignmentModel[]) =>
  new AssignmentGroupModel({ id, assignments, patients, assignmentTypes });
const ids = (items: AssignmentListItem[]) => items.map(({ id }) => id).join(' ');

describe('assignment lists', () => {
  beforeEach(() => vi.useFakeTimers({ now: new Date(2025, 2, 13, 12) }));
  afterEach(() => vi.useRealTimers());

  // Due on the 20th, but a vaccination counts from its reminder: one week earlier is the 13th,
  // which is today.
  const announced = () =>
    task('announced', 'Vaccination', { dateUtc: iso(20), reminderTimeSettings: WEEK });
  // Has the same lead time, yet stays on the 14th, since only vaccinations and treatments are
  // placed by their reminder.
  const therapy = () =>
    task('therapy', 'Therapy', { dateUtc: iso(14), reminderTimeSettings: WEEK });
  // Due on the 5th and done this morning, so the two ways of splitting by day put it in different
  // parts.
  const doneLate = () =>
    task('doneLate', 'Treatment', { dateUtc: iso(5), performedDateUtc: iso(13, 8), handled: true });
  const missed = () => task('missed', 'Medication', { dateUtc: iso(11) });
  const longAgo = () => task('longAgo', 'Medication', { dateUtc: iso(2), handled: true });

  it('splits by day: performed tasks by when they were done, or by when they were due', () => {
    const items = [longAgo(), announced(), therapy(), missed(), doneLate()];
    const list = new AssignmentList(items);
    expect(list.splitItemsByDate().map(ids)).toEqual([
      'doneLate announced',
      'therapy',
      'missed longAgo',
    ]);
    // `doneLate` moves to the past because it was due on the 5th, but still comes first there: the
    // order within a part follows the time it was performed, the 13th, ahead of the 11th and the
    // 2nd.
    expect(splitAssignmentListItemsByDate(items).map(ids)).toEqual([
      'announced',
      'therapy',
      'doneLate missed longAgo',
    ]);
    // The caller's array keeps its order, so the views must sort copies.
    expect(ids(items)).toBe('longAgo announced therapy missed doneLate');
  });

  it('lists what is left to do, by urgency and day', () => {
    const open = task('open', 'Vaccination', { dateUtc: iso(13) });
    const handled = task('handled', 'Vaccination', { dateUtc: iso(13), handled: true });
    const items = [
      therapy(),
      announced(),
      doneLate(),
      missed(),
      group('done', [handled]),
      group('half', [handled, open]),
    ];
    const list = new AssignmentList(items);
    // `announced` and `half` are both due on the 13th at 9:00 and keep their order from the input.
    // The group `half` is still listed because one member is open, while `done` has none left.
    expect(ids(list.getUnPerformedAssignmentListItems())).toBe('missed announced half therapy');
    expect(ids(list.getUnPerformedAssignmentListItemsForToday())).toBe('announced half');
    expect(ids(list.getUnPerformedAssignmentListItemsForTomorrow())).toBe('therapy');
    // Here the task's own date counts and not its reminder, so `announced` moves to the end with
    // the 20th.
    expect(list.splitItemsByState().map(ids)).toEqual([
      'done doneLate',
      'missed half therapy announced',
    ]);
  });

  it('offers and applies filters', () => {
    const bruno = task('bruno', 'Therapy', { additionalDetails: of('bruno') });
    const again = task('again', 'MedicationPickUp', { additionalDetails: of('bruno') });
    const mimi = group('mimi', [task('m', 'Vaccination', { additionalDetails: of('mimi') })]);
    const list = new AssignmentList([bruno, again, mimi]);
    // Two tasks belong to the same patient, who is offered once. No item has a medication or a
    // practice, so those choices are empty.
    expect(list.getFilterData()).toEqual([patients, [], []]);
    // `MedicationPickUp` is not a kind the filter offers, and the group counts through its
    // vaccination.
    expect(list.getAssignmentTypes()).toEqual([AssignmentType.Therapy, AssignmentType.Vaccination]);

    const nothing = { patients: [], veterinarians: [], medications: [], assignmentTypes: [] };
    const filter = (selection: Partial<typeof nothing> | object) =>
      ids(list.filterAssignmentList({ ...nothing, ...selection }).getAssignmentListItems());
    expect(filter({})).toBe('bruno again mimi');
    expect(filter({ patients: [patients[0]] })).toBe('bruno again');
    expect(filter({ assignmentTypes: [AssignmentType.Vaccination] })).toBe('mimi');
    // Once a criterion has a choice, items without a value for it are dropped.
    expect(filter({ medications: [{ text: 'Drops' }] })).toBe('');
    expect(list.filterAssignmentList()).toBe(list);
  });
});

describe('AssignmentGroupModel', () => {
  afterEach(() => vi.useRealTimers());

  const vaccination = (id: string, input: AssignmentInput = {}) =>
    task(id, 'Vaccination', { dateUtc: iso(20), ...input });
  // Both are handled, but only a task with a performed date counts as done; `declined` stands for
  // one that the owner marked as not done.
  const given = { handled: true, performedDateUtc: iso(12) };
  const declined = { handled: true };

  // The expected number is the index of the member, which is also its id. An open member wins over
  // a done one, even if it comes later: in the first row index 2 is chosen over index 1.
  it.each([
    ['the first that is open', [declined, given, {}, {}], 2],
    ['the first that was done', [declined, given, given], 1],
    ['the first, if none was done', [declined, declined], 0],
  ])('is represented by %s', (_, members, expected) => {
    const visit = group(
      'visit',
      members.map((input, index) => vaccination(`${index}`, input)),
    );
    expect(visit.getFirstAssignment().id).toBe(`${expected}`);
  });

  it('has its appointment until the end of that day, and for good once it is done', () => {
    vi.useFakeTimers({ now: new Date(2025, 2, 13, 18) });
    const visitOn = (day: number, ...members: AssignmentInput[]) => {
      const appointment = { id: 'a', startUtc: iso(day) } as AppointmentModel;
      const visit = group(
        'visit',
        members.map((input, index) => vaccination(`${index}`, input)),
      );
      // Set after the group is built, so it replaces whatever appointment the constructor found.
      return Object.assign(visit, { appointment });
    };
    const missed = visitOn(12, declined, {});
    expect([missed.hasAppointment(), missed.canMakeAppointment()]).toEqual([false, true]);
    // The visit was at 9:00 and it is now 18:00, but an open group stays booked until the day is
    // over.
    expect(visitOn(13, {}).hasAppointment()).toBe(true);
    expect(visitOn(12, given, declined).hasAppointment()).toBe(true);
  });

  it('is not built anew when the state of a task changes, which would lose a booking just made', () => {
    const built = computed(() => group('visit', [vaccination('first'), vaccination('second')]));
    const visit = built();
    visit.assignments[0].handled = true;
    // The same instance comes back only if building the group did not make the `computed` depend
    // on the state of its tasks. An appointment set on the group would be lost with a new
    // instance.
    expect(built()).toBe(visit);
    expect(visit.getFirstAssignment().id).toBe('second');
  });

  it('has the appointment of its open members, also if the backend links no others', () => {
    const appointments = [
      { id: 'next', startUtc: iso(20) },
      { id: 'last', startUtc: iso(12) },
    ] as AppointmentModel[];
    const bookedFor = (appointmentId: string): AssignmentInput => ({
      appointments,
      additionalDetails: [{ typeIdentifier: 'AssignmentAppointmentDetails', appointmentId }],
    });
    // The done member comes first on purpose: taking the appointment of the first member listed
    // would give `last`.
    const assignments = [
      vaccination('given', { ...given, ...bookedFor('last') }),
      vaccination('open', bookedFor('next')),
    ];
    const visit = new AssignmentGroupModel({ id: 'visit', assignments, appointments });
    expect(visit.appointment?.id).toBe('next');
  });

  it('calls a task of the same day next year far away', () => {
    vi.useFakeTimers({ now: new Date(2025, 2, 15, 12) });
    const dueOn = (day: number) => {
      const dateUtc = new Date(2026, 2, day, 1).toISOString();
      return group('g', [task('t', 'Vaccination', { dateUtc })]).isFarFuture();
    };
    // Only 364 days and 13 hours lie between noon today and 1:00 on 15 March 2026, so counting
    // full years by the hour would not call it far away. The calendar day decides.
    expect([dueOn(14), dueOn(15)]).toEqual([false, true]);
  });

  it('sorts its tasks without moving them, and replaces them when their lead time changes', () => {
    const order = (position: number): AssignmentDetailDto[] => [
      { typeIdentifier: 'AssignmentOrderDetails', order: position },
    ];
    const vaccinations = [1, 3, 2].map((position) =>
      task(`${position}`, 'Vaccination', { dateUtc: iso(13), additionalDetails: order(position) }),
    );
    const visit = group('visit', vaccinations);
    expect(ids(visit.getSortedAssignments())).toBe('3 2 1');
    expect(ids(visit.getSortedAssignments('asc'))).toBe('1 2 3');
    const [first] = visit.assignments;
    visit.updateCustomUserReminderTimeSettings(WEEK);
    // `assignments` keeps the order it was given, since sorting returns a separate array, and the
    // replaced tasks take the same places.
    expect(ids(visit.assignments)).toBe('1 3 2');
    expect(visit.assignments[0]).not.toBe(first);
    expect(visit.assignments.every((one) => one.getReminderTimeSettings() === WEEK)).toBe(true);
  });
});
