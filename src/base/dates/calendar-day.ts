import { isSamePeriod } from './calendar';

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
