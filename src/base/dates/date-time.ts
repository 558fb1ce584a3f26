import { isAfterToday, isBeforeToday, isToday, startOfToday, startOfTomorrow } from './current-day';
import { DateFormats } from './date-formats';
import dayjs, { type Dayjs, type ManipulateType, type OpUnitType, type UnitType } from './dayjs';
import { fromWallClock, toWallClock } from './time-zone';

/** What a `DateTime` can be built from; without a value it is the current instant, from null it is invalid. */
export type DateTimeInput = DateTime | Date | Dayjs | string | number | null | undefined;

/** Hours and less are elapsed time, the same in every zone; longer units follow the calendar. */
const ELAPSED_UNIT = /^(h|m|s|ms|(hour|minute|second|millisecond)s?)$/;

/**
 * An instant, shown in the device's time zone or in the one that was set.
 * The operations that change it return the object itself.
 */
export class DateTime {
  private instant: number;
  private zone: string | null = null;

  static new(value?: DateTimeInput): DateTime {
    return new DateTime(value);
  }

  /** The start of the device's current day. */
  static get today(): Date {
    return startOfToday();
  }

  static get tomorrow(): Date {
    return startOfTomorrow();
  }

  constructor(value?: DateTimeInput, format?: string) {
    if (value instanceof DateTime) this.instant = value.instant;
    else if (value instanceof Date) this.instant = value.getTime();
    else this.instant = dayjs(value, format).valueOf();
  }

  get isToday(): boolean {
    return isToday(this.instant);
  }

  get isBeforeToday(): boolean {
    return isBeforeToday(this.instant);
  }

  get isAfterToday(): boolean {
    return isAfterToday(this.instant);
  }

  toDate(): Date {
    return new Date(this.instant);
  }

  /** A copy in the device's zone. */
  clone(): DateTime {
    return new DateTime(this);
  }

  setTimeZone(zone: string): this {
    this.zone = zone;
    return this;
  }

  add(amount: number, unit: ManipulateType): this {
    if (ELAPSED_UNIT.test(unit)) {
      this.instant = dayjs(this.instant).add(amount, unit).valueOf();
      return this;
    }
    return this.change((date) => date.add(amount, unit));
  }

  subtract(amount: number, unit: ManipulateType): this {
    return this.add(-amount, unit);
  }

  set(unit: UnitType, value: number): this {
    return this.change((date) => date.set(unit, value));
  }

  setBlock(pairs: readonly (readonly [unit: UnitType, value: number])[]): this {
    for (const [unit, value] of pairs) this.set(unit, value);
    return this;
  }

  startOf(unit: OpUnitType): this {
    return this.change((date) => date.startOf(unit));
  }

  endOf(unit: OpUnitType): this {
    return this.change((date) => date.endOf(unit));
  }

  /** Returns an empty text for an invalid date. A given zone stays set on this object. */
  toFormat(format: string, zone?: string | null): string {
    if (zone) this.setTimeZone(zone);
    return Number.isNaN(this.instant) ? '' : this.inZone().format(format);
  }

  toDateFormat(zone?: string | null): string {
    return this.toFormat(DateFormats.date, zone);
  }

  toDateTimeFormat(zone?: string | null): string {
    return this.toFormat(DateFormats.dateTime, zone);
  }

  toLocalizedDateFormat(zone?: string | null): string {
    return this.toFormat(DateFormats.localizedDate, zone);
  }

  toLocalizedTimeFormat(zone?: string | null): string {
    return this.toFormat(DateFormats.localizedTime, zone);
  }

  toLocalizedDateTimeFormat(zone?: string | null): string {
    return this.toFormat(DateFormats.localizedDateTime, zone);
  }

  isBefore(other: DateTimeInput): boolean {
    return this.instant < new DateTime(other).instant;
  }

  isSameOrBefore(other: DateTimeInput): boolean {
    return this.instant <= new DateTime(other).instant;
  }

  isSame(other: DateTimeInput): boolean {
    return this.instant === new DateTime(other).instant;
  }

  isAfter(other: DateTimeInput): boolean {
    return this.instant > new DateTime(other).instant;
  }

  isSameOrAfter(other: DateTimeInput): boolean {
    return this.instant >= new DateTime(other).instant;
  }

  isBetween(start: DateTimeInput, end: DateTimeInput): boolean {
    return this.isAfter(start) && this.isBefore(end);
  }

  /** This value minus the other one, in whole units. */
  diff(other: DateTimeInput, unit: OpUnitType): number {
    const subtrahend = new DateTime(other);
    if (ELAPSED_UNIT.test(unit)) return dayjs(this.instant).diff(subtrahend.instant, unit);
    subtrahend.zone = this.zone;
    return this.inZone().diff(subtrahend.inZone(), unit);
  }

  /**
   * The wall-clock time in the zone. For a zone other than the device's, its fields are right but its instant
   * is not.
   */
  private inZone(): Dayjs {
    return this.zone ? dayjs.utc(toWallClock(this.instant, this.zone)) : dayjs(this.instant);
  }

  private change(operation: (date: Dayjs) => Dayjs): this {
    const changed = operation(this.inZone()).valueOf();
    this.instant = this.zone ? fromWallClock(changed, this.zone) : changed;
    return this;
  }
}
