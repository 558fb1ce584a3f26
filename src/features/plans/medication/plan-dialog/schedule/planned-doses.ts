import { readMidnight } from '#base/dates/calendar-day';
import { groupBy, partitionBy, sortBy } from '#base/lists';
import type { AssignmentModel } from '#core/models/assignments/assignment-model';
import { CHANGE_MS, type MedicationPlansGroup } from '#core/models/plans/medication-plans-group';
import type { PlanModel } from '#core/models/plans/plan-model';
import type { TimeUnit } from '#core/models/type-identifiers/time-unit';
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

/** What took its amount from the package, or counts as if it had. */
interface UsedDose {
  readonly date: Date;
  readonly amount: number;
  /** Whether only the schedule that is planned now says that it was due. */
  readonly isNew?: boolean;
}

/** What the list of a medication's doses says when a plan is set up or changed. */
export interface KnownDoses {
  readonly now: Date;
  /** When the owner got the medication. */
  readonly received: Date;
  /** All that was given or due while a plan ran. */
  readonly used: readonly UsedDose[];
  /** Given under a reminder that has been deleted since. */
  readonly givenBefore: Doses;
  readonly given: Doses;
  readonly notDone: Doses;
  readonly overdue: Doses;
  /** Still to come, ascending. */
  readonly open: Doses;
  /** Whether a plan ran at a time that has passed. */
  readonly hadPlan: (time: Date) => boolean;
  /** How many doses a day can have whose plan was changed on it. */
  readonly countPlaces: (day: Date, newTimes?: readonly Date[]) => number;
  /** What was due while no plan ran, since the first day of the schedule that is planned now. */
  readonly findUnreminded: (rule: ScheduleRule) => UsedDose[];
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
  const [firstDay] = isNewPackage && !rule.lastDay ? daysOf(rule, today) : [];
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

function takeNearest(times: Date[], date: Date): Date | undefined {
  const [nearest] = sortBy(times, (time) => Math.abs(+time - +date));
  return times.splice(times.indexOf(nearest), 1).at(0);
}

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
  const reminders = readReminders(group, now);
  // On the day on which a reminder was deleted, it counts as not given.
  const unrecordedBefore = group.combineAssignments(new Date(0)).filter(({ date, handled }) => {
    const { end = 0 } = reminders.find((reminder) => +date < reminder.end) ?? {};
    return !handled && date < lastDeletion && startOfDay(date) < startOfDay(new Date(end));
  });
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
    used: [...unrecordedBefore, ...givenBefore, ...given, ...overdue].map(({ date, plan }) => ({
      date,
      amount: plan?.getPlanMedicationDetailsModel()?.amount ?? 0,
    })),
    givenBefore,
    given,
    notDone,
    overdue,
    open,
    ...readGaps(reminders, group, [...unrecordedBefore, ...doses], givenBefore, now),
  };
}

/** From its set-up until it is deleted or has ended, with all changes. */
interface Reminder {
  readonly plans: PlanModel[];
  readonly start: number;
  end: number;
  /** The first plan of which a dose has fallen due, or was recorded. */
  firstToAsk?: PlanModel;
}

function readReminders(group: MedicationPlansGroup, now: Date): Reminder[] {
  const reminders: Reminder[] = [];
  for (const plan of group.plans.toReversed()) {
    const last = reminders.at(-1);
    const doses = plan.assignments.map(({ date }) => +date);
    const endOfLastDay = +atTime(new Date(Math.max(0, ...doses)), 24 * 60);
    const end = Math.min(endOfLastDay, +(plan.archived ?? Infinity));
    // A changed plan may still have the doses from before. The first one can have fallen due while it was being saved.
    const own = doses.filter((dose) => dose > (last?.end ?? 0));
    const start = Math.min(+plan.created, ...own);
    const hasAsked = plan.assignments.some(
      ({ date, handled }) => handled || +date < Math.min(end, +now),
    );
    const firstToAsk = hasAsked ? plan : undefined;
    if (last && start - last.end < CHANGE_MS) {
      last.plans.push(plan);
      last.firstToAsk ??= firstToAsk;
      last.end = end;
    } else reminders.push({ plans: [plan], start, end, firstToAsk });
  }
  // What was deleted before it asked for a dose was a mistake.
  return reminders.filter(({ end, firstToAsk }) => firstToAsk || end > +now);
}

/** What was due while no reminder ran is due as the next one was set up, also when that has been changed since. */
function readGaps(
  reminders: readonly Reminder[],
  group: MedicationPlansGroup,
  listed: Doses,
  givenBefore: Doses,
  now: Date,
): Pick<KnownDoses, 'hadPlan' | 'countPlaces' | 'findUnreminded'> {
  const hadPlan = (time: Date) => reminders.some(({ start, end }) => start <= +time && +time < end);

  const countPlaces = (day: Date, newTimes?: readonly Date[]) => {
    const plans = reminders
      .flatMap((reminder) => reminder.plans)
      .filter(({ created }) => startOfDay(created) === startOfDay(day));
    const lists = plans.map((plan) => readSavedTimes(plan, group).times);
    const counts = [...lists, ...(newTimes ? [newTimes] : [])].map(({ length }) => length);
    return counts.length > 1 ? Math.max(...counts) : Infinity;
  };

  const countTaken = (day: Date) =>
    listed.filter(
      ({ date, handled, performedDateUtc }) =>
        startOfDay(date) === +day && (handled ? performedDateUtc : date < now),
    ).length;

  const findUnreminded = (rule: ScheduleRule) => {
    const withDose = new Set(listed.map(({ date }) => +date));
    const due: UsedDose[] = [];
    for (const [index, reminder] of [...reminders, undefined].entries()) {
      const [from, to] = [reminders[index - 1]?.end ?? 0, reminder?.start ?? +now];
      if (from >= to) continue;
      const [setUp] = reminder?.plans ?? [];
      const savedTimes = setUp ? readSavedTimes(setUp, group).times : [];
      // A plan for the last tablets of a package may lack some, unless it has another day's doses, too.
      const areKnown =
        savedTimes.length >= rule.times.length ||
        savedTimes.length < (setUp?.assignments.length ?? 0);
      const times = areKnown ? savedTimes : rule.times;
      // A change before the first dose corrects a mistake.
      const { amount = rule.amount, customUserData: settings } =
        reminder?.firstToAsk?.getPlanMedicationDetailsModel() ?? {};
      const interval = settings
        ? { length: settings.frequency, unit: settings.frequencyUnit as TimeUnit }
        : rule.interval;
      const firstDayOfGap = new Date(startOfDay(new Date(from)));
      const lastDay = new Date(Math.min(to, +(rule.lastDay ?? Infinity)));
      for (const day of daysOf({ ...rule, interval, lastDay, isPeriod: false }, firstDayOfGap)) {
        if (due.length > MAX_DOSES) break;
        const dates = dosesOn(day, times);
        for (const { date } of givenBefore) {
          if (startOfDay(date) === +day) takeNearest(dates, date);
        }
        const inGap = dates.filter((date) => from <= +date && +date < to && !withDose.has(+date));
        // What had passed at the set-up can have been moved to a later time on the same day.
        const isDayOfSetUp = +day === startOfDay(new Date(to));
        const places = isDayOfSetUp ? countPlaces(day) - countTaken(day) : Infinity;
        const presumed = inGap.slice(0, Math.max(0, places));
        due.push(...presumed.map((date) => ({ date, amount, isNew: !reminder })));
      }
    }
    return due;
  };
  return { hadPlan, countPlaces, findUnreminded };
}
