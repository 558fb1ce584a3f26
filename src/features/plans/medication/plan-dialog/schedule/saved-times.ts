import type { PlanModel } from '#core/models/plans/plan-model';
import { MedicationReminderType } from '../plan-duration';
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
  const settings = plan.getPlanMedicationDetailsModel()?.customUserData;
  const incompleteDays = [startOfDay(plan.created)];
  if (settings?.reminderType === MedicationReminderType.ENTIRE_PACKAGE) {
    incompleteDays.push(startOfDay(new Date(Math.max(...doses.map(Number)))));
  }
  const completeDays = [...Map.groupBy(doses, startOfDay)]
    .filter(([day]) => !incompleteDays.includes(day) && !isDayOfClockChange(day))
    .map(([, dosesThatDay]) => dosesThatDay)
    .sort((one, other) => other.length - one.length);
  if (completeDays.length) {
    return { times: normalizeTimesOfDay(completeDays[0]), areComplete: true };
  }
  const start = settings ? [new Date(settings.dateUtc)] : [];
  return { times: normalizeTimesOfDay([...doses, ...start]), areComplete: false };
}
