import type { PlanModel } from '#core/models/plans/plan-model';
import type { TimeUnit } from '#core/models/type-identifiers/time-unit';
import { MedicationReminderType } from '../plan-duration';
import { minutesOf, normalizeTimesOfDay } from '../time-list/reminder-times';
import { atTime, computeSchedule, dosesInPackage } from './schedule';

const LAST_MINUTE = 24 * 60 - 1;

/**
 * The times of day that a plan was saved with, in minutes after midnight. They are stored only as its doses, and
 * a plan that was saved near its end has no dose left at some of them. Those times are taken from the plan that it
 * replaced. `recorded` has the doses that were recorded under any plan, which no later plan repeats.
 */
export function readSavedTimes(
  plan: PlanModel,
  doses: readonly Date[],
  formerTimes: readonly number[],
  recorded: readonly Date[],
): readonly number[] {
  const last = doses.at(-1);
  if (!last) return formerTimes;
  const settings = plan.getPlanMedicationDetailsModel()?.customUserData;
  const endsWithPackage = settings?.reminderType === MedicationReminderType.ENTIRE_PACKAGE;

  const end = endsWithPackage ? last : atTime(last, LAST_MINUTE);
  const known = new Set([...doses, ...recorded].map(Number));
  const isPossible = (time: number) =>
    doses
      .map((day) => atTime(day, time))
      .every((dose) => dose <= plan.created || dose > end || known.has(Number(dose)));
  const firstTime = settings ? [minutesOf(new Date(settings.dateUtc))] : [];
  const possible = [...new Set([...formerTimes, ...firstTime])].filter(isPossible);

  const isAt = (dose: Date, time: number) => Number(atTime(dose, time)) === Number(dose);
  const [hidden, seen] = [false, true].map((isSeen) =>
    possible.filter((time) => doses.some((dose) => isAt(dose, time)) === isSeen),
  );
  const others = doses.filter((dose) => !seen.some((time) => isAt(dose, time)));
  const visible = [...seen, ...normalizeTimesOfDay(others)];
  const candidates = [...hidden, null].map((_, omitted) => [
    ...visible,
    ...hidden.toSorted((a, b) => a - b).slice(0, hidden.length - omitted),
  ]);
  // The more times a day has, the sooner is the package empty.
  const fitting = candidates.find(
    (times) => endsWithPackage && Number(findEndOfPackage(plan, times)) === Number(last),
  );
  return fitting ?? candidates[0];
}

function findEndOfPackage(plan: PlanModel, times: readonly number[]): Date | undefined {
  const details = plan.getPlanMedicationDetailsModel();
  if (!details) return undefined;
  const { dateUtc, frequency, frequencyUnit, amountAvailable } = details.customUserData;
  return computeSchedule({
    firstDay: new Date(dateUtc),
    times,
    interval: { length: frequency, unit: frequencyUnit as TimeUnit },
    end: { doses: dosesInPackage(amountAvailable, details.amount) },
  }).dates.at(-1);
}
