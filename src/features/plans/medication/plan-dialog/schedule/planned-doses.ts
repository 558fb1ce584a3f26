import type { EarlierPlan } from './earlier-plans';
import { atTime } from './schedule';

export interface PlannedDoses {
  /** What the new plan is saved with. */
  readonly sent: readonly Date[];
  /** The doses of today that were still to come, and get lost without another one in their place. */
  readonly removed: readonly Date[];
}

/**
 * What is left of a new schedule when it takes the place of the earlier plans, given oldest first. Whatever
 * has been given or is due on a day counts against the new times of that day, or the animal would get
 * a dose twice.
 */
export function planDoses(
  schedule: readonly Date[],
  earlierPlans: readonly EarlierPlan[],
  now: Date,
): PlannedDoses {
  const today = startOfDay(now);
  const isToday = isOn(today);
  const settled = earlierPlans.flatMap((plan) => plan.settled).filter((dose) => +dose >= today);
  const touchedDays = new Set(settled.map(startOfDay));
  const toCome = schedule.filter((dose) => +dose >= today);
  const sent = [...Map.groupBy(toCome, startOfDay)]
    .flatMap(([day, doses]) =>
      touchedDays.has(day)
        ? withoutSettled(doses, settled, countUsedTimes(earlierPlans, day))
        : doses,
    )
    .filter((dose) => dose >= now);
  const open = earlierPlans.flatMap((plan) => plan.open).filter(isToday);
  return { sent, removed: findRemoved(open, sent.filter(isToday)) };
}

const startOfDay = (date: Date): number => atTime(date, 0).getTime();
const isOn = (day: number) => (date: Date) => startOfDay(date) === day;

/** The doses that are in the first list only. */
function without(doses: readonly Date[], others: readonly Date[]): readonly Date[] {
  const instants = new Set(others.map(Number));
  return doses.filter((dose) => !instants.has(Number(dose)));
}

/** A dose whose time stays is settled itself, also when it was recorded ahead of others. */
function withoutSettled(
  doses: readonly Date[],
  settled: readonly Date[],
  usedTimes: number,
): readonly Date[] {
  const others = without(doses, settled);
  return others.slice(Math.max(usedTimes - (doses.length - others.length), 0));
}

/**
 * How many times of the day are used up. A plan that was set up in the middle of the day has no doses at its
 * earlier times. They are used up too as soon as one of its doses is settled, since that one began the day.
 */
function countUsedTimes(plans: readonly EarlierPlan[], day: number): number {
  return plans.reduce((used, { times, ...plan }) => {
    const settled = plan.settled.filter(isOn(day));
    const first = plan.doses.find(isOn(day));
    if (!settled.length || !first) return used;
    const skipped = times.filter((time) => atTime(new Date(day), time) < first);
    return Math.max(used, skipped.length) + settled.length;
  }, 0);
}

/** Each dose at a new time takes the place of the nearest one that isn't kept. */
function findRemoved(open: readonly Date[], sent: readonly Date[]): readonly Date[] {
  return without(sent, open).reduce(
    (left, added) => {
      const distances = left.map((dose) => Math.abs(Number(dose) - Number(added)));
      return left.toSpliced(distances.indexOf(Math.min(...distances)), left.length ? 1 : 0);
    },
    without(open, sent),
  );
}
