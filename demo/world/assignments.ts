/*
 * Stores an owner's tasks and works out when each one reminds. The date and the lead time exist
 * twice, as a default and as the owner's own choice, and the owner's choice wins. A snooze
 * overrides both until the task is changed. Whether a reminder was sent is derived from that time
 * at each read, so nothing has to run in the background.
 */
import type {
  AssignmentDetailDto,
  AssignmentDto,
  AssignmentGroupDto,
  AssignmentGroupUpdateDto,
  AssignmentUpdateDto,
  ReminderLeadTime,
} from '#api/assignment-records';
import { instant } from './clock.ts';
import type { World } from './world.ts';

export interface AssignmentDraft extends Partial<
  Pick<AssignmentDto, 'groupId' | 'handled' | 'performedDateUtc' | 'customUserDateUtc'>
> {
  readonly id?: string;
  readonly typeId: string;
  readonly name: string;
  readonly dateUtc?: string;
  readonly leadTime?: Partial<ReminderLeadTime>;
  readonly details: AssignmentDetailDto[];
}

/**
 * Defaults for a partial lead time, so that the stored settings have all the units. A null counts
 * as zero in the calculation.
 */
const NO_LEAD_TIME = {
  minutes: null,
  hours: null,
  days: null,
  weeks: null,
  months: null,
  years: null,
};

export function addAssignment(
  world: World,
  owner: { readonly id: string },
  { leadTime, details, ...draft }: AssignmentDraft,
): AssignmentDto {
  // The draft overrides the defaults above it, including the id. `handled` comes after it so that
  // a task with a date of performance counts as handled unless the draft says otherwise.
  const assignment: AssignmentDto = {
    id: world.newId(),
    dateUtc: instant(Date.now()),
    customUserDateUtc: null,
    performedDateUtc: null,
    groupId: null,
    ...draft,
    handled: draft.handled ?? draft.performedDateUtc != null,
    reminderTimeSettings: leadTime ? { id: world.newId(), ...NO_LEAD_TIME, ...leadTime } : null,
    customUserReminderTimeSettings: null,
    additionalDetails: details,
    // Computed, not stored: a reminder counts as sent once its time has passed, unless the plan was archived
    // before.
    get reminders() {
      // `this` has to be the task itself, so that later changes to its details or dates count.
      // Copying the task with a spread would freeze the result of that moment.
      const planId = referenceOf(this, 'planId');
      const archivedUtc = world.plans.of(owner).find(({ id }) => id === planId)?.archivedUtc;
      // With a plan archived on 5 June, a reminder due on 10 June stays unsent even when read in
      // July.
      const remindsUntil = archivedUtc ? Date.parse(archivedUtc) : Date.now();
      return [{ notified: reminderTime(this) <= remindsUntil }];
    },
  };
  world.assignments.of(owner).push(assignment);
  return assignment;
}

export const dateOf = ({ customUserDateUtc, dateUtc }: AssignmentDto): string =>
  customUserDateUtc ?? dateUtc;

/**
 * Keyed by the object itself, so a copy of a task isn't snoozed. The entry doesn't keep a
 * discarded task in memory, and the time never becomes part of the record.
 */
const snoozed = new WeakMap<AssignmentDto, number>();

/** Reminds the owner again at another time. */
export function snooze(assignment: AssignmentDto, until: number): void {
  snoozed.set(assignment, until);
}

/** Sets a new date or lead time, and cancels any snooze. */
export function changeAssignment(
  world: World,
  assignment: AssignmentDto,
  change: AssignmentUpdateDto | AssignmentGroupUpdateDto,
): void {
  snoozed.delete(assignment);
  // One change sets either the date or the lead time, and this flag decides which; the other part
  // is ignored.
  if (change.isCustomUserDateUtcUpdated) {
    assignment.customUserDateUtc = change.customUserDateUtc;
  } else {
    const settings = change.customUserReminderTimeSettings;
    assignment.customUserReminderTimeSettings = { id: world.newId(), ...settings };
  }
}

export function reminderTime(assignment: AssignmentDto): number {
  const later = snoozed.get(assignment);
  if (later) return later;
  const { customUserReminderTimeSettings, reminderTimeSettings } = assignment;
  // The owner's settings replace the default ones as a whole; the units aren't mixed.
  const lead = customUserReminderTimeSettings ?? reminderTimeSettings ?? NO_LEAD_TIME;
  const date = new Date(dateOf(assignment));
  // Negative months roll back into the year before: January less two months is November. Calendar
  // setters, unlike a subtraction of milliseconds, respect the lengths of months and keep the time
  // of day when the clocks change.
  date.setFullYear(date.getFullYear() - (lead.years ?? 0), date.getMonth() - (lead.months ?? 0));
  // One week and two days take off nine days, so 20 May becomes 11 May.
  date.setDate(date.getDate() - (lead.weeks ?? 0) * 7 - (lead.days ?? 0));
  date.setHours(date.getHours() - (lead.hours ?? 0), date.getMinutes() - (lead.minutes ?? 0));
  return date.getTime();
}

/** Tasks that belong together, each group once, in the order of the tasks. */
export function groupsOf(assignments: readonly AssignmentDto[]): AssignmentGroupDto[] {
  // Tasks without a group are left out. Map.groupBy keeps the order in which the groups first
  // appear.
  const groups = Map.groupBy(
    assignments.filter(({ groupId }) => groupId),
    ({ groupId }) => groupId as string,
  );
  return [...groups].map(([id, members]) => ({ id, assignments: members }));
}

type ReferenceName = 'planId' | 'patientId' | 'veterinarianId' | 'medicationId' | 'appointmentId';

/** What a task or a plan refers to, such as its animal. */
export function referenceOf(
  { additionalDetails }: { readonly additionalDetails: readonly object[] },
  name: ReferenceName,
): string | undefined {
  const details: readonly Partial<Record<ReferenceName, string>>[] = additionalDetails;
  // Takes the first detail with a non-empty value, so an entry that holds null under this name
  // doesn't hide a later one.
  return details.find((detail) => detail[name])?.[name];
}
