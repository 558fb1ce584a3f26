import { travelTo } from '#app/testing/travel-to';
import { fromStoredDay, toStoredDay } from './calendar-day';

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
    const midnight = new Date('2027-07-10T00:00').toISOString();
    expect(await readIn(zone, midnight)).toEqual([7, 10, 0]);
  },
);
