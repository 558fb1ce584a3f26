/*
 * Checks the generated entries against a fixed clock, comparing only their days, newest first. The
 * cases concentrate on the borders: the start of the stream, the present moment, and 29 February.
 */
import { formatInTimeZone } from '#base/dates/format-date';
import type { ActivityStreamItemViewModel } from '#core/models/activity-stream/activity-stream-view-model';
import { PatientModel } from '#core/models/patients/patient-model';
import { ActivityStreamItemType as Type } from '#core/models/type-identifiers/activity-stream-item-type';
import {
  generateCommonSpecialTimelineEntries,
  generatePatientSpecialTimelineEntries,
  generateUserSpecialTimelineEntries,
} from './special-timeline-entries';

describe('generated timeline entries', () => {
  // A time without a zone is parsed as local time, which matches the local midnights that the
  // generators produce.
  const at = (localTime: string) => new Date(localTime);
  const daysOf = (entries: ActivityStreamItemViewModel[], type: Type) =>
    entries
      .map(({ activityStreamItem }) => activityStreamItem)
      .filter(({ activityStreamItemTypeId }) => activityStreamItemTypeId === type)
      .map(({ createdUtc }) => formatInTimeZone(createdUtc, null, 'YYYY-MM-DD'));

  beforeEach(() => vi.setSystemTime(at('2025-06-01T12:00')));
  afterEach(() => vi.useRealTimers());

  // An occasion counts from its midnight on. A start at 00:00 includes that day, one at 00:01
  // misses it, and one second before midnight this year's day is still to come.
  it.each([
    ['2023-04-10T00:00', '2024-04-10T00:00:01', ['2024-04-10', '2023-04-10']],
    ['2023-04-10T00:01', '2024-04-10T00:00:01', ['2024-04-10']],
    ['2023-04-10T00:00', '2024-04-09T23:59:59', ['2023-04-10']],
  ])('celebrates from %s until %s', (start, now, days) => {
    vi.setSystemTime(at(now));
    const entries = generateCommonSpecialTimelineEntries(at(start));
    expect(daysOf(entries, Type.NationalAnimalDay)).toEqual(days);
  });

  // Easter Sunday is 31 March in 2024 and 20 April in 2025, hence the Fridays two days earlier.
  // New Year 2024 is missing because the stream starts on 2 January, and Christmas 2025 because
  // the clock stands at 1 June.
  it('greets an owner on Good Friday, and on 1 March for a 29 February that is missing', () => {
    const dateOfBirth = at('1988-02-29T00:00').toISOString();
    const entries = generateUserSpecialTimelineEntries(at('2024-01-02T00:00'), { dateOfBirth });
    expect(daysOf(entries, Type.UserBirthDay)).toEqual(['2025-03-01', '2024-02-29']);
    expect(daysOf(entries, Type.Easter)).toEqual(['2025-04-18', '2024-03-29']);
    expect(daysOf(entries, Type.Christmas)).toEqual(['2024-12-24']);
    expect(daysOf(entries, Type.HappyNewYear)).toEqual(['2025-01-01']);
  });

  // The last two columns are the days of birth and of birthdays. A pet born after the stream's
  // start gets no birth entry, and one born on 2024-07-01 has its first birthday only after the
  // fixed present.
  it.each([
    ['2020-02-29', false, ['2020-02-29'], ['2025-02-28', '2024-02-28']],
    ['2020-02-29', true, ['2020-02-29'], []],
    ['2024-03-05', false, [], ['2025-03-05']],
    ['2024-07-01', false, [], []],
  ])('knows birth and birthdays of a pet born on %s, deceased: %s', (born, deceased, ...days) => {
    const animalSpecificData = { dateOfBirth: `${born}T00:00:00.000Z` };
    const pet = new PatientModel({ deceased, animalSpecificData });
    const entries = generatePatientSpecialTimelineEntries(at('2024-01-02T00:00'), pet);
    expect([daysOf(entries, Type.AnimalBirth), daysOf(entries, Type.AnimalBirthDay)]).toEqual(days);
  });
});
