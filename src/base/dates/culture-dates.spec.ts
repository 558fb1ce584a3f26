import { getHourCycle } from './hour-cycle';
import { getWeekDayShortNames } from './week-day-names';

it('names the days of the week from Sunday on, in the language of the culture', () => {
  const names = getWeekDayShortNames('de-DE').map(({ weekDay, weekDayName }) => [
    weekDay,
    weekDayName,
  ]);
  expect(names).toEqual([
    [0, 'So'],
    [1, 'Mo'],
    [2, 'Di'],
    [3, 'Mi'],
    [4, 'Do'],
    [5, 'Fr'],
    [6, 'Sa'],
  ]);
});

it('knows where clocks have twelve hours', () => {
  expect(['en-US', 'en-GB', 'de-DE'].map(getHourCycle)).toEqual(['12h', '24h', '24h']);
});
