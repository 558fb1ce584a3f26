/*
 * Generates the timeline entries that do not come from the backend: yearly occasions, birthdays
 * and births. Each occasion is a function from a year to a day, which `yearlyEntries` tries for
 * the years between the start of the stream and now. The results are ordinary view models, so the
 * loader can sort them among the backend's entries by `createdUtc`.
 */
import { gregorianEaster } from 'date-easter';
import type { UserDto } from '#api/user';
import { DateTime } from '#base/dates/date-time';
import { ActivityStreamItemViewModel } from '#core/models/activity-stream/activity-stream-view-model';
import type { PatientModel } from '#core/models/patients/patient-model';
import { ActivityStreamItemType as Type } from '#core/models/type-identifiers/activity-stream-item-type';

/** The local midnight on which an occasion falls in a year. */
type DayInYear = (year: number) => Date;

/** Months count from 1. 29 February becomes 1 March in the years without it. */
const everyYearOn =
  (month: number, day: number): DayInYear =>
  (year) =>
    new Date(year, month - 1, day);

/**
 * `Date` carries a day below 1 over into the month before: for Easter on 1 April 2018, day -1 of
 * April is 30 March.
 */
export function goodFridayFor(year: number): Date {
  const { month, day } = gregorianEaster(year);
  return new Date(year, month - 1, day - 2);
}

/** The days of celebration that every timeline shows, from the start of the stream until now. */
export function generateCommonSpecialTimelineEntries(start: Date): ActivityStreamItemViewModel[] {
  return [
    ...yearlyEntries(Type.NationalAnimalDay, start, everyYearOn(4, 10)),
    ...yearlyEntries(Type.LoveYourPetDay, start, everyYearOn(2, 20)),
  ];
}

/**
 * Without a user there are no entries at all, not even the holidays; the loader passes null for
 * the timeline of a single animal.
 */
export function generateUserSpecialTimelineEntries(
  start: Date,
  user: Pick<UserDto, 'dateOfBirth'> | null,
): ActivityStreamItemViewModel[] {
  if (!user) return [];
  const { dateOfBirth } = user;
  return [
    ...(dateOfBirth ? anniversaries(Type.UserBirthDay, start, new Date(dateOfBirth)) : []),
    ...yearlyEntries(Type.Easter, start, goodFridayFor),
    ...yearlyEntries(Type.Christmas, start, everyYearOn(12, 24)),
    ...yearlyEntries(Type.HappyNewYear, start, everyYearOn(1, 1)),
  ];
}

/**
 * Death ends the birthdays, past ones included, but keeps the birth. The birth entry is older than
 * the start of the stream, so the loader holds it back until the pages reach that far or are
 * complete.
 */
export function generatePatientSpecialTimelineEntries(
  start: Date,
  patient: PatientModel,
): ActivityStreamItemViewModel[] {
  const birth = patient.animalSpecificData?.dateOfBirth;
  if (!birth) return [];
  // Adding a year turns 29 February into 28 February, which then stays the birthday.
  const firstBirthday = new DateTime(birth).add(1, 'year').toDate();
  return [
    ...(patient.deceased ? [] : anniversaries(Type.AnimalBirthDay, start, firstBirthday, patient)),
    ...(birth < start ? [toEntry(Type.AnimalBirth, birth, patient)] : []),
  ];
}

/**
 * Starting at the later of the two dates keeps out anniversaries before the first one.
 */
function anniversaries(type: Type, start: Date, first: Date, patient?: PatientModel) {
  const dayIn = everyYearOn(first.getMonth() + 1, first.getDate());
  return yearlyEntries(type, first > start ? first : start, dayIn, patient);
}

function yearlyEntries(type: Type, start: Date, dayIn: DayInYear, patient?: PatientModel) {
  const now = new Date();
  const entries: ActivityStreamItemViewModel[] = [];
  // Counting down yields the newest first. The years only narrow the search; the comparison with
  // `start` and `now` decides. With a start of 2 January 2024, New Year 2024 is tried and dropped.
  for (let year = now.getFullYear(); year >= start.getFullYear(); year--) {
    const day = dayIn(year);
    if (day >= start && day < now) entries.push(toEntry(type, day, patient));
  }
  return entries;
}

/**
 * The local midnight is stored in UTC, so its date may differ: 10 April in Berlin becomes 22:00 on
 * 9 April. The loader takes its paging position from backend items, so the -1 is not used for
 * that.
 */
function toEntry(type: Type, day: Date, patient?: PatientModel): ActivityStreamItemViewModel {
  const item = {
    id: '',
    chronologicalId: -1,
    activityStreamItemTypeId: type,
    createdUtc: day.toISOString(),
    patientId: patient?.patientId,
  };
  return new ActivityStreamItemViewModel(item, '', patient ?? null);
}
