import { groupBy } from '#base/lists';

/** A free appointment. Callers may add fields of their own. */
export interface CalendarTimeSlot {
  readonly slotId: string;
  /** The moment at which it starts; shown on the device's clock. */
  readonly startUtc: Date;
}

export const toDateKey = (date: Date): string =>
  [date.getFullYear(), date.getMonth(), date.getDate()].join(':');

const minuteOfDay = (date: Date): number => date.getHours() * 60 + date.getMinutes();

/** The slots of each day, the earliest first. */
export function slotsByDay(
  slots: readonly CalendarTimeSlot[],
): ReadonlyMap<string, CalendarTimeSlot[]> {
  return groupBy(slots, ({ startUtc }) => toDateKey(startUtc));
}

/**
 * For each day of a week its slots, one below the other, with gaps so that a row holds one time of
 * day. A week without slots has one row of gaps.
 */
export function slotColumns(
  week: readonly Date[],
  slots: ReadonlyMap<string, readonly CalendarTimeSlot[]>,
): (CalendarTimeSlot | null)[][] {
  const ofDays = week.map((day) => slots.get(toDateKey(day)) ?? []);
  const times = new Set(ofDays.flat().map(({ startUtc }) => minuteOfDay(startUtc)));
  const rows = [...times].sort((one, other) => one - other);
  return ofDays.map((ofDay) =>
    rows.length
      ? rows.map((time) => ofDay.find(({ startUtc }) => minuteOfDay(startUtc) === time) ?? null)
      : [null],
  );
}
