import {
  addToDate,
  consecutiveDays,
  isBeforePeriod,
  isSamePeriod,
  lastDayOfMonth,
} from './calendar';

const date = (month: number, day: number, hours = 0, minutes = 0) =>
  new Date(2025, month - 1, day, hours, minutes);

describe('calendar', () => {
  it('rolls a missing day over into the next month', () => {
    expect(addToDate(date(1, 31), 'month', 1)).toEqual(date(3, 3));
    expect(addToDate(date(1, 31), 'week', 1)).toEqual(date(1, 31));
  });

  it('steps whole calendar days, over the change to summer time too', () => {
    const days = consecutiveDays(date(3, 26, 8), 3, 7);
    expect(days).toEqual([date(3, 26, 8), date(4, 2, 8), date(4, 9, 8)]);
    expect(consecutiveDays(date(3, 1), 2, -1)).toEqual([date(3, 1), date(2, 28)]);
    expect(consecutiveDays(date(3, 1), 0)).toEqual([]);
  });

  it.each([
    ['hour', date(3, 1, 10, 15), date(3, 2, 10, 15), false],
    ['hour', date(3, 1, 10, 15), date(3, 1, 10, 45), true],
    ['minute', date(3, 1, 10, 15), date(3, 1, 11, 15), false],
    ['day', date(3, 1), date(4, 1), false],
    ['month', date(3, 1), date(3, 31), true],
    ['year', date(1, 1), date(12, 31), true],
  ] as const)('tells whether two dates lie in the same %s', (unit, first, second, expected) => {
    expect(isSamePeriod(unit, first, second)).toBe(expected);
  });

  it('compares months within a year and years for anything else', () => {
    expect(isBeforePeriod('month', date(2, 28), date(3, 1))).toBe(true);
    expect(isBeforePeriod('month', date(3, 1), date(3, 31))).toBe(false);
    expect(isBeforePeriod('day', date(2, 28), date(3, 1))).toBe(false);
  });

  it('knows the last day of a month', () => {
    expect(lastDayOfMonth(new Date(2024, 1, 10, 12))).toEqual([new Date(2024, 1, 29), 29]);
  });
});
