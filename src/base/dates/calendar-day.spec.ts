import { travelTo } from '#app/testing/travel-to';
import { fromStoredDay, readMidnight, toStoredDay } from './calendar-day';

const HOME = 'Europe/Berlin';
const readIn = async (zone: string, text: string) => {
  await travelTo(zone);
  const day = fromStoredDay(text);
  return [day.getMonth() + 1, day.getDate(), day.getHours()];
};

it.each([HOME, 'Europe/London', 'Asia/Tokyo', 'America/Los_Angeles'])(
  'reads a day that was stored in Berlin as the same one in %s',
  async (zone) => {
    await travelTo(HOME);
    const stored = toStoredDay(new Date('2027-03-28T00:00'));
    expect(await readIn(zone, stored)).toEqual([3, 28, 0]);
  },
);

it('reads the day of a practice’s entry that has a time', async () => {
  expect(await readIn(HOME, '2027-07-09T21:30:00.000Z')).toEqual([7, 9, 0]);
});

it.each([HOME, 'Europe/London', 'Europe/Helsinki'])(
  'reads a midnight, as days used to be stored in Berlin, in %s',
  async (zone) => {
    await travelTo(HOME);
    const midnight = '2027-07-10T00:00';
    expect(await readIn(zone, midnight)).toEqual([7, 10, 0]);
  },
);

describe.each(['Europe/London', 'Asia/Tokyo', 'America/Los_Angeles'])(
  'a moment that a practice has stored, in %s',
  (deviceZone) => {
    beforeEach(() => travelTo(deviceZone));

    it.each([
      ['in UTC', '2027-07-10T00:00:00.000Z', 'America/New_York'],
      ['in Berlin', '2027-07-09T22:00:00Z', 'Europe/Berlin'],
      ['in New York', '2027-07-10T04:00:00.000Z', 'America/New_York'],
      ['on the device', '2027-07-10T00:00', ''],
    ])('is the noon of its day if it is a midnight %s', (_name, text, practiceZone) => {
      expect(readMidnight(text, practiceZone)).toEqual(new Date('2027-07-10T12:00'));
    });

    it.each([
      '2027-07-09T23:00:00.000Z',
      '2027-07-10T00:00:01.000Z',
      '2027-07-10T08:30:00.000Z',
      '',
    ])('has a time if it is %j', (text) => expect(readMidnight(text, 'Europe/Berlin')).toBeNull());
  },
);
