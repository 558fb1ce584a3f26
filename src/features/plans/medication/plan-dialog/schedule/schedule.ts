import { DAY_MS } from '#base/dates/durations';
import { TimeUnit } from '#core/models/type-identifiers/time-unit';

export const MAX_DOSES = 5000;

/** Keeps a product such as 45 × 0.7, which floating point puts just below 31.5, from rounding down. */
const EPSILON = 1e-9;

/** A number of days, weeks or months. It may be a fraction. */
export interface Period {
  readonly length: number;
  readonly unit: TimeUnit;
}

export interface ScheduleRule {
  readonly firstDay: Date;
  /** Minutes after midnight on the device's clock, in any order; at least one. */
  readonly times: readonly number[];
  readonly interval: Period;
  /** Without a last day, the schedule ends with the package. */
  readonly lastDay: Date | null;
  /** Whether the last day ends a period, such as 7 days. The day after it takes what the first day has missed. */
  readonly isPeriod?: boolean;
  /** What the package held on the first day. */
  readonly content: number;
  /** How much of it each dose takes. */
  readonly amount: number;
}

/** How many whole doses a package gives. Amounts have up to three decimals; in floating point 1.2 / 0.4 is below 3. */
export function dosesInPackage(content: number, amount: number): number {
  return Math.floor(Math.round(content * 1000) / Math.round(amount * 1000));
}

/** At the second change of the time zone, Chromium keeps the hours of the dates that it has read before. */
export const refreshed = (date: Date): Date => new Date(date.getTime());

/** The given day at a time of day on the device's clock. */
export function atTime(date: Date, minutes: number): Date {
  const day = refreshed(date);
  return new Date(day.getFullYear(), day.getMonth(), day.getDate(), 0, minutes);
}

export const startOfDay = (date: Date): number => atTime(date, 0).getTime();

export function isDayOfClockChange(startOfTheDay: number): boolean {
  const [before, after] = [new Date(startOfTheDay), new Date(startOfTheDay + DAY_MS)];
  return before.getTimezoneOffset() !== after.getTimezoneOffset();
}

/** The last day of a period, which is rounded to whole days or months, halves up, and has at least one day. */
export function lastDayOf(firstDay: Date, period: Period, interval: TimeUnit | null): Date {
  const dayAfter = addSteps(firstDay, stepsIn(period), period.unit);
  // A month from the 31st ends with the next month, if that is shorter. Monthly doses have had their number by then.
  const isCut =
    period.unit === TimeUnit.Month &&
    interval !== TimeUnit.Month &&
    dayAfter.getDate() < firstDay.getDate();
  return addSteps(dayAfter, dayAfter > firstDay && !isCut ? -1 : 0, TimeUnit.Day);
}

/** The doses of one day, ascending. On a day that the clocks go forward two times can be the same instant. */
export function dosesOn(day: Date, times: readonly number[]): Date[] {
  const instants = new Set(times.map((time) => atTime(day, time).getTime()));
  return [...instants].sort((a, b) => a - b).map((instant) => new Date(instant));
}

/** The days that have doses, ascending. Without a last day they go on for ever. */
export function* daysOf(rule: ScheduleRule, from = rule.firstDay): Generator<Date, void> {
  const { firstDay, interval, lastDay, isPeriod } = rule;
  const end = lastDay && isPeriod ? addSteps(lastDay, 1, TimeUnit.Day) : lastDay;
  // An interval below one day or month rounds to every day or month, and no day may come twice.
  const step = Math.max(stepsIn(interval), 1);
  for (let index = 0; ; index++) {
    // Counted from the first day, so that roundings and short months do not add up.
    const day = addSteps(firstDay, index * step, interval.unit);
    if (end && day > end) return;
    if (day >= from) yield day;
  }
}

/** A step is a month for months, and a day for days and weeks. */
function stepsIn({ length, unit }: Period): number {
  return unit === TimeUnit.Week ? length * 7 : length;
}

function addSteps(day: Date, steps: number, unit: TimeUnit): Date {
  const whole = Math.round(steps + EPSILON);
  const [year, month, date] = [day.getFullYear(), day.getMonth(), day.getDate()];
  if (unit !== TimeUnit.Month) return new Date(year, month, date + whole);
  const daysInMonth = new Date(year, month + whole + 1, 0).getDate();
  return new Date(year, month + whole, Math.min(date, daysInMonth));
}
