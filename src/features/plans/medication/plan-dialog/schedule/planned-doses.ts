import { groupBy, partitionBy, sortBy } from '#base/lists';
import type { AssignmentModel } from '#core/models/assignments/assignment-model';
import { type Doses, type KnownDoses, takeNearest, type UsedDose } from './known-doses';
import {
  daysOf,
  dosesInPackage,
  dosesOn,
  MAX_DOSES,
  type ScheduleRule,
  startOfDay,
} from './schedule';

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

/** The doses to send for a new or changed schedule. A change concerns only what comes after it. */
export function planDoses(rule: ScheduleRule, known: KnownDoses): PlannedDoses {
  const { now, received, givenBefore, given, notDone, overdue, open } = known;
  const unreminded = known.findUnreminded(rule);
  // Without a reminder, a dose counts as given if the owner had the medication by then.
  let used = [
    ...known.used.filter(({ date }) => date >= rule.firstDay),
    ...unreminded.filter(({ date }) => date > received),
  ];

  // The overdue doses last, so that the latest times wait for them.
  const listsByDay = [givenBefore, [...given, ...overdue], notDone, open].map((doses) =>
    groupBy(doses, ({ date }) => startOfDay(date)),
  );
  const doses: Date[] = [];
  const waiting: WaitingTime[] = [];
  const countMissed = () => {
    const isOfFirstDay = (date: Date) => startOfDay(date) === startOfDay(received);
    const missed = unreminded.filter(({ date }) => date <= received && isOfFirstDay(date));
    const taken = [...used.map(({ date }) => date), ...doses].filter(isOfFirstDay);
    return Math.max(0, Math.min(missed.length, rule.times.length - taken.length));
  };
  const mostDoses = rule.lastDay ? Infinity : dosesInPackage(rule.content, rule.amount);
  const today = new Date(startOfDay(now));
  const ofToday = unreminded.map(({ date }) => date).filter((date) => date >= today);
  for (const day of daysOf(rule, today)) {
    // What the first day has missed of a period follows on the day after it.
    const isAfterPeriod = rule.lastDay && day > rule.lastDay;
    const times = dosesOn(day, rule.times).slice(0, isAfterPeriod ? countMissed() : undefined);
    const lists = listsByDay.map((byDay) => byDay.get(+day) ?? []);
    const planned = planDay(times, lists, +day === +today ? ofToday : [], known);
    doses.push(...planned.doses);
    waiting.push(...planned.waiting);
    if (planned.replaced.length) {
      used = used.filter(({ date }) => !planned.replaced.includes(date));
    }
    if (doses.length >= mostDoses || doses.length > MAX_DOSES) break;
  }

  const amountOf = (list: readonly UsedDose[]) => list.reduce((sum, { amount }) => sum + amount, 0);
  const dosesAfter = (list: readonly UsedDose[]) =>
    dosesInPackage(rule.content - amountOf(list), rule.amount);
  // A package that held less than was used since the first day can only be a new one, and counts from today.
  const isNewPackage = dosesAfter(used.filter(({ isNew }) => !isNew)) < 0;
  const [firstDay] = isNewPackage && !rule.isPeriod ? daysOf(rule, today) : [];
  if (firstDay) {
    const usedSince = used.filter(({ date }) => date >= firstDay);
    return planDoses({ ...rule, firstDay, content: rule.content + amountOf(usedSince) }, known);
  }
  const limit = rule.lastDay ? undefined : Math.max(0, dosesAfter(used));
  const sent = sortBy(doses, Number).slice(0, limit);
  return {
    rule,
    sent,
    waiting,
    past: used.length,
    needed: (isNewPackage ? 0 : amountOf(used)) + sent.length * rule.amount,
  };
}

/** What becomes of a day's new times, with the doses that the day has in the list. */
function planDay(
  times: readonly Date[],
  [givenBefore, used, notDone, open]: readonly Doses[],
  unreminded: readonly Date[],
  { now, hadPlan, countPlaces }: KnownDoses,
): { doses: Date[]; waiting: WaitingTime[]; replaced: readonly Date[] } {
  // The time of a dose that was given, is overdue or was marked as not done is settled.
  const settled = new Set([...givenBefore, ...used, ...notDone].map(({ date }) => +date));
  let left = times.filter((time) => !settled.has(+time));
  const ownTimes = new Set(times.map(Number));
  const isMoved = ({ date }: AssignmentModel) => !ownTimes.has(+date);

  // A dose that was given before the reminder was deleted takes the place of the time that is nearest to it.
  for (const { date } of givenBefore.filter(isMoved)) takeNearest(left, date);

  // Each time that has passed stands for one that was due while no plan ran. Other doses can't take its place.
  const hasPassed = (time: Date) => time < now;
  const withoutTime = [...unreminded];
  const unplanned = left.filter((time) => hasPassed(time) && !hadPlan(time));
  const settledBefore = unplanned.filter((time) => takeNearest(withoutTime, time));
  left = left.filter((time) => !settledBefore.includes(time));

  // Any other dose that was given or is overdue takes the place of the earliest time that is left.
  const waiting = used.filter(isMoved).flatMap(({ date, handled }) => {
    const time = left.shift();
    return time && time >= now && !handled ? { time, overdue: date } : [];
  });

  // A dose of today whose time is moved to one that has passed keeps its old time.
  const [late, coming] = partitionBy(left, [hasPassed, () => true]);
  const dropped = open.map(({ date }) => date);
  for (const time of coming) takeNearest(dropped, time);
  const doses = [...dropped.slice(0, late.length), ...coming];

  // What was due without a reminder can have been moved to a time that is still to come.
  const settledCount = givenBefore.length + used.length + settledBefore.length + doses.length;
  const replaced = withoutTime.filter((_, i) => i >= countPlaces(now, times) - settledCount);
  return { doses, waiting, replaced };
}
