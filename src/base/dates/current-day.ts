import { signal } from '@angular/core';

const REFRESH_AFTER = 30 * 60_000;

/** Read by all functions below, so that what a screen computes with them is computed again on a new day. */
const followedDay = signal(0);

let today = 0;
let tomorrow = 0;
let dayAfterTomorrow = 0;
let datesExpirey = 0;

/** Recomputes the stored days after midnight, and now and then for a device that changed its zone. */
function refresh(): void {
  followedDay();
  const now = Date.now();
  if (now >= today && now < datesExpirey) return;
  const day = new Date(now);
  const startOfDay = (offset: number) =>
    new Date(day.getFullYear(), day.getMonth(), day.getDate() + offset).getTime();
  today = startOfDay(0);
  tomorrow = startOfDay(1);
  dayAfterTomorrow = startOfDay(2);
  datesExpirey = Math.min(now + REFRESH_AFTER, tomorrow);
}

/** Tells all screens if a new day has begun since the last call. Only `PassingTime` calls it. */
export function followCurrentDay(): boolean {
  const former = followedDay();
  refresh();
  followedDay.set(today);
  return today !== former;
}

/** The first instant of the device's current day. */
export function startOfToday(): Date {
  refresh();
  return new Date(today);
}

export function startOfTomorrow(): Date {
  refresh();
  return new Date(tomorrow);
}

/** Whether the instant, given as a date or in milliseconds, lies in the device's current day. */
export function isToday(instant: Date | number): boolean {
  refresh();
  return +instant >= today && +instant < tomorrow;
}

export function isTomorrow(instant: Date | number): boolean {
  refresh();
  return +instant >= tomorrow && +instant < dayAfterTomorrow;
}

export function isBeforeToday(instant: Date | number): boolean {
  refresh();
  return +instant < today;
}

export function isAfterToday(instant: Date | number): boolean {
  refresh();
  return +instant >= tomorrow;
}
