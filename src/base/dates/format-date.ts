import { DateTime, type DateTimeInput } from './date-time';

/** Writes a date as the owner's language does, in the given time zone or the device's. */
export function formatShortDate(date: DateTimeInput, zone?: string | null): string {
  return new DateTime(date).toLocalizedDateFormat(zone);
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
