import { isOpenNow } from './opening-hours';

describe('isOpenNow', () => {
  afterEach(() => vi.useRealTimers());

  // Monday, 10 March 2025, 08:00 in Tokyo, which is still Sunday in New York.
  const MONDAY_IN_TOKYO = '2025-03-09T23:00:00Z';
  const period = (day: number, start: string, end: string) => ({
    day,
    startLocal: `${start}:00`,
    endLocal: `${end}:00`,
  });
  const MONDAY_MORNING = period(1, '08:00', '12:00');
  const SUNDAY_EVENING = period(0, '18:00', '20:00');

  it.each([
    ['at the minute of opening', 0, 'Asia/Tokyo', [MONDAY_MORNING], false],
    ['a second later', 1, 'Asia/Tokyo', [MONDAY_MORNING], true],
    ['at closing time', 4 * 3600, 'Asia/Tokyo', [MONDAY_MORNING], false],
    ['where it is another day', 1, 'America/New_York', [MONDAY_MORNING], false],
    ['by the hours of that day', 1, 'America/New_York', [MONDAY_MORNING, SUNDAY_EVENING], true],
    ['without hours', 1, 'Asia/Tokyo', [], false],
    ['round the clock', 1, 'Asia/Tokyo', [period(1, '00:00', '00:00')], true],
    ['until midnight', 15 * 3600, 'Asia/Tokyo', [period(1, '18:00', '00:00')], true],
    ['after midnight', 17 * 3600, 'Asia/Tokyo', [period(1, '18:00', '02:00')], true],
    ['after a night that ended', 19 * 3600, 'Asia/Tokyo', [period(1, '18:00', '02:00')], false],
    ['before the night begins', 1, 'Asia/Tokyo', [period(1, '18:00', '02:00')], false],
    ['from Saturday to Sunday', 1, 'America/New_York', [period(6, '20:00', '19:30')], true],
  ])('asks the practice’s own clock: %s', (_, seconds, zone, hours, expected) => {
    vi.useFakeTimers({ now: Date.parse(MONDAY_IN_TOKYO) + seconds * 1000 });
    expect(isOpenNow(hours, zone)).toBe(expected);
  });

  it('asks the device’s clock without a zone', () => {
    vi.useFakeTimers({ now: new Date(2025, 2, 10, 9) });
    expect(isOpenNow([MONDAY_MORNING])).toBe(true);
  });
});
