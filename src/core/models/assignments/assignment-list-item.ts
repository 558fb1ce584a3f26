import type {
  AssignmentDto,
  AssignmentGroupDto,
  AssignmentListItemDto,
} from '#api/assignment-records';
import { AssignmentListItemType } from '#api/enumerations';
import { AssignmentGroupModel } from './assignment-group-model';
import { AssignmentModel } from './assignment-model';

/** Lists show single tasks and groups of tasks side by side. */
export type AssignmentListItem = AssignmentModel | AssignmentGroupModel;

export function isAssignmentModel(item: unknown): item is AssignmentModel {
  return item instanceof AssignmentModel;
}

export function isAssignmentGroupModel(item: unknown): item is AssignmentGroupModel {
  return item instanceof AssignmentGroupModel;
}

export function isSingleAssignmentListItem(
  item: AssignmentListItemDto,
): item is AssignmentDto & { typeIdentifier: 'Single' } {
  return item.typeIdentifier === AssignmentListItemType.Single;
}

export function isMultipleAssignmentListItem(
  item: AssignmentListItemDto,
): item is AssignmentGroupDto & { typeIdentifier: 'Multiple' } {
  return item.typeIdentifier === AssignmentListItemType.Multiple;
}

/** The task itself, or the one that stands for a group. */
export function firstAssignmentOf(item: AssignmentListItem): AssignmentModel {
  return isAssignmentModel(item) ? item : item.getFirstAssignment();
}

/** The date by which lists place a task. */
export function assignmentDisplayDate(assignment: AssignmentModel): Date {
  return assignment.performedDate ?? assignment.getReminderOrAssignmentDate();
}
