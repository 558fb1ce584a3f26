import { DAY_MS, MINUTE_MS } from './durations';
import { parseTimeOfDay } from './parse-time-of-day';
import { toWallClock } from './time-zone';
import { UtcDateConverter } from './utc-date-converter';

export interface BusinessHours {
  /** 0 is Sunday, 6 is Saturday. */
  readonly day: number;
  /** Times of day at the practice, as "HH:mm:ss". */
  readonly startLocal: string;
  readonly endLocal: string;
}

/** Whether a practice is open at this moment, by the clock and calendar of its own time zone. */
export function isOpenNow(businessHours: readonly BusinessHours[], zone?: string | null): boolean {
  const now = Date.now();
  const clock = zone
    ? toWallClock(now, zone)
    : Number(UtcDateConverter.convertLocalDate2UTC(new Date(now)));
  const weekDay = new Date(clock).getUTCDay();
  return businessHours.some(({ day, startLocal, endLocal }) => {
    const [start, end] = [parseTimeOfDay(startLocal), parseTimeOfDay(endLocal)];
    const daysSinceStart = (weekDay - day + 7) % 7;
    const minutes = (daysSinceStart * DAY_MS + (clock % DAY_MS)) / MINUTE_MS;
    // An end at midnight, or earlier than the start, is on the next day.
    return minutes > start && minutes < (end > start ? end : end + DAY_MS / MINUTE_MS);
  });
}
