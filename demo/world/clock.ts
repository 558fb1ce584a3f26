export const MINUTE = 60 * 1000;
export const HOUR = 60 * MINUTE;
export const DAY = 24 * HOUR;

/** An instant in the form in which the backend sends it. */
export const instant = (time: number): string => new Date(time).toISOString();

export const daysFromNow = (days: number): string => instant(Date.now() + days * DAY);

/** A birth date: the UTC midnight of the calendar day. */
export const birthday = (year: number, month: number, day: number): string =>
  instant(Date.UTC(year, month - 1, day));

/** A time of day on the clock of this machine, which is that of the owner in front of it. */
export function atTime(days: number, hours: number, minutes = 0): string {
  const date = new Date();
  date.setDate(date.getDate() + days);
  date.setHours(hours, minutes, 0, 0);
  return date.toISOString();
}

/** A time on the clock of a practice, written as if it were UTC. */
export function practiceClock(days: number, hours: number, minutes = 0): string {
  const now = new Date();
  const day = now.getDate() + days;
  return instant(Date.UTC(now.getFullYear(), now.getMonth(), day, hours, minutes));
}
