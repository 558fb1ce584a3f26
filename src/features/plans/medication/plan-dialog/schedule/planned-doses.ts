import { partitionBy, sortBy } from '#base/lists';
import type { AssignmentModel } from '#core/models/assignments/assignment-model';
import type { MedicationPlansGroup } from '#core/models/plans/medication-plans-group';
import type { PlanModel } from '#core/models/plans/plan-model';
import { readSavedTimes } from './saved-times';
import {
  atTime,
  daysOf,
  dosesInPackage,
  dosesOn,
  MAX_DOSES,
  type ScheduleRule,
  startOfDay,
} from './schedule';

type Doses = readonly AssignmentModel[];

/** What the list of a medication's doses says when a plan is set up or changed. */
export interface KnownDoses {
  readonly now: Date;
  /** When the owner got the medication. */
  readonly received: Date;
  /** Given under a reminder that has been deleted since. */
  readonly givenBefore: Doses;
  /** Never recorded, on the days before their reminder was deleted. */
  readonly unrecordedBefore: Doses;
  readonly given: Doses;
  readonly notDone: Doses;
  readonly overdue: Doses;
  /** Still to come, ascending. */
  readonly open: Doses;
  /** Whether a plan ran at a time that has passed. */
  readonly hadPlan: (time: Date) => boolean;
  /** How many times a day the plan had with which a day ended. */
  readonly countTimes: (day: Date) => number;
}

export interface PlannedDoses {
  /** What to save as the schedule: a new package has a first day and content of its own. */
  readonly rule: ScheduleRule;
  readonly sent: readonly Date[];
  /** Times that are not sent today, each with the overdue dose that has its place. */
  readonly waiting: readonly { readonly time: Date; readonly overdue: Date }[];
  /** How many doses of the schedule are over. */
  readonly past: number;
  /** How much of the medication they all take, the past ones too. */
  readonly needed: number;
}

/**
 * The doses to send for a new or changed schedule:
 *
 * - The time of a dose that was given, is overdue or was marked as not done is not planned again.
 * - A given or overdue dose at any other time takes the place of the earliest one that is left on its day.
 * - A dose that was given before the reminder was deleted takes the place of the time that is nearest to it.
 * - A dose of today whose time is moved to one that has passed keeps its old time.
 * - What was due while no plan ran counts as given, unless the owner didn't have the medication yet. A dose takes the
 *   place of such a time only if the plan has more of them than before.
 * - What the day on which the owner got the medication has missed of a period follows on the day after it.
 * - What was never recorded before the day on which its reminder was deleted takes only from the package.
 * - A package that held less than was used since the first day can only be a new one, and counts from today.
 */
export function planDoses(rule: ScheduleRule, known: KnownDoses): PlannedDoses {
  const { now, received, givenBefore, unrecordedBefore, given, notDone, overdue, hadPlan } = known;
  // The overdue ones last, so that the latest times wait for them.
  const used = [...givenBefore, ...given, ...overdue];
  const usedSince = (day: Date) => [...unrecordedBefore, ...used].filter(({ date }) => date >= day);
  const amountSince = (day: Date) => usedSince(day).reduce((sum, dose) => sum + amountOf(dose), 0);

  const usedAmount = amountSince(rule.firstDay);
  const dosesLeft = dosesInPackage(rule.content - usedAmount, rule.amount);
  const isNewPackage = dosesLeft < 0;
  if (isNewPackage && !rule.lastDay) {
    for (const firstDay of daysOf(rule)) {
      if (firstDay.getTime() < startOfDay(now)) continue;
      return planDoses({ ...rule, firstDay, content: rule.content + amountSince(firstDay) }, known);
    }
  }

  const limit = rule.lastDay ? Infinity : dosesLeft;
  const settledTimes = new Set([...used, ...notDone].map(({ date }) => Number(date)));
  const [usedByDay, openByDay] = [used, known.open].map((doses) =>
    Map.groupBy(doses, ({ date }) => startOfDay(date)),
  );
  const doses: Date[] = [];
  const waiting: { time: Date; overdue: Date }[] = [];
  let missed = 0;
  for (const day of daysOf(rule)) {
    const isAfterPeriod = rule.lastDay && day > rule.lastDay;
    const times = dosesOn(day, rule.times).slice(0, isAfterPeriod ? missed : undefined);
    const ownTimes = new Set(times.map(Number));
    const [usedToday, openToday] = [usedByDay.get(+day) ?? [], openByDay.get(+day) ?? []];
    const [before, others] = partitionBy(
      usedToday.filter(({ date }) => !ownTimes.has(+date)),
      [(dose) => givenBefore.includes(dose), () => true],
    );
    const left = times.filter((time) => !settledTimes.has(+time));
    for (const { date } of before) takeNearest(left, date);
    // Those of which no new time takes the place.
    const moved = openToday.map(({ date }) => date);
    for (const time of left) if (time >= now) takeNearest(moved, time);

    const unrecorded = left.filter((time) => time < now && !hadPlan(time));
    let unreminded =
      unrecorded.length && known.countTimes(day) - usedToday.length - openToday.length;
    for (const time of left) {
      const isUnreminded = unrecorded.includes(time) && unreminded-- > 0;
      const other = isUnreminded ? undefined : others.shift();
      if (other) {
        if (!other.handled && time >= now) waiting.push({ time, overdue: other.date });
      } else if (time >= now) doses.push(time);
      else if (moved.length && !isUnreminded) doses.push(...moved.splice(0, 1));
      else if (unrecorded.includes(time) && time >= received) doses.push(time);
      else if (+day === startOfDay(received)) missed++;
    }
    const timesBefore = missed && +day === startOfDay(received) && known.countTimes(day);
    if (timesBefore) {
      // A time that was added later, or a dose that was marked as not done, has missed nothing.
      const settled = notDone.filter(({ date }) => startOfDay(date) === +day);
      const withoutDose = timesBefore - usedToday.length - openToday.length - settled.length;
      missed = Math.max(0, Math.min(missed, withoutDose));
    }
    if (doses.length >= limit || doses.length > MAX_DOSES) break;
  }
  const planned = sortBy(doses, Number).slice(0, limit);
  const sent = planned.filter((dose) => dose >= now);
  return {
    rule,
    sent,
    waiting,
    past: usedSince(rule.firstDay).length + planned.length - sent.length,
    needed: isNewPackage ? sent.length * rule.amount : usedAmount + planned.length * rule.amount,
  };
}

function takeNearest(times: Date[], date: Date): void {
  const [nearest] = sortBy(times, (time) => Math.abs(+time - +date));
  times.splice(times.indexOf(nearest), 1);
}

const amountOf = ({ plan }: AssignmentModel): number =>
  plan?.getPlanMedicationDetailsModel()?.amount ?? 0;

/** What the medication's plans say of a moment, also when some of the doses have fallen due since. */
export function readKnownDoses(group: MedicationPlansGroup, now: Date): KnownDoses {
  const { medication, lastDeletion } = group;
  const received = new Date(medication?.treatmentDateUtc || 0);
  const doses = sortBy(group.assignments, ({ date }) => date);
  const dayOfDeletion = startOfDay(lastDeletion);
  const unrecordedBefore = group
    .combineAssignments(new Date(0))
    .filter(({ date, handled }) => !handled && +date < dayOfDeletion);
  const [givenBefore, given, notDone, overdue, open] = partitionBy(doses, [
    (dose) => dose.isPerformed() && !!dose.plan && dose.plan.created < lastDeletion,
    (dose) => dose.isPerformed(),
    (dose) => dose.handled,
    ({ date, plan }) => date < now || !!plan?.archived,
    () => true,
  ]);
  const hadPlan = (time: Date) => {
    // A plan runs until the end of its last dose's day.
    const day = atTime(time, 0);
    const ran = ({ created, archived, assignments }: PlanModel) =>
      created <= time && time < (archived ?? now) && assignments.some(({ date }) => date >= day);
    return group.getPlans().some(ran);
  };
  const countTimes = (day: Date) => {
    const plan = group.getPlans().find(({ created }) => startOfDay(created) <= +day);
    return plan ? readSavedTimes(plan, group).times.length : 0;
  };
  return {
    now,
    received,
    givenBefore,
    unrecordedBefore,
    given,
    notDone,
    overdue,
    open,
    hadPlan,
    countTimes,
  };
}
