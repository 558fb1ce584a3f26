import { sortBy } from '#base/lists';
import type { MedicationPlansGroup } from '#core/models/plans/medication-plans-group';
import type { PlanModel } from '#core/models/plans/plan-model';
import { minutesOf, normalizeTimesOfDay } from '../time-list/reminder-times';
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
export function readSavedTimes(plan: PlanModel, group: MedicationPlansGroup): SavedTimes {
  const doses = plan.getAssignments().map((dose) => dose.getDateUtc());
  // The day on which it was saved and the last day can have less, and so has a day on which a dose of an earlier
  // plan was recorded ahead.
  const ofEarlierPlans = group.getAssignments().filter(({ id }) => !plan.getAssignmentById(id));
  const lastDose = new Date(Math.max(...doses.map(Number)));
  const incompleteDays = [
    plan.created,
    lastDose,
    ...ofEarlierPlans.map((dose) => dose.getDateUtc()),
  ];
  const incomplete = new Set(incompleteDays.map(startOfDay));
  const days = [...Map.groupBy(doses, startOfDay)].filter(([day]) => !isDayOfClockChange(day));
  const completeDays = days.filter(([day]) => !incomplete.has(day));
  if (!completeDays.length) {
    const details = plan.getPlanMedicationDetailsModel();
    const start = details ? [new Date(details.customUserData.dateUtc)] : [];
    return { times: normalizeTimesOfDay([...doses, ...start]), areComplete: false };
  }
  const [[, fullestDay]] = sortBy(completeDays, ([, dosesThatDay]) => dosesThatDay.length, 'desc');
  const times = normalizeTimesOfDay(fullestDay);
  // After a trip, the doses of one day can lie on two.
  const areComplete =
    completeDays.every(([, dosesThatDay]) => dosesThatDay.length === times.length) &&
    days.every(([, dosesThatDay]) => dosesThatDay.every((dose) => times.includes(minutesOf(dose))));
  return { times, areComplete };
}
