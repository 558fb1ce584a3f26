import dayjs from '#base/dates/dayjs';

/** The weekdays, numbered as `Date.getDay` does. */
export const WeekDay = {
  Sunday: 0,
  Monday: 1,
  Tuesday: 2,
  Wednesday: 3,
  Thursday: 4,
  Friday: 5,
  Saturday: 6,
} as const;
export type WeekDay = keyof typeof WeekDay;

const DAYS = [0, 1, 2, 3, 4, 5, 6];

/** The weeks that a month touches, each as seven days, the given day of the week first. */
export function calendarWeeks(month: Date, firstDay: WeekDay): Date[][] {
  const start = dayjs(month).startOf('month');
  const before = (start.day() - WeekDay[firstDay] + 7) % 7;
  const count = Math.ceil((before + start.daysInMonth()) / 7);
  return Array.from({ length: count }, (_, week) =>
    DAYS.map((day) => start.add(week * 7 + day - before, 'day').toDate()),
  );
}
