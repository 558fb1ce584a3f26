import type { IconName } from '#base/icon-name';
import type { AssignmentModel } from '#core/models/assignments/assignment-model';
import type { AttentionLevel } from '#core/models/attention-level';
import { AssignmentStateFilter } from '#core/models/type-identifiers/assignment-state-filter';

const { Handled, NotHandled, Due, Future, Overdue } = AssignmentStateFilter;

export const AssignmentStateIcon: Readonly<Record<AssignmentStateFilter, IconName>> = {
  [Overdue]: 'question',
  [Due]: 'bell',
  [Future]: 'bell',
  [NotHandled]: 'close',
  [Handled]: 'check',
};

export const AssignmentStateAttentionLevel: Readonly<
  Record<AssignmentStateFilter, AttentionLevel>
> = {
  [Overdue]: 'medium',
  [Due]: 'medium',
  [Future]: 'neutral',
  [NotHandled]: 'urgent',
  [Handled]: 'info',
};

/** An open task is judged by its calendar day on the device, not by its time of day. */
export function getAssignmentState(assignment: AssignmentModel): AssignmentStateFilter {
  if (assignment.isHandled()) return assignment.isPerformed() ? Handled : NotHandled;
  if (assignment.isAssignmentDateForToday()) return Due;
  return assignment.isPlannedForFuture() ? Future : Overdue;
}
