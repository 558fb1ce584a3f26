/*
 * Finds the icon of a plan or task in two steps: the model's class selects one of two tables, and
 * its `typeId` is the key in it.
 */
import type { IconName } from '#base/icon-name';
import { AssignmentModel } from '#core/models/assignments/assignment-model';
import { PlanModel } from '#core/models/plans/plan-model';
import { AssignmentType } from '#core/models/type-identifiers/assignment-type';
import { PlanType } from '#core/models/type-identifiers/plan-type';

const PLAN_ICONS: Partial<Record<string, IconName>> = {
  [PlanType.TherapyPlan]: 'therapy-plans',
  [PlanType.TreatmentPlan]: 'treatment-plans',
  [PlanType.VaccinationPlan]: 'vaccination-plan',
};

/**
 * A type without an entry yields undefined, which `Partial` makes callers handle.
 */
const ASSIGNMENT_ICONS: Partial<Record<string, IconName>> = {
  [AssignmentType.Treatment]: 'doctor',
  [AssignmentType.Therapy]: 'therapy',
  [AssignmentType.Vaccination]: 'vaccination',
  [AssignmentType.Medication]: 'medicine',
};

/** Medication plans and medication pick-ups have no icon. */
export function getPlanOrAssignmentIconName(item: unknown): IconName | undefined {
  // Plans are looked up in their own table alone; an item of neither class gets undefined.
  if (item instanceof PlanModel) return PLAN_ICONS[item.typeId];
  return item instanceof AssignmentModel ? ASSIGNMENT_ICONS[item.typeId] : undefined;
}
