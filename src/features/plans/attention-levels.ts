import type { AssignmentModel } from '#core/models/assignments/assignment-model';
import type { AttentionLevel } from '#core/models/attention-level';
import type { PlanModel } from '#core/models/plans/plan-model';

/** A task that was closed without being done stands out; `whileOpen` is the level until it is closed. */
export function assignmentAttentionLevel(
  assignment: AssignmentModel,
  whileOpen: AttentionLevel = 'neutral',
): AttentionLevel {
  if (!assignment.isHandled()) return whileOpen;
  return assignment.isPerformed() ? 'info' : 'urgent';
}

/** A plan that ended with tasks left undone stands out. */
export function planAttentionLevel(plan: PlanModel): AttentionLevel {
  if (!plan.isCompleted()) return 'neutral';
  return plan.areAllAssignmentsPerformed() ? 'info' : 'urgent';
}

/** Says in words what `planAttentionLevel` tells by colour. */
export function planStateKey(plan: PlanModel): string {
  if (!plan.isCompleted()) return '';
  return plan.areAllAssignmentsPerformed()
    ? 'kalmio.ui.dashboard.treatment-plan.details.all-done'
    : 'kalmio.ui.dashboard.treatment-plan.details.partly-done';
}

/** In task lists an open task also stands out while it waits for an appointment to be booked. */
export function listItemAttentionLevel(assignment: AssignmentModel): AttentionLevel {
  return assignmentAttentionLevel(
    assignment,
    assignment.canMakeAppointment() ? 'medium' : 'neutral',
  );
}
