import { DAY_MS } from './durations';

export interface WeekDayName {
  /** 0 is Sunday, 6 is Saturday. */
  readonly weekDay: number;
  readonly weekDayName: string;
}

const A_SUNDAY = Date.UTC(2023, 0, 1);

/** The seven short names, Sunday first. */
export function getWeekDayShortNames(culture: string): WeekDayName[] {
  const { format } = new Intl.DateTimeFormat(culture, { weekday: 'short', timeZone: 'UTC' });
  return Array.from({ length: 7 }, (_, weekDay) => ({
    weekDay,
    weekDayName: format(A_SUNDAY + weekDay * DAY_MS),
  }));
}
