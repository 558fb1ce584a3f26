/**
 * Units of the device's calendar and clock. A function that supports only some documents how it treats the
 * rest.
 */
export type CalendarUnit = 'minute' | 'hour' | 'day' | 'week' | 'month' | 'year';

/** A new date; a day that the target month lacks rolls over. Weeks and years leave the date unchanged. */
export function addToDate(date: Date, unit: CalendarUnit, amount: number): Date {
  const result = new Date(date);
  if (unit === 'minute') result.setMinutes(result.getMinutes() + amount);
  else if (unit === 'hour') result.setHours(result.getHours() + amount);
  else if (unit === 'day') result.setDate(result.getDate() + amount);
  else if (unit === 'month') result.setMonth(result.getMonth() + amount);
  return result;
}

/** Dates that lie `step` days apart, beginning with `start`; each is counted from the start. */
export function consecutiveDays(start: Date, count = 1, step = 1): Date[] {
  return Array.from({ length: Math.max(count, 0) }, (_, index) =>
    addToDate(start, 'day', index * step),
  );
}

/** Midnight of the date for "day", for any other unit that of the first day of its month. */
export function startOfPeriod(unit: CalendarUnit, date: Date): Date {
  return new Date(date.getFullYear(), date.getMonth(), unit === 'day' ? date.getDate() : 1);
}

export function lastDayOfMonth(date: Date): [midnight: Date, dayOfMonth: number] {
  const lastDay = new Date(date.getFullYear(), date.getMonth() + 1, 0);
  return [lastDay, lastDay.getDate()];
}

/** The month counts from 0. */
export function dateParts(date: Date): [year: number, month: number, day: number] {
  return [date.getFullYear(), date.getMonth(), date.getDate()];
}

export function timeParts(date: Date): [hours: number, minutes: number, seconds: number] {
  return [date.getHours(), date.getMinutes(), date.getSeconds()];
}

const COMPARED_PARTS: Partial<Record<CalendarUnit, number>> = {
  month: 2,
  day: 3,
  hour: 4,
  minute: 5,
};

/** Whether both dates lie in the same minute, hour, day or month; any other unit compares the year alone. */
export function isSamePeriod(unit: CalendarUnit, first: Date, second: Date): boolean {
  const others = [...dateParts(second), ...timeParts(second)];
  return [...dateParts(first), ...timeParts(first)]
    .slice(0, COMPARED_PARTS[unit] ?? 1)
    .every((part, index) => part === others[index]);
}

/** Whether the first date lies in an earlier month, for any other unit than "month" in an earlier year. */
export function isBeforePeriod(unit: CalendarUnit, first: Date, second: Date): boolean {
  const years = first.getFullYear() - second.getFullYear();
  return years < 0 || (unit === 'month' && years === 0 && first.getMonth() < second.getMonth());
}
