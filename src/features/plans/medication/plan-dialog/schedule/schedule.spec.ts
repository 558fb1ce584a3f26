import { DateTime } from '#base/dates/date-time';
import { MedicationPlansGroup } from '#core/models/plans/medication-plans-group';
import { TimeUnit } from '#core/models/type-identifiers/time-unit';
import { readKnownDoses } from './known-doses';
import { planDoses } from './planned-doses';
import { dosesInPackage, lastDayOf, MAX_DOSES, type ScheduleRule } from './schedule';

const { Day, Week, Month } = TimeUnit;
const day = (text: string) => new Date(`${text}T00:00`);
const rule = (changes: Partial<ScheduleRule>): ScheduleRule => ({
  firstDay: day('2027-01-31'),
  times: [8 * 60],
  interval: { length: 1, unit: Day },
  lastDay: null,
  content: 4,
  amount: 1,
  ...changes,
});
const START = day('2027-01-01');
const NOTHING_KNOWN = readKnownDoses(new MedicationPlansGroup(), START);
const doses = (changes: Partial<ScheduleRule>, format = 'MM-DD') =>
  planDoses(rule(changes), NOTHING_KNOWN)
    .sent.map((date) => new DateTime(date).toFormat(format))
    .join(', ');

describe('medication schedule', () => {
  it.each([
    [10, 3, 3],
    [2.5, 1, 2],
    [1.2, 0.4, 3],
    [0.3, 0.1, 3],
  ])('gets from a package of %d at %d each %d doses', (content, amount, count) => {
    expect(dosesInPackage(content, amount)).toBe(count);
  });

  it.each([
    ['2 days', 2, Day, '01-31, 02-02, 02-04, 02-06'],
    ['1.5 days', 1.5, Day, '01-31, 02-02, 02-03, 02-05'],
    ['0.3 days', 0.3, Day, '01-31, 02-01, 02-02, 02-03'],
    ['half week', 0.5, Week, '01-31, 02-04, 02-07, 02-11'],
    ['month', 1, Month, '01-31, 02-28, 03-31, 04-30'],
    ['1.5 months', 1.5, Month, '01-31, 03-31, 04-30, 06-30'],
    ['half month', 0.5, Month, '01-31, 02-28, 03-31, 04-30'],
  ])('gives a dose every %s, up to and including the last day', (_, length, unit, expected) => {
    const interval = { length, unit };
    const lastDay = day(`2027-${expected.slice(-5)}`);
    const dayBefore = new DateTime(lastDay).subtract(1, 'day').toDate();
    expect(doses({ interval })).toBe(expected);
    expect(doses({ interval, lastDay })).toBe(expected);
    expect(doses({ interval, lastDay: dayBefore })).toBe(expected.slice(0, -7));
  });

  it('is ascending whatever the order of the times, and ends with the package', () => {
    expect(doses({ times: [20 * 60, 8 * 60], content: 3 }, 'DD HH:mm')).toBe(
      '31 08:00, 31 20:00, 01 08:00',
    );
  });

  it('keeps the times when the clocks go forward, and gives no dose twice', () => {
    const aroundTheChange = {
      firstDay: day('2027-03-13'),
      times: [150, 210],
      content: 5,
    };
    expect(doses(aroundTheChange, 'DD HH:mm')).toBe(
      '13 02:30, 13 03:30, 14 03:30, 15 02:30, 15 03:30',
    );
  });

  it.each<
    [firstDay: string, length: number, unit: TimeUnit, expected: string, repeated?: TimeUnit]
  >([
    ['02-01', 7, Day, '02-07'],
    ['02-01', 1, Week, '02-07'],
    ['02-01', 1, Month, '02-28'],
    ['02-01', 2.5, Day, '02-03'],
    ['02-01', 0.3, Day, '02-01'],
    ['03-30', 1, Month, '04-29'],
    ['03-31', 1, Month, '04-30'],
    ['01-31', 1, Month, '02-28'],
    ['01-31', 2, Month, '03-30'],
    ['01-31', 3, Month, '04-30'],
    ['01-31', 3, Month, '04-29', Month],
  ])('finds the last day from %s for %d %s', (firstDay, length, unit, expected, repeated = Day) => {
    expect(lastDayOf(day(`2027-${firstDay}`), { length, unit }, repeated)).toEqual(
      day(`2027-${expected}`),
    );
  });

  it.each([{ content: 15, amount: 0.001 }, { lastDay: day('2427-01-30') }])(
    'does not go on for ever with %o',
    (end) => {
      expect(planDoses(rule(end), NOTHING_KNOWN).sent).toHaveLength(MAX_DOSES + 1);
    },
  );
});
