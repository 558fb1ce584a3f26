import type { PlanMedicationDetails } from '#api/plan';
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
  const details = plan.getPlanMedicationDetailsModel();
  const last = doses.at(-1);
  if (!last) return formerTimes;
  if (!details) return normalizeTimesOfDay(doses);
  const { dateUtc, reminderType } = details.customUserData;
  const endsWithPackage = reminderType === MedicationReminderType.ENTIRE_PACKAGE;

  // A time is possible if nothing but the plan's start, its end or a settled dose keeps it from having a dose.
  const end = endsWithPackage ? last : atTime(last, LAST_MINUTE);
  const known = new Set([...doses, ...settledBefore].map(Number));
  const isPossible = (time: number) =>
    doses
      .map((day) => atTime(day, time))
      .every((dose) => dose <= plan.created || dose > end || known.has(Number(dose)));
  const firstTime = minutesOf(new Date(dateUtc));
  const possible = [...new Set([firstTime, ...formerTimes])]
    .filter((time) => time >= firstTime && isPossible(time))
    .sort((a, b) => a - b);

  const isAt = (dose: Date, time: number) => Number(atTime(dose, time)) === Number(dose);
  const seen = possible.filter((time) => doses.some((dose) => isAt(dose, time)));
  const others = doses.filter((dose) => !seen.some((time) => isAt(dose, time)));
  const visible = [...seen, ...normalizeTimesOfDay(others)];
  const hidden = possible.filter((time) => !seen.includes(time));
  if (endsWithPackage) return addHiddenTimes(visible, hidden, details, last);

  // Each settled dose has taken the place of one time. Too many times would be too many doses.
  const settledThatDay = settledBefore.filter((dose) => isSameDay(dose, plan.created));
  return [...visible, ...hidden.slice(0, Math.max(settledThatDay.length, 1))];
}

const isSameDay = (one: Date, other: Date) => Number(atTime(one, 0)) === Number(atTime(other, 0));

/** The more times a day has, the sooner is the package empty. So the last dose tells how many are hidden. */
function addHiddenTimes(
  visible: readonly number[],
  hidden: readonly number[],
  details: PlanMedicationDetails,
  last: Date,
): readonly number[] {
  const choices = [...hidden, null].map((_, omitted) => [
    ...visible,
    ...hidden.slice(0, hidden.length - omitted),
  ]);
  const { dateUtc, frequency, frequencyUnit, amountAvailable } = details.customUserData;
  const findEnd = (times: readonly number[]) =>
    computeSchedule({
      firstDay: new Date(dateUtc),
      times,
      interval: { length: frequency, unit: frequencyUnit as TimeUnit },
      end: { doses: dosesInPackage(amountAvailable, details.amount) },
    }).dates.at(-1);
  return choices.find((times) => Number(findEnd(times)) === Number(last)) ?? choices[0];
}
