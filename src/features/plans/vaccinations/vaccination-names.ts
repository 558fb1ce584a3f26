import {
  type AssignmentListItem,
  isAssignmentModel,
} from '#core/models/assignments/assignment-list-item';

/** The vaccinations of a group in one line, the highest order first. */
export function vaccinationNames(item: AssignmentListItem): string {
  const vaccinations = isAssignmentModel(item) ? [item] : item.getSortedAssignments();
  return vaccinations.map(({ name }) => name).join(', ');
}
