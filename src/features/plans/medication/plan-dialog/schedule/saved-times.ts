import { sortBy } from '#base/lists';
import type { PlanModel } from '#core/models/plans/plan-model';
import { normalizeTimesOfDay } from '../time-list/reminder-times';
import { isDayOfClockChange, startOfDay } from './schedule';

export interface SavedTimes {
  /** In minutes after midnight. */
  readonly times: readonly number[];
  /** False when the plan may have had more times than can be seen from its doses. */
  readonly areComplete: boolean;
}

/**
 * The times of day that a plan was saved with. They are stored only as its doses, so they are read from its fullest
 * complete day. Without such a day, there are the doses that are left, and the start, which keeps the earliest time.
 */
export function readSavedTimes(plan: PlanModel): SavedTimes {
  const doses = plan.getAssignments().map((dose) => dose.getDateUtc());
  const last = Math.max(...doses.map(Number));
  const incomplete = [plan.created, new Date(last)].map(startOfDay);
  const completeDays = [...Map.groupBy(doses, startOfDay)].flatMap(([day, dosesThatDay]) =>
    incomplete.includes(day) || isDayOfClockChange(day) ? [] : [dosesThatDay],
  );
  const [fullestDay] = sortBy(completeDays, ({ length }) => length, 'desc');
  if (!fullestDay) {
    const details = plan.getPlanMedicationDetailsModel();
    const start = details ? [new Date(details.customUserData.dateUtc)] : [];
    return { times: normalizeTimesOfDay([...doses, ...start]), areComplete: false };
  }
  const times = normalizeTimesOfDay(fullestDay);
  // After a trip, the doses of one day can lie on two.
  const areComplete =
    completeDays.every(({ length }) => length === times.length) &&
    normalizeTimesOfDay(doses).every((time) => times.includes(time));
  return { times, areComplete };
}
