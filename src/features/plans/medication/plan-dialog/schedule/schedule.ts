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
  readonly end: { readonly doses: number } | { readonly lastDay: Date };
}

export interface Schedule {
  readonly count: number;
  /** Ascending and distinct. Not built when `count` is above `MAX_DOSES`. */
  readonly dates: readonly Date[];
}

/** How many whole doses a package gives. Amounts have up to three decimals; in floating point 1.2 / 0.4 is below 3. */
export function dosesInPackage(content: number, amountPerDose: number): number {
  return Math.floor(Math.round(content * 1000) / Math.round(amountPerDose * 1000));
}

/** The given day at a time of day on the device's clock. */
export function atTime(day: Date, minutes: number): Date {
  return new Date(day.getFullYear(), day.getMonth(), day.getDate(), 0, minutes);
}

/** The start of the day that lies a period later, rounded to whole days or months, halves up. */
export function dayAfter(day: Date, period: Period): Date {
  return addSteps(day, stepsIn(period), period.unit);
}

export function daysBetween(first: Date, last: Date): number {
  return Math.round((atTime(last, 0).getTime() - atTime(first, 0).getTime()) / DAY_MS);
}

export function computeSchedule({ firstDay, times, interval, end }: ScheduleRule): Schedule {
  // An interval below one day or month rounds to every day or month, and no day may come twice.
  const step = Math.max(stepsIn(interval), 1);
  const days = 'lastDay' in end ? countDays(firstDay, end.lastDay, step, interval.unit) : Infinity;
  const count = 'doses' in end ? end.doses : days * new Set(times).size;
  if (count > MAX_DOSES) return { count, dates: [] };

  // A set, because on the day that the clocks go forward two times of day can be the same instant.
  const instants = new Set<number>();
  for (let index = 0; index < days && instants.size < count; index++) {
    // Counted from the first day, so that roundings and short months do not add up.
    const day = addSteps(firstDay, index * step, interval.unit);
    for (const time of times) instants.add(atTime(day, time).getTime());
  }
  const dates = [...instants]
    .sort((a, b) => a - b)
    .slice(0, count)
    .map((instant) => new Date(instant));
  return { count: dates.length, dates };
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

/** How many multiples of the step, zero included, round to a day that is not after the last one. */
function countDays(first: Date, last: Date, step: number, unit: TimeUnit): number {
  const span = unit === TimeUnit.Month ? monthsBetween(first, last) : daysBetween(first, last);
  return Math.max(Math.ceil((span + 0.5 - EPSILON) / step), 1);
}

function monthsBetween(first: Date, last: Date): number {
  const months =
    (last.getFullYear() - first.getFullYear()) * 12 + last.getMonth() - first.getMonth();
  return addSteps(first, months, TimeUnit.Month) > last ? months - 1 : months;
}
