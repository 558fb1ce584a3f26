import type { PlanModel } from '#core/models/plans/plan-model';
import type { TimeUnit } from '#core/models/type-identifiers/time-unit';
import { MedicationReminderType } from '../plan-duration';
import { minutesOf, normalizeTimesOfDay } from '../time-list/reminder-times';
import { atTime, computeSchedule, dosesInPackage } from './schedule';

const LAST_MINUTE = 24 * 60 - 1;

/**
 * The times of day that a plan was saved with, in minutes after midnight. They are stored only as its doses, and
 * a plan that was saved near its end has no dose left at some of them. Such hidden times are taken from the plan
 * that it replaced. `settledBefore` has the doses that earlier plans leave in the list, which this plan doesn't
 * repeat.
 */
export function readSavedTimes(
  plan: PlanModel,
  doses: readonly Date[],
  formerTimes: readonly number[],
  settledBefore: readonly Date[],
): readonly number[] {
  const last = doses.at(-1);
  if (!last) return formerTimes;
  const settings = plan.getPlanMedicationDetailsModel()?.customUserData;
  const endsWithPackage = settings?.reminderType === MedicationReminderType.ENTIRE_PACKAGE;

  // A time is possible if nothing but the plan's start, its end or a settled dose keeps it from having a dose.
  const end = endsWithPackage ? last : atTime(last, LAST_MINUTE);
  const known = new Set([...doses, ...settledBefore].map(Number));
  const isPossible = (time: number) =>
    doses
      .map((day) => atTime(day, time))
      .every((dose) => dose <= plan.created || dose > end || known.has(Number(dose)));
  const firstTime = settings ? minutesOf(new Date(settings.dateUtc)) : 0;
  const possible = [...new Set([firstTime, ...formerTimes])]
    .filter((time) => time >= firstTime && isPossible(time))
    .sort((a, b) => a - b);

  const isAt = (dose: Date, time: number) => Number(atTime(dose, time)) === Number(dose);
  const seen = possible.filter((time) => doses.some((dose) => isAt(dose, time)));
  const others = doses.filter((dose) => !seen.some((time) => isAt(dose, time)));
  const visible = [...seen, ...normalizeTimesOfDay(others)];
  const hidden = possible.filter((time) => !seen.includes(time));
  const withHidden = (count: number) => [...visible, ...hidden.slice(0, count)];

  if (!endsWithPackage) {
    // Each settled dose has taken the place of one time. Too many times would be too many doses.
    const settledThatDay = settledBefore.filter((dose) => isSameDay(dose, plan.created));
    return withHidden(Math.max(settledThatDay.length, 1));
  }
  // The more times a day has, the sooner is the package empty.
  const counts = [...hidden.keys(), hidden.length].reverse();
  const fitting = counts.find(
    (count) => Number(findEndOfPackage(plan, withHidden(count))) === Number(last),
  );
  return withHidden(fitting ?? hidden.length);
}

const isSameDay = (one: Date, other: Date) => Number(atTime(one, 0)) === Number(atTime(other, 0));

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
