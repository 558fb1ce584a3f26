import { computed, signal } from '@angular/core';
import { FormControl, type ValidationErrors } from '@angular/forms';
import { parseTimeOfDay } from '#base/dates/parse-time-of-day';
import { sortBy } from '#base/lists';
import { notNull } from '#base/presence';
import { atTime, refreshed } from '../schedule/schedule';

const HOUR = 60;
const DAY = 24 * HOUR;
const FIRST_TIME = 8 * HOUR;

interface ReminderItem {
  readonly field: FormControl<string | null>;
  /** After midnight. An added time can lie on the next day, which keeps it at the end of the list. */
  readonly minutes: number | null;
}

const timeOfDay = ({ minutes }: ReminderItem) => (minutes === null ? null : minutes % DAY);
/** The time of day in minutes after midnight. */
export function minutesOf(date: Date): number {
  const time = refreshed(date);
  return time.getHours() * HOUR + time.getMinutes();
}

function toText(minutes: number): string {
  const parts = [Math.floor((minutes % DAY) / HOUR), minutes % HOUR];
  return parts.map((part) => String(part).padStart(2, '0')).join(':');
}

/** The distinct times of day of a plan's doses, in minutes after midnight. */
export function normalizeTimesOfDay(dates: readonly Date[]): number[] {
  const all = new Set(dates.map(minutesOf));
  // A dose at a time that the clocks skip is an hour late on that one day. It is no time of its own.
  const wasShifted = (date: Date, planned = minutesOf(date) - HOUR) =>
    all.has(planned) && atTime(date, planned).getTime() === date.getTime();
  return [...new Set(dates.filter((date) => !wasShifted(date)).map(minutesOf))];
}

/** The times of day of a reminder plan. Adding and removing sort them; an edit leaves each in its place. */
export class ReminderTimes {
  private readonly list = signal<readonly ReminderItem[]>([]);

  readonly items = this.list.asReadonly();
  /** Minutes after midnight, without the empty fields. */
  readonly times = computed(() => this.list().map(timeOfDay).filter(notNull));
  readonly isValid = computed(() => this.list().every((item) => !this.findError(item)));

  /** Starts over with these times, in minutes after midnight, or else with one in the morning. */
  reset(times: readonly number[] = []): void {
    const items = times.length ? times : [FIRST_TIME];
    this.setSorted(items.map((time) => this.createItem(time)));
  }

  resetToEmptyFields(count: number): void {
    this.setSorted(Array.from({ length: count }, () => this.createItem(null)));
  }

  addReminder(): void {
    const last = this.list().at(-1)?.minutes ?? null;
    const item = this.createItem(last === null ? FIRST_TIME : last + HOUR);
    // The time may be in the list already, which must show although the owner has not been in the field.
    item.field.markAsTouched();
    this.setSorted([...this.list(), item]);
  }

  removeReminder(position: number): void {
    this.setSorted(this.list().toSpliced(position, 1));
  }

  private createItem(minutes: number | null): ReminderItem {
    const field = new FormControl(minutes === null ? null : toText(minutes));
    field.valueChanges.subscribe((text) => {
      const edited = { field, minutes: text ? parseTimeOfDay(text) : null };
      this.set(this.list().map((item) => (item.field === field ? edited : item)));
    });
    return { field, minutes };
  }

  private setSorted(items: readonly ReminderItem[]): void {
    this.set(sortBy(items, ({ minutes }) => minutes ?? Number.MAX_VALUE));
  }

  private set(items: readonly ReminderItem[]): void {
    this.list.set(items);
    for (const item of items) {
      // As a validator too, because binding a field to the page validates it again.
      item.field.setValidators(() => this.findError(item));
      item.field.setErrors(this.findError(item));
    }
  }

  private findError(item: ReminderItem): ValidationErrors | null {
    const time = timeOfDay(item);
    if (time === null) {
      return {
        inValidValue: {
          resourceKey: 'kalmio.ui.medication.medication-reminder-time-list.error.invalid-value',
        },
      };
    }
    return this.times().indexOf(time) === this.times().lastIndexOf(time)
      ? null
      : {
          isNotUnique: {
            resourceKey: 'kalmio.ui.medication.medication-reminder-time-list.error.is-not-unique',
          },
        };
  }
}
