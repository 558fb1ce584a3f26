import { isSamePeriod } from './calendar';
import { DateTime } from './date-time';

/**
 * A day without a time, as the backend stores it: its noon, which is the same day on a device that has
 * travelled. Birth dates are stored otherwise, as the midnight in UTC. What is stored for the same day already
 * stays, since a practice may have entered a time.
 */
export function toStoredDay(day: Date, stored?: string | null): string {
  if (stored && isSamePeriod('day', fromStoredDay(stored), day)) return stored;
  return new Date(day.getFullYear(), day.getMonth(), day.getDate(), 12).toISOString();
}

/** The start of a stored day on the device's clock. */
export function fromStoredDay(text: string): Date {
  const date = new Date(text);
  // Days used to be stored as their midnight, which is 23:00 on the day before for a device one zone to the west.
  const isEve = date.getHours() === 23 && !date.getMinutes();
  return new Date(date.getFullYear(), date.getMonth(), date.getDate() + Number(isEve));
}

/**
 * The noon of a day that a practice has stored as its midnight, in UTC or in the practice's zone (by default the
 * device's). Null for any other moment, since that has a time.
 */
export function readMidnight(text: string, practiceZone?: string | null): Date | null {
  for (const zone of ['UTC', practiceZone]) {
    const [day, time] = new DateTime(text).toFormat('YYYY-MM-DD HH:mm:ss.SSS', zone).split(' ');
    if (time === '00:00:00.000') return new Date(`${day}T12:00`);
  }
  return null;
}
