import type { ReminderLeadTime, ReminderTimeSettingsDto } from '#api/assignment-records';
import { addToDate } from '#base/dates/calendar';
import { DateTime } from '#base/dates/date-time';
import { HOUR_MS, MINUTE_MS } from '#base/dates/durations';

/** How long before a task its reminder comes. Settings that the backend has stored have an `id` as well. */
export type ReminderTimeSettings = ReminderLeadTime & Partial<Pick<ReminderTimeSettingsDto, 'id'>>;

const REMINDER_UNITS = ['minutes', 'hours', 'days', 'weeks', 'months', 'years'] as const;
export type ReminderTimeUnit = (typeof REMINDER_UNITS)[number];

/** The unit in effect: the smallest one that is not zero. */
export function reminderTimeUnitOf(settings: ReminderTimeSettings | null): ReminderTimeUnit {
  return REMINDER_UNITS.find((unit) => settings?.[unit]) ?? 'years';
}

/**
 * Minutes and hours are elapsed time. The others follow the device's calendar: the time of day stays, and a
 * day that the month lacks becomes its last one.
 */
export function subtractLeadTime(date: Date, value: number, unit: ReminderTimeUnit): Date {
  switch (unit) {
    case 'minutes':
      return new Date(date.getTime() - value * MINUTE_MS);
    case 'hours':
      return new Date(date.getTime() - value * HOUR_MS);
    case 'days':
      return addToDate(date, 'day', -value);
    case 'weeks':
      return addToDate(date, 'day', -7 * value);
    default:
      return new DateTime(date).subtract(value, unit).toDate();
  }
}
