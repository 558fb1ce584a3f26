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
  const details = plan.getPlanMedicationDetailsModel();
  const start = details ? [new Date(details.customUserData.dateUtc)] : [];
  const knownTimes = normalizeTimesOfDay([...doses, ...start]);

  const last = Math.max(...doses.map(Number));
  const incomplete = [plan.created, new Date(last)].map(startOfDay);
  const completeDays = [...Map.groupBy(doses, startOfDay)]
    .filter(([day]) => !incomplete.includes(day) && !isDayOfClockChange(day))
    .map(([, dosesThatDay]) => normalizeTimesOfDay(dosesThatDay));
  const [times] = sortBy(completeDays, ({ length }) => length, 'desc');
  if (!times) return { times: knownTimes, areComplete: false };
  // A dose that was recorded ahead is missing in the plan, and after a trip those of one day can lie on two.
  const areComplete =
    completeDays.every(({ length }) => length === times.length) &&
    knownTimes.every((time) => times.includes(time));
  return { times, areComplete };
}
