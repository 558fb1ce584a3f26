import { UtcDateConverter } from '#base/dates/utc-date-converter';

/** A birth date as the backend takes it: UTC midnight of the local calendar day. */
export function toBirthDateText(date: Date | null): string | null {
  return UtcDateConverter.convertBirthDate2UTC(date)?.toISOString() ?? null;
}
