import { formatDay } from './format-date';

// Runs in Los Angeles, where it is still New Year's Eve.
it.each([
  ['2027-01-01T00:00:00.000Z', undefined, '01/01/2027'],
  ['2027-01-01T00:00:00.000Z', 'America/New_York', '01/01/2027'],
  ['2026-12-31T23:00:00.000Z', 'Europe/Berlin', '01/01/2027'],
  ['2027-01-01T03:15:00.000Z', undefined, '12/31/2026'],
  [null, undefined, ''],
])('writes the day that a practice has stored as %j in the zone %s as %j', (text, zone, day) => {
  expect(formatDay(text, zone)).toBe(day);
});
