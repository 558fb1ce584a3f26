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
  const toCome = schedule.filter((dose) => +dose >= today);
  const sent = [...Map.groupBy(toCome, startOfDay)]
    .flatMap(([day, doses]) => {
      const settledThatDay = settled.filter(isOn(day));
      if (!settledThatDay.length) return doses;
      const recordedAhead = settledThatDay.filter((dose) => dose > now);
      // A dose whose time stays is settled itself. One that was recorded ahead stands for the nearest new time, and
      // any other for the first one that is left.
      const left = withoutNearest(without(doses, settledThatDay), without(recordedAhead, doses));
      const usedTimes = countUsedTimes(earlierPlans, day);
      return left.slice(Math.max(usedTimes - (doses.length - left.length), 0));
    })
    .filter((dose) => dose >= now);

  const open = earlierPlans.flatMap((plan) => plan.open).filter(isToday);
  const sentToday = sent.filter(isToday);
  // Each dose at a new time takes the place of the nearest one that isn't kept.
  const removed = withoutNearest(without(open, sentToday), without(sentToday, open));
  return { sent, removed };
}

const startOfDay = (date: Date): number => atTime(date, 0).getTime();
const isOn = (day: number) => (date: Date) => startOfDay(date) === day;

/** The doses that are in the first list only. */
function without(doses: readonly Date[], others: readonly Date[]): readonly Date[] {
  const instants = new Set(others.map(Number));
  return doses.filter((dose) => !instants.has(Number(dose)));
}

/** Leaves out one dose for each of the others: the one nearest to it. */
function withoutNearest(doses: readonly Date[], others: readonly Date[]): readonly Date[] {
  return others.reduce((left, other) => {
    const distances = left.map((dose) => Math.abs(Number(dose) - Number(other)));
    return left.toSpliced(distances.indexOf(Math.min(...distances)), left.length ? 1 : 0);
  }, doses);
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
