/*
 * Computes the bookable time slots of a practice from a fixed daily timetable instead of storing
 * them. A day's visits are laid out by the practice's clock, checked against its business hours,
 * and converted to real instants, with one slot per employee. A slot's id holds enough to compute
 * the same slot again, which is how a single one is looked up. Whether a slot is already booked is
 * not decided here.
 */
import type { AppointmentCategoryModel, AppointmentTimeSlotModel } from '#api/appointment-records';
import { AppointmentCategoryType } from '#api/enumerations';
import { fromWallClock, toWallClock } from '#base/dates/time-zone';
import { DAY, HOUR, instant, MINUTE } from './clock.ts';
import { findPractice, type Practice } from './practices.ts';

/**
 * Counted from now, whatever range is asked for.
 */
const FARTHEST_BOOKING = 180 * DAY;
/**
 * Places in the lists of `CATEGORIES`, so each language must list its categories in this same
 * order.
 */
const [CONSULTATION, VACCINATION, PICK_UP] = [0, 1, 2];

const CATEGORIES: Readonly<Record<Practice['language'], AppointmentCategoryModel[]>> = {
  en: [
    { displayName: 'Consultation', remark: null, type: AppointmentCategoryType.None },
    {
      displayName: 'Vaccination',
      remark: 'Please bring the vaccination card or pet passport.',
      type: AppointmentCategoryType.Vaccination,
    },
    {
      displayName: 'Medication pick-up',
      remark: 'Your animal may stay at home.',
      type: AppointmentCategoryType.MedicationPickUp,
    },
  ],
  de: [
    { displayName: 'Sprechstunde', remark: null, type: AppointmentCategoryType.None },
    {
      displayName: 'Impfung',
      remark: 'Bitte bringen Sie den Impfpass mit.',
      type: AppointmentCategoryType.Vaccination,
    },
    {
      displayName: 'Medikamente abholen',
      remark: 'Ihr Tier kann zu Hause bleiben.',
      type: AppointmentCategoryType.MedicationPickUp,
    },
  ],
};

export const categoriesOf = ({ language }: Practice): AppointmentCategoryModel[] =>
  CATEGORIES[language];

/** What can be booked online, by the practice's clock. Both employees work side by side. */
const TIMETABLE = [
  { category: CONSULTATION, from: 9 * HOUR, until: 11 * HOUR },
  { category: VACCINATION, from: 11 * HOUR, until: 12 * HOUR },
  { category: CONSULTATION, from: 15 * HOUR, until: 16 * HOUR },
  { category: PICK_UP, from: 17 * HOUR, until: 18 * HOUR },
];

/**
 * Herd visits can begin throughout the day, without the split into categories.
 */
const HERD_TIMETABLE = [{ category: CONSULTATION, from: 8 * HOUR, until: 18 * HOUR }];

/** A day's visits, by the time since midnight. */
function visitsOf({ visitsHerds, visitMinutes }: Practice) {
  return (visitsHerds ? HERD_TIMETABLE : TIMETABLE).flatMap(({ category, from, until }) => {
    const visits = [];
    // `length` is set in the body before the loop step adds it. Just the start is compared with
    // `until`, so a last visit may run past it.
    for (let time = from, length; time < until; time += length) {
      // Cycles through the lengths, starting over in each timetable entry. With [15, 45], visits
      // from nine begin at 9:00, 9:15, 10:00 and 10:15. The lengths must be positive, since a 0
      // could keep the loop from ending.
      length = visitMinutes[visits.length % visitMinutes.length] * MINUTE;
      visits.push({ category, time, length });
    }
    return visits;
  });
}

export interface TimeSlot extends AppointmentTimeSlotModel {
  readonly practice: Practice;
  /**
   * Simulates a booking conflict: the slot is offered, but is taken when the owner books it. Each day has
   * one, at ten o'clock, with the employee who is tried first.
   */
  readonly isContested: boolean;
}

/** The slots that begin in the range, whether they are free or not. */
export function slotsBetween(practice: Practice, start: number, latest: number): TimeSlot[] {
  const zone = practice.lastKnownTimeZoneIana;
  // Caps the range at the farthest booking date; a start beyond it gives no slots.
  const end = Math.min(latest, Date.now() + FARTHEST_BOOKING);
  const visits = visitsOf(practice);
  const slots: TimeSlot[] = [];
  // Midnight of the practice's local day, not of the UTC day. Days and times are added up on the
  // wall clock and converted to an instant last, so a visit at nine stays at nine when the clocks
  // change.
  const firstDay = Math.floor(toWallClock(start, zone) / DAY) * DAY;
  for (let day = firstDay; day <= toWallClock(end, zone); day += DAY) {
    for (const { category, time, length } of visits) {
      if (!isOpen(practice, day, time)) continue;
      const begin = fromWallClock(day + time, zone);
      // The start is included and the end is not. This also drops visits of the first day that
      // begin before `start`.
      if (begin < start || begin >= end) continue;
      // The id joins the practice's id, the employee's index and the start in minutes, which
      // `findSlot` takes apart again.
      slots.push(
        ...practice.employees.map((employeeName, index) => ({
          slotId: `${practice.id}_${index}_${begin / MINUTE}`,
          startUtc: instant(begin),
          endUtc: instant(begin + length),
          category: categoriesOf(practice)[category].displayName,
          employeeName,
          practice,
          isContested: index === 0 && time === 10 * HOUR,
        })),
      );
    }
  }
  return slots;
}

function isOpen({ businessHours }: Practice, day: number, time: number): boolean {
  // The time of day as text, such as `11:00:00`. Thanks to the leading zeros, comparing text gives
  // the order of time.
  const clock = instant(day + time).slice(11, 19);
  const weekDay = new Date(day).getUTCDay();
  // The closing time itself is excluded: on a Tuesday 11:45 is open, while 12:00 falls into the
  // break. The visit's end isn't checked.
  return businessHours.some(
    (hours) => hours.day === weekDay && hours.startLocal <= clock && clock < hours.endLocal,
  );
}

export function findSlot(slotId: string): TimeSlot | undefined {
  // Relies on practice ids without an underscore. The employee's index is skipped here, as the
  // full id is compared at the end.
  const [practiceId, , minutes] = slotId.split('_');
  const practice = findPractice(practiceId);
  const start = Number(minutes) * MINUTE;
  // Missing or malformed minutes become NaN, which is caught here together with an unknown
  // practice.
  if (!practice || !Number.isSafeInteger(start)) return undefined;
  // A range of one millisecond yields just the slots that begin at that instant, one per employee.
  // An id that doesn't fit the timetable or the business hours finds nothing.
  return slotsBetween(practice, start, start + 1).find((slot) => slot.slotId === slotId);
}
