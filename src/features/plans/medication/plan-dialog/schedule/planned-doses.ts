import { readMidnight } from '#base/dates/calendar-day';
import { groupBy, partitionBy, sortBy } from '#base/lists';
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
  /** Never recorded, on the days before their reminder was deleted. */
  readonly unrecordedBefore: Doses;
  /** Given under a reminder that has been deleted since. */
  readonly givenBefore: Doses;
  readonly given: Doses;
  readonly notDone: Doses;
  readonly overdue: Doses;
  /** Still to come, ascending. */
  readonly open: Doses;
  /** Whether a plan ran at a time that has passed. */
  readonly hadPlan: (time: Date) => boolean;
  /** What was due on a day while no plan ran, if the given times are planned now. */
  readonly unremindedOn: (day: Date, newTimes: readonly Date[]) => Date[];
}

/** A time that is not sent today, because an overdue dose has its place. */
interface WaitingTime {
  readonly time: Date;
  readonly overdue: Date;
}

export interface PlannedDoses {
  /** What to save as the schedule: a new package has a first day and content of its own. */
  readonly rule: ScheduleRule;
  readonly sent: readonly Date[];
  readonly waiting: readonly WaitingTime[];
  /** How many doses of the schedule are over. */
  readonly past: number;
  /** How much of the medication they all take, the past ones too. */
  readonly needed: number;
}

/** The doses to send for a new or changed schedule. */
export function planDoses(rule: ScheduleRule, known: KnownDoses): PlannedDoses {
  const { now, unrecordedBefore, givenBefore, given, notDone, overdue, open } = known;
  // What was never recorded before the day on which its reminder was deleted takes only from the package.
  const used = [...unrecordedBefore, ...givenBefore, ...given, ...overdue];
  const usedSince = (day: Date) => used.filter(({ date }) => date >= day);
  const amountSince = (day: Date) => usedSince(day).reduce((sum, dose) => sum + amountOf(dose), 0);

  const usedAmount = amountSince(rule.firstDay);
  const dosesLeft = dosesInPackage(rule.content - usedAmount, rule.amount);
  // A package that held less than was used since the first day can only be a new one, and counts from today.
  const isNewPackage = dosesLeft < 0;
  if (isNewPackage && !rule.lastDay) {
    for (const firstDay of daysOf(rule)) {
      if (firstDay.getTime() < startOfDay(now)) continue;
      return planDoses({ ...rule, firstDay, content: rule.content + amountSince(firstDay) }, known);
    }
  }

  const limit = rule.lastDay ? Infinity : dosesLeft;
  // The overdue doses last, so that the latest times wait for them.
  const listsByDay = [givenBefore, [...given, ...overdue], notDone, open].map((doses) =>
    groupBy(doses, ({ date }) => startOfDay(date)),
  );
  const doses: Date[] = [];
  const waiting: WaitingTime[] = [];
  let missed = 0;
  for (const day of daysOf(rule)) {
    // What the first day has missed of a period follows on the day after it.
    const isAfterPeriod = rule.lastDay && day > rule.lastDay;
    const times = dosesOn(day, rule.times).slice(0, isAfterPeriod ? missed : undefined);
    const lists = listsByDay.map((byDay) => byDay.get(+day) ?? []);
    const planned = planDay(day, times, lists, known);
    doses.push(...planned.doses);
    waiting.push(...planned.waiting);
    missed += planned.missed;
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

/** What becomes of a day's new times, with the doses that the day has in the list. */
function planDay(
  day: Date,
  times: readonly Date[],
  [givenBefore, used, notDone, open]: readonly Doses[],
  { now, received, hadPlan, unremindedOn }: KnownDoses,
): { doses: Date[]; waiting: WaitingTime[]; missed: number } {
  // The time of a dose that was given, is overdue or was marked as not done is settled.
  const settled = new Set([...givenBefore, ...used, ...notDone].map(({ date }) => +date));
  let left = times.filter((time) => !settled.has(+time));
  const ownTimes = new Set(times.map(Number));
  const isMoved = ({ date }: AssignmentModel) => !ownTimes.has(+date);

  // A dose that was given before the reminder was deleted takes the place of the time that is nearest to it.
  for (const { date } of givenBefore.filter(isMoved)) takeNearest(left, date);

  // Each time that has passed stands for one that was due while no plan ran, and has no dose. That counts as given, unless
  // the owner didn't have the medication yet.
  const hasPassed = (time: Date) => time < now;
  const passed = left.filter(hasPassed);
  const withoutDose = new Set(left.map(Number));
  const wasDue = (passed.length ? unremindedOn(day, passed) : []).filter(
    (time) => !ownTimes.has(+time) || withoutDose.has(+time),
  );
  const unreminded = passed.flatMap((time) => takeNearest(wasDue, time) ?? []);
  const presumed = unreminded.filter((time) => time > received);

  // Other doses can't take the place of the times at which no plan ran either.
  const replaced = passed.filter((time) => !hadPlan(time)).slice(0, unreminded.length);
  left = left.filter((time) => !replaced.includes(time));

  // Any other dose that was given or is overdue takes the place of the earliest time that is left.
  const waiting = used.filter(isMoved).flatMap(({ date, handled }) => {
    const time = left.shift();
    return time && time >= now && !handled ? { time, overdue: date } : [];
  });

  // A dose of today whose time is moved to one that has passed keeps its old time.
  const [late, coming] = partitionBy(left, [hasPassed, () => true]);
  const dropped = open.map(({ date }) => date);
  for (const time of coming) takeNearest(dropped, time);
  const kept = dropped.slice(0, late.length);

  const doses = [...presumed, ...kept, ...coming];

  // What the day lacks because the owner got the medication only after it was due.
  const lacking = times.length - givenBefore.length - used.length - doses.length;
  const isFirstDay = +day === startOfDay(received);
  const missed = isFirstDay ? Math.min(unreminded.length - presumed.length, lacking) : 0;
  return { doses, waiting, missed: Math.max(missed, 0) };
}

function takeNearest(times: Date[], date: Date): Date | undefined {
  const [nearest] = sortBy(times, (time) => Math.abs(+time - +date));
  return times.splice(times.indexOf(nearest), 1).at(0);
}

const amountOf = ({ plan }: AssignmentModel): number =>
  plan?.getPlanMedicationDetailsModel()?.amount ?? 0;

/** What the medication's plans say of a moment, also when some of the doses have fallen due since. */
export function readKnownDoses(group: MedicationPlansGroup, now: Date): KnownDoses {
  const { medication, veterinarian, lastDeletion, plans } = group;
  const treated = medication?.treatmentDateUtc ?? '';
  const dayOfVisit = readMidnight(treated, veterinarian?.lastKnownTimeZoneIana);
  // If only its day is known, the visit may have been at any hour. What was due on that day without a reminder counts as
  // not given: a reminder too many is better than one too few. An evening in America has the next day's date in UTC.
  const firstSetUp = plans.at(-1)?.created ?? now;
  const received = dayOfVisit
    ? atTime(new Date(Math.min(+dayOfVisit, +firstSetUp)), 24 * 60 - 1)
    : new Date(treated || 0);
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
  return {
    now,
    received,
    unrecordedBefore,
    givenBefore,
    given,
    notDone,
    overdue,
    open,
    ...readGaps(group, [...unrecordedBefore, ...doses], received, now),
  };
}

/**
 * What was due while no plan ran is due by the times with which the next plan was set up, also when that has been changed
 * since. After the last plan, it is due by the new times.
 */
function readGaps(
  group: MedicationPlansGroup,
  listed: Doses,
  received: Date,
  now: Date,
): Pick<KnownDoses, 'hadPlan' | 'unremindedOn'> {
  const endOfDay = (day: Date) => +atTime(day, 24 * 60);
  // A plan runs until the end of its last dose's day, unless it is replaced or deleted before. Its first dose can have
  // fallen due while it was being saved.
  const runs: { plan: PlanModel; start: number; end: number }[] = [];
  for (const plan of group.plans.toReversed()) {
    const doses = plan.assignments.map(({ date }) => +date);
    const end = Math.min(endOfDay(new Date(Math.max(0, ...doses))), +(plan.archived ?? Infinity));
    // A changed plan may still have the doses from before.
    const own = doses.filter((dose) => dose > (runs.at(-1)?.end ?? 0));
    runs.push({ plan, start: Math.min(+plan.created, ...own), end });
  }
  const hadPlan = (time: Date) => runs.some(({ start, end }) => start <= +time && +time < end);

  const gaps = runs.flatMap(({ plan, start: to }, index) => {
    const from = runs[index - 1]?.end ?? 0;
    return from < to ? { from, to, plan } : [];
  });
  const { lastDeletion } = group;
  const setUpAnew = runs.find(({ plan }) => plan.created > lastDeletion)?.plan;

  const unremindedOn = (day: Date, newTimes: readonly Date[]) => {
    const isIn = (from: number, to: number) => (time: Date) => from <= +time && +time < to;
    const readTimes = (plan?: PlanModel) => {
      const saved = plan && readSavedTimes(plan, group);
      // A plan for the last tablets of a package can have fewer doses than times.
      const isKnown = saved && (saved.areComplete || saved.times.length >= newTimes.length);
      return isKnown ? dosesOn(day, saved.times) : newTimes;
    };
    const due = gaps.flatMap(({ from, to, plan }) => {
      if (from >= endOfDay(day) || to <= +day) return [];
      // Whoever deletes a reminder on its first day has often set it up for the wrong times, and missed the right ones.
      const isMistake = plan.created < lastDeletion && startOfDay(lastDeletion) === +day;
      const missed = isMistake ? readTimes(setUpAnew).filter((time) => time <= received) : [];
      return [...readTimes(plan), ...missed].filter(isIn(from, to));
    });
    due.push(...newTimes.filter(isIn(runs.at(-1)?.end ?? 0, +now)));
    const unreminded = [...new Set(due.map(Number))].map((time) => new Date(time));

    // A change on the same day can have replaced a time that had passed by one that was still to come.
    const ofDay = runs.filter(({ start }) => startOfDay(new Date(start)) === +day);
    if (!unreminded.length || ofDay.length < 2) return unreminded;
    const counts = ofDay.map(({ plan }) => readSavedTimes(plan, group).times.length);
    const withDose = listed.filter(({ date }) => startOfDay(date) === +day).length;
    return unreminded.slice(0, Math.max(...counts, withDose) - withDose);
  };
  return { hadPlan, unremindedOn };
}
