import { MINUTE_MS } from '#base/dates/durations';
import { sortBy } from '#base/lists';
import type { MedicationPlansGroup } from '#core/models/plans/medication-plans-group';
import type { PlanModel } from '#core/models/plans/plan-model';
import {
  daysOf,
  dosesInPackage,
  dosesOn,
  type Package,
  type ScheduleRule,
  startOfDay,
} from '#features/plans/medication/plan-dialog/schedule/schedule';

interface UsedDose {
  readonly date: Date;
  readonly amount: number;
}

/** What the list of a medication's doses says when a plan is set up or changed. */
export interface KnownDoses {
  /** Given, or overdue and not recorded yet. One that was marked as not done is neither used nor open. */
  readonly used: readonly UsedDose[];
  /** Still to come, ascending. */
  readonly open: readonly Date[];
  /** When the medication's very first plan was set up. */
  readonly since: Date;
  /** When the present course was set up, however often its plan has been changed since. */
  readonly courseBegan: Date;
}

export interface PlannedDoses {
  readonly sent: readonly Date[];
  /** How many doses of the schedule are over. */
  readonly past: number;
}

/**
 * The doses to send for a new or changed schedule. Each used dose uses up one of the times of its day: its own, if the
 * schedule still has it, or else the earliest. The times that are left and still to come are sent.
 */
export function planDoses(rule: ScheduleRule, known: KnownDoses, now: Date): PlannedDoses {
  const usedByDay = Map.groupBy(known.used, ({ date }) => startOfDay(date));
  const ofCourse = known.used.filter(
    ({ date }) => date >= rule.firstDay && date >= known.courseBegan,
  );
  const limit = 'content' in rule.end ? dosesLeftIn(rule.end, ofCourse) : Infinity;
  const sent: Date[] = [];
  // Nobody recorded what was given before the course was set up, so its times count as given.
  let unrecorded = 0;
  for (const day of daysOf(rule)) {
    const times = dosesOn(day, rule.times);
    const counted = times.filter((time) => time >= known.since);
    const used = (usedByDay.get(startOfDay(day)) ?? []).map(({ date }) => Number(date));
    const left = counted.filter((time) => !used.includes(Number(time)));
    left.splice(0, used.length - (counted.length - left.length));
    sent.push(...left.filter((time) => time >= now));
    unrecorded += times.filter((time) => time < known.courseBegan).length;
    if (unrecorded + sent.length >= limit) break;
  }
  return {
    sent: sent.slice(0, Math.max(limit - unrecorded, 0)),
    past: unrecorded + ofCourse.length,
  };
}

const dosesLeftIn = ({ content, amount }: Package, used: readonly UsedDose[]): number =>
  dosesInPackage({ content: used.reduce((left, dose) => left - dose.amount, content), amount });

export function readKnownDoses(group: MedicationPlansGroup, now: Date): KnownDoses {
  const plans = group.getPlans();
  const used: UsedDose[] = [];
  const open: Date[] = [];
  for (const plan of plans) {
    const amount = plan.getPlanMedicationDetailsModel()?.amount ?? 0;
    for (const { id } of plan.getAssignments()) {
      // The group leaves out the doses that a later plan has replaced.
      const dose = group.getAssignment(id);
      if (!dose || dose.isNotPerformedAndHandled()) continue;
      const date = dose.getDateUtc();
      if (dose.isPerformed() || date < (plan.archived ?? now)) used.push({ date, amount });
      else if (plan.isActive()) open.push(date);
    }
  }
  return {
    used,
    open: sortBy(open, Number),
    since: plans.at(-1)?.created ?? now,
    courseBegan: group.hasActivePlan ? firstPlanOfCourse(plans).created : now,
  };
}

/** A plan that was replaced ended when its successor came. One that was deleted ended its course. */
function firstPlanOfCourse(plans: readonly PlanModel[]): PlanModel {
  const isFirst = (plan: PlanModel, former?: PlanModel) =>
    Number(former?.archived ?? 0) < Number(plan.created) - MINUTE_MS;
  return plans.find((plan, index) => isFirst(plan, plans[index + 1])) ?? plans[0];
}
