import { hasDied } from '#core/models/patients/has-died';
import type { MedicationPlansGroup } from '#core/models/plans/medication-plans-group';
import { isReminderMedicationType } from './medication-types';

/**
 * What the owner can do about a medication's reminders: "edit" stands for changing and deleting the plan. One
 * that still runs can always be stopped, even if an earlier plan was completed.
 */
export function getReminderAction(group: MedicationPlansGroup): 'set' | 'edit' | null {
  if (!isReminderMedicationType(group.medication?.medicationTypeId)) return null;
  const active = group.getActivePlan();
  if (active) return active.isCompleted() ? null : 'edit';
  return group.hasCompletedPlan || hasDied(group.patient) ? null : 'set';
}
