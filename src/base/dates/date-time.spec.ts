import { DateTime } from './date-time';

describe('DateTime', () => {
  afterEach(() => vi.useRealTimers());

  const at = (day: number, hours = 0, minutes = 0, seconds = 0) =>
    new Date(2025, 2, day, hours, minutes, seconds);

  it.each([
    ['the last instant of yesterday', new Date(+at(10) - 1), { isBeforeToday: true }],
    ['the start of today', at(10), { isToday: true }],
    ['the last instant of today', new Date(+at(11) - 1), { isToday: true }],
    ['the start of tomorrow', at(11), { isAfterToday: true }],
    ['no date', null, {}],
  ])('places %s', (_, value, expected) => {
    vi.useFakeTimers({ now: at(10, 12) });
    const { isBeforeToday, isToday, isAfterToday } = new DateTime(value);
    expect({ isBeforeToday, isToday, isAfterToday }).toEqual({
      isBeforeToday: false,
      isToday: false,
      isAfterToday: false,
      ...expected,
    });
  });

  it('never judges by yesterday once midnight has passed', () => {
    vi.useFakeTimers({ now: at(10, 23, 59, 59) });
    const appointment = new DateTime(at(11, 8));
    expect(appointment.isToday).toBe(false);
    vi.setSystemTime(at(11));
    expect(appointment.isToday).toBe(true);
    expect(DateTime.tomorrow).toEqual(at(12));
  });

  it('reads a time of day as one of today', () => {
    vi.useFakeTimers({ now: at(10, 20) });
    expect(new DateTime('14:30', 'HH:mm').toDate()).toEqual(at(10, 14, 30));
  });

  it.each([
    ['summer', '2025-07-01T12:00:00Z', 'America/New_York', '01.07.2025 • 08:00'],
    ['winter', '2025-01-01T04:30:00Z', 'America/New_York', '31.12.2024 • 23:30'],
    ['half an hour', '2025-01-01T04:30:00Z', 'Asia/Kolkata', '01.01.2025 • 10:00'],
    ['an hour that clocks elsewhere skip', '2025-03-30T02:30:00Z', 'UTC', '30.03.2025 • 02:30'],
    [
      'an hour that clocks elsewhere skip',
      '2025-03-09T01:30:00Z',
      'Europe/Berlin',
      '09.03.2025 • 02:30',
    ],
  ])('shows the time of a zone: %s', (_, instant, zone, expected) => {
    expect(new DateTime(instant).toDateTimeFormat(zone)).toBe(expected);
  });

  it('has no text for a missing date', () => {
    expect(new DateTime(null).toLocalizedDateFormat('Europe/Berlin')).toBe('');
  });

  it('keeps a zone for later texts, but not for copies', () => {
    const instant = new Date(2025, 0, 1, 12);
    const date = new DateTime(instant);
    const inTokyo = date.toFormat('HH:mm', 'Asia/Tokyo');
    expect(date.toFormat('HH:mm')).toBe(inTokyo);
    expect(date.clone().toFormat('HH:mm')).toBe('12:00');
  });

  it.each([
    // Berlin's clocks went forward at 01:00 UTC on 30 March 2025 and back at 01:00 UTC on 26 October.
    ['a day keeps the time of day', '2025-03-29T08:00:00Z', 1, 'day', '2025-03-30T07:00:00Z'],
    ['24 hours are 24 hours', '2025-03-29T08:00:00Z', 24, 'hours', '2025-03-30T08:00:00Z'],
    ['a skipped time moves on', '2025-03-29T01:30:00Z', 1, 'day', '2025-03-30T01:30:00Z'],
    ['a day back over winter time', '2025-10-26T08:00:00Z', -1, 'day', '2025-10-25T07:00:00Z'],
    ['a month may be shorter', '2025-01-31T08:00:00Z', 1, 'month', '2025-02-28T08:00:00Z'],
  ] as const)('adds in the zone that is set: %s', (_, start, amount, unit, expected) => {
    const date = new DateTime(start).setTimeZone('Europe/Berlin').add(amount, unit);
    expect(date.toDate()).toEqual(new Date(expected));
  });

  it('finds the start and end of a day in the zone that is set', () => {
    const date = new DateTime('2025-03-30T12:00:00Z').setTimeZone('Europe/Berlin');
    expect(date.startOf('day').toDate()).toEqual(new Date('2025-03-29T23:00:00Z'));
    expect(date.endOf('day').toDate()).toEqual(new Date('2025-03-30T21:59:59.999Z'));
  });

  it('compares to the millisecond, with open ends', () => {
    const [start, end] = [at(10), at(11)];
    expect(new DateTime(start).isBetween(start, end)).toBe(false);
    expect(new DateTime(+start + 1).isBetween(start, end)).toBe(true);
    expect(new DateTime(end).isBetween(start, end)).toBe(false);
  });

  it('counts whole units between dates', () => {
    expect(new DateTime(at(12, 8)).diff(at(10, 9), 'day')).toBe(1);
    expect(new DateTime(at(10, 9)).diff(at(12, 8), 'day')).toBe(-1);
    expect(new DateTime(at(10, 9)).diff(at(10, 8), 'minute')).toBe(60);
  });
});
