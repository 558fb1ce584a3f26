import { groupBy, sortBy } from '#base/lists';
import type { MedicationPlansGroup } from '#core/models/plans/medication-plans-group';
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
export function readSavedTimes(plan: PlanModel, group: MedicationPlansGroup): SavedTimes {
  const doses = plan.getAssignments().map((dose) => dose.getDateUtc());
  const settings = plan.getPlanMedicationDetailsModel()?.customUserData;
  const start = settings ? [new Date(settings.dateUtc)] : [];
  const knownTimes = normalizeTimesOfDay([...doses, ...start]);

  const lastDose = new Date(Math.max(...doses.map(Number)));
  // They were recorded ahead, and are missing in this plan.
  const ofEarlierPlans = group
    .getAssignments()
    .flatMap((dose) => (dose.plan && dose.plan.created < plan.created ? dose.date : []));
  const incomplete = new Set([plan.created, lastDose, ...ofEarlierPlans].map(startOfDay));
  const completeDays = [...groupBy(doses, startOfDay)].filter(
    ([day]) => day >= +plan.created && !incomplete.has(day) && !isDayOfClockChange(day),
  );
  // A changed plan may still have the doses from before, when it had other times.
  const comingDays = completeDays.filter(([day]) => day > Date.now());
  const timesByDay = (comingDays.length ? comingDays : completeDays).map(([, dosesThatDay]) =>
    normalizeTimesOfDay(dosesThatDay),
  );
  const [times] = sortBy(timesByDay, ({ length }) => length, 'desc');
  // Only all doses together tell a time that the clocks have shifted.
  const haveOtherTimes = (dates: readonly Date[]) =>
    normalizeTimesOfDay(dates).some((time) => knownTimes.includes(time) && !times.includes(time));
  if (times && !comingDays.length) {
    const left = doses.filter((dose) => +dose > Date.now());
    const afterToday = left.filter((dose) => startOfDay(dose) > Date.now());
    const coming = afterToday.length ? afterToday : left;
    if (haveOtherTimes(coming)) {
      return { times: normalizeTimesOfDay([...coming, ...start]), areComplete: false };
    }
  }
  // On the day of a change, a dose can keep its old time.
  const dayBefore = comingDays.length ? startOfDay(new Date()) : startOfDay(plan.created);
  const later = doses.filter((dose) => startOfDay(dose) > dayBefore);
  if (!times) {
    const former = group
      .getPlans()
      .find(({ created }) => created < plan.created && created > group.lastDeletion);
    const isNew = (dose: Date) => !former?.assignments.some(({ date }) => +date === +dose);
    const chosenTimes = normalizeTimesOfDay([...later, ...doses.filter(isNew), ...start]);
    const hasOldTime = former && knownTimes.length > readSavedTimes(former, group).times.length;
    return { times: hasOldTime ? chosenTimes : knownTimes, areComplete: false };
  }
  // After a trip, the doses of one day can lie on two.
  const areComplete =
    timesByDay.every(({ length }) => length === times.length) &&
    !haveOtherTimes([...later, ...start]);
  return { times, areComplete };
}
