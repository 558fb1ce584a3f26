import { readMidnight } from '#base/dates/calendar-day';
import { partitionBy, sortBy } from '#base/lists';
import type { AssignmentModel } from '#core/models/assignments/assignment-model';
import { CHANGE_MS, type MedicationPlansGroup } from '#core/models/plans/medication-plans-group';
import type { PlanModel } from '#core/models/plans/plan-model';
import type { TimeUnit } from '#core/models/type-identifiers/time-unit';
import { readSavedTimes } from './saved-times';
import { atTime, daysOf, dosesOn, MAX_DOSES, type ScheduleRule, startOfDay } from './schedule';

export type Doses = readonly AssignmentModel[];

/** What took its amount from the package, or counts as if it had. */
export interface UsedDose {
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
  /**
   * What was due while no plan ran, from the first day of the schedule that is planned now, but not from before the day on
   * which the owner got the medication.
   */
  readonly findUnreminded: (rule: ScheduleRule) => UsedDose[];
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
  const reminders = readReminders(group, now);
  // What was never recorded takes only from the package, unless its reminder was deleted on its day: then it counts as not
  // given.
  const unrecordedBefore = group.combineAssignments(new Date(0)).filter(({ date, handled }) => {
    const { end = 0 } = reminders.find((reminder) => +date < reminder.end) ?? {};
    return !handled && date < lastDeletion && startOfDay(date) < startOfDay(new Date(end));
  });
  const doses = sortBy(group.assignments, ({ date }) => date);
  const [givenBefore, given, notDone, overdue, open] = partitionBy(doses, [
    (dose) => dose.isPerformed() && !!dose.plan && dose.plan.created < lastDeletion,
    (dose) => dose.isPerformed(),
    (dose) => dose.handled,
    ({ date, plan }) => date < now || !!plan?.archived,
    () => true,
  ]);
  const used = [...unrecordedBefore, ...givenBefore, ...given, ...overdue];
  // A changed plan may have taken over the doses from before, which had the amount of the plan that ran then.
  const planOf = ({ date, plan }: AssignmentModel) =>
    plan && plan.created > date
      ? (plans.find(({ created, archived }) => created < date && Number(archived) > +date) ?? plan)
      : plan;
  return {
    now,
    received,
    used: used.map((dose) => ({
      date: dose.date,
      amount: planOf(dose)?.getPlanMedicationDetailsModel()?.amount ?? 0,
    })),
    givenBefore,
    given,
    notDone,
    overdue,
    open,
    ...readGaps(group, reminders, used, notDone, { now, received }),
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
  for (const [index, plan] of [...group.plans.entries()].reverse()) {
    const last = reminders.at(-1);
    const doses = plan.assignments.map(({ date }) => +date);
    const endOfLastDay = +atTime(new Date(Math.max(0, ...doses)), 24 * 60);
    const end = Math.min(endOfLastDay, +(plan.archived ?? Infinity));
    // A changed plan may still have the doses from before. The first one can have fallen due while it was being saved.
    const start = Math.min(+plan.created, ...doses.filter((dose) => dose > (last?.end ?? 0)));
    // Its doses can have moved to a later plan.
    const versions = group.plans.slice(0, index + 1);
    const hasAsked =
      plan.assignments.some(({ handled }) => handled) ||
      versions.some((one) => one.assignments.some(({ date }) => +date < Math.min(end, +now)));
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

/** What is known of the time when no reminder ran. */
function readGaps(
  group: MedicationPlansGroup,
  reminders: readonly Reminder[],
  used: Doses,
  notDone: Doses,
  { now, received }: Pick<KnownDoses, 'now' | 'received'>,
): Pick<KnownDoses, 'hadPlan' | 'countPlaces' | 'findUnreminded'> {
  const hadPlan = (time: Date) => reminders.some(({ start, end }) => start <= +time && +time < end);
  const isOn = (day: Date) => {
    const [start, end] = [startOfDay(day), +atTime(day, 24 * 60)];
    return (date: Date) => start <= +date && +date < end;
  };

  const countPlaces = (day: Date, newTimes?: readonly Date[]) => {
    const isOnDay = isOn(day);
    const plans = reminders
      .flatMap((reminder) => reminder.plans)
      .filter(({ created }) => isOnDay(created));
    const lists = plans.map((plan) => readSavedTimes(plan, group).times);
    const counts = [...lists, ...(newTimes ? [newTimes] : [])].map(({ length }) => length);
    return counts.length > 1 ? Math.max(...counts) : Infinity;
  };

  /** By what a dose before the reminder was due: as it was set up, also when it has been changed since. */
  const readSetUp = (reminder: Reminder | undefined, rule: ScheduleRule): ScheduleRule => {
    if (!reminder) return rule;
    const [plan] = reminder.plans;
    const { times } = readSavedTimes(plan, group);
    // A plan for the last tablets of a package may lack some, unless it has another day's doses, too.
    const areKnown = times.length >= rule.times.length || times.length < plan.assignments.length;
    // A change before the first dose corrects a mistake.
    const details = reminder.firstToAsk?.getPlanMedicationDetailsModel();
    const { frequency: length, frequencyUnit: unit } = details?.customUserData ?? {};
    return {
      ...rule,
      ...(areKnown && { times }),
      ...(details && { amount: details.amount }),
      ...(length && { interval: { length, unit: unit as TimeUnit } }),
    };
  };

  const findUnreminded = (rule: ScheduleRule) => {
    // Years of doses from before would fill the list.
    const start = Math.min(+received, +now);
    const usedDates = used.map(({ date }) => date);
    const settled = new Set([...usedDates, ...notDone.map(({ date }) => date)].map(Number));
    const due: UsedDose[] = [];
    for (const [index, reminder] of [...reminders, undefined].entries()) {
      const [from, to] = [reminders[index - 1]?.end ?? 0, reminder?.start ?? +now];
      if (from >= to) continue;
      const setUp = readSetUp(reminder, rule);
      const givenBefore = used
        .filter((dose) => dose.isPerformed() && +(dose.plan?.created ?? 0) < from)
        .map(({ date }) => date);
      const firstDayOfGap = new Date(startOfDay(new Date(Math.max(from, start))));
      const lastDay = new Date(Math.min(to, +(rule.lastDay ?? Infinity)));
      for (const day of daysOf({ ...setUp, lastDay, isPeriod: false }, firstDayOfGap)) {
        if (due.length > MAX_DOSES) break;
        const times = dosesOn(day, setUp.times);
        for (const date of givenBefore.filter(isOn(day))) takeNearest(times, date);
        const inGap = times.filter((time) => from <= +time && +time < to && !settled.has(+time));
        // What had passed at the set-up can have been moved to a later time on the same day.
        const isDayOfSetUp = +day === startOfDay(new Date(to));
        const places = isDayOfSetUp
          ? countPlaces(day) - usedDates.filter(isOn(day)).length
          : Infinity;
        const presumed = inGap.slice(0, Math.max(0, places));
        due.push(...presumed.map((date) => ({ date, amount: setUp.amount, isNew: !reminder })));
      }
    }
    return due;
  };
  return { hadPlan, countPlaces, findUnreminded };
}

/** Removes the time that is nearest to a date, and returns it. */
export function takeNearest(times: Date[], date: Date): Date | undefined {
  const [nearest] = sortBy(times, (time) => Math.abs(+time - +date));
  return times.splice(times.indexOf(nearest), 1).at(0);
}
