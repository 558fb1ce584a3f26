import type { VeterinarianDto } from '#api/veterinarian';
import { DateTime } from '#base/dates/date-time';
import type { AssignmentModel } from '#core/models/assignments/assignment-model';

/** A new time of day for the tasks that have this name and the time of day of `assignmentDateTime`. */
export interface AssignmentDateTime {
  readonly name: string;
  readonly assignmentDateTime: Date;
  readonly customDateTime: Date;
}

/** The device's wall-clock time in hundredths of a second since midnight. */
export function timeOfDay(date: Date): number {
  const seconds = (date.getHours() * 60 + date.getMinutes()) * 60 + date.getSeconds();
  return seconds * 100 + Math.floor(date.getMilliseconds() / 10);
}

/** Keeps the day and the seconds. */
export function atTimeOfDay(date: Date, hours: number, minutes: number): Date {
  const moved = new Date(date);
  moved.setHours(hours, minutes);
  return moved;
}

export function isTimeOf(assignment: AssignmentModel, entry: AssignmentDateTime): boolean {
  return (
    assignment.name === entry.name &&
    timeOfDay(assignment.getAssignmentDateUtc()) === timeOfDay(entry.assignmentDateTime)
  );
}

/** Whether the practice's clock, which the task lists go by, shows another time than the device's at that moment. */
export function hasOtherClock(
  practice: VeterinarianDto | null | undefined,
  moment = new Date(),
): boolean {
  const clockIn = (zone?: string) => new DateTime(moment).toDateTimeFormat(zone);
  return clockIn(practice?.lastKnownTimeZoneIana) !== clockIn();
}
