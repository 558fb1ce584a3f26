import { readMidnight } from './calendar-day';
import { DateTime, type DateTimeInput } from './date-time';

/** Writes a date as the owner's language does, in the given time zone or the device's. */
export function formatShortDate(date: DateTimeInput, zone?: string | null): string {
  return new DateTime(date).toLocalizedDateFormat(zone);
}

/** Writes the date of what a practice may have stored as a midnight, which in UTC is still the day before in America. */
export function formatDay(text: string | null | undefined, practiceZone?: string | null): string {
  if (!text) return '';
  const day = readMidnight(text, practiceZone);
  return day ? formatShortDate(day) : formatShortDate(text, practiceZone);
}

export function formatShortTime(date: DateTimeInput): string {
  return new DateTime(date).toLocalizedTimeFormat();
}

export function formatInTimeZone(
  date: DateTimeInput,
  zone: string | null | undefined,
  format: string,
): string {
  return new DateTime(date).toFormat(format, zone);
}
