import { DateTime, type DateTimeInput } from './date-time';

export function formatShortDate(date: DateTimeInput): string {
  return new DateTime(date).toLocalizedDateFormat();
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
