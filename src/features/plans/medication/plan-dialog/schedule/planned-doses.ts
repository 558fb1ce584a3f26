import { sortBy } from '#base/lists';
import type { MedicationPlansGroup } from '#core/models/plans/medication-plans-group';
import {
  daysOf,
  dosesInPackage,
  dosesOn,
  MAX_DOSES,
  type ScheduleRule,
  startOfDay,
} from '#features/plans/medication/plan-dialog/schedule/schedule';

interface UsedDose {
  readonly date: Date;
  readonly amount: number;
}

/** What the list of a medication's doses says when a plan is set up or changed. */
export interface KnownDoses {
  readonly now: Date;
  /** Given, or overdue and not recorded yet. One that was marked as not done is neither used nor open. */
  readonly used: readonly UsedDose[];
  /** Still to come, ascending. */
  readonly open: readonly Date[];
  /** When the medication's very first plan was set up. What is older, nobody could record. */
  readonly since: Date;
}

export interface PlannedDoses {
  readonly sent: readonly Date[];
  /** How many doses of the schedule are over. */
  readonly past: number;
  /** How much of the medication they all take, the past ones too. */
  readonly needed: number;
}

/**
 * The doses to send for a new or changed schedule. Each used dose uses up one of the times of its day: its own, if the
 * schedule still has it, or else the earliest. The times that are left and still to come are sent.
 */
export function planDoses(rule: ScheduleRule, known: KnownDoses): PlannedDoses {
  const usedByDay = Map.groupBy(known.used, ({ date }) => startOfDay(date));
  const used = known.used.filter(({ date }) => date >= rule.firstDay);
  const usedAmount = used.reduce((sum, { amount }) => sum + amount, 0);
  const dosesLeft = Math.max(dosesInPackage(rule.content - usedAmount, rule.amount), 0);
  const limit = rule.lastDay ? Infinity : dosesLeft;
  const doses: Date[] = [];
  for (const day of daysOf(rule)) {
    const times = dosesOn(day, rule.times);
    const left = times.filter((time) => time >= known.since);
    for (const { date } of usedByDay.get(startOfDay(day)) ?? []) {
      const own = left.findIndex((time) => Number(time) === Number(date));
      left.splice(Math.max(own, 0), 1);
    }
    // What was due before the first plan counts as given.
    const unrecorded = times.filter((time) => time < known.since);
    doses.push(...unrecorded, ...left.filter((time) => time >= known.now));
    if (doses.length >= limit || doses.length > MAX_DOSES) break;
  }
  const planned = doses.slice(0, limit);
  const sent = planned.filter((dose) => dose >= known.now);
  return {
    sent,
    past: used.length + planned.length - sent.length,
    needed: usedAmount + planned.length * rule.amount,
  };
}

export function readKnownDoses(group: MedicationPlansGroup): KnownDoses {
  const now = new Date();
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
  return { now, used, open: sortBy(open, Number), since: plans.at(-1)?.created ?? now };
}
