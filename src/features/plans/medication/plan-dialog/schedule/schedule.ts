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

/** What it held when the schedule began, and how much of it each dose takes. */
export interface Package {
  readonly content: number;
  readonly amount: number;
}

export interface ScheduleRule {
  readonly firstDay: Date;
  /** Minutes after midnight on the device's clock, in any order; at least one. */
  readonly times: readonly number[];
  readonly interval: Period;
  readonly end: Package | { readonly lastDay: Date };
}

/** How many whole doses a package gives. Amounts have up to three decimals; in floating point 1.2 / 0.4 is below 3. */
export function dosesInPackage({ content, amount }: Package): number {
  return Math.floor(Math.round(content * 1000) / Math.round(amount * 1000));
}

/** The given day at a time of day on the device's clock. */
export function atTime(day: Date, minutes: number): Date {
  return new Date(day.getFullYear(), day.getMonth(), day.getDate(), 0, minutes);
}

export const startOfDay = (date: Date): number => atTime(date, 0).getTime();

export function isDayOfClockChange(startOfTheDay: number): boolean {
  return startOfDay(new Date(startOfTheDay + 1.5 * DAY_MS)) - startOfTheDay !== DAY_MS;
}

/** The start of the day that lies a period later, rounded to whole days or months, halves up. */
export function dayAfter(day: Date, period: Period): Date {
  return addSteps(day, stepsIn(period), period.unit);
}

export function daysBetween(first: Date, last: Date): number {
  return Math.round((startOfDay(last) - startOfDay(first)) / DAY_MS);
}

/** The doses of one day, ascending. On a day that the clocks go forward two times can be the same instant. */
export function dosesOn(day: Date, times: readonly number[]): Date[] {
  const instants = new Set(times.map((time) => atTime(day, time).getTime()));
  return [...instants].sort((a, b) => a - b).map((instant) => new Date(instant));
}

/** The days that have doses, ascending. Without a last day they go on for ever. */
export function* daysOf({ firstDay, interval, end }: ScheduleRule): Generator<Date, void> {
  const step = stepOf(interval);
  const count = 'lastDay' in end ? countDays(firstDay, end.lastDay, step, interval.unit) : Infinity;
  for (let index = 0; index < count; index++) {
    // Counted from the first day, so that roundings and short months do not add up.
    yield addSteps(firstDay, index * step, interval.unit);
  }
}

/** How many doses a schedule has in all. */
export function countDoses({ firstDay, times, interval, end }: ScheduleRule): number {
  if ('content' in end) return dosesInPackage(end);
  const days = countDays(firstDay, end.lastDay, stepOf(interval), interval.unit);
  return days * new Set(times).size;
}

/** An interval below one day or month rounds to every day or month, and no day may come twice. */
const stepOf = (interval: Period) => Math.max(stepsIn(interval), 1);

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
