import { formatShortDate } from '#base/dates/format-date';
import type { AssignmentGroupModel } from '#core/models/assignments/assignment-group-model';
import {
  type AssignmentListItem,
  firstAssignmentOf,
  isAssignmentModel,
} from '#core/models/assignments/assignment-list-item';
import type { AssignmentModel } from '#core/models/assignments/assignment-model';
import type { LanguageService } from '#i18n/language-service';
import { assignmentStateText } from '../assignment-state/assignment-states';

/**
 * The vaccinations of a group in one line, the highest order first. Its screens show the state of the one that stands for
 * it, so those that differ say so, such as "Rabies (Not done)".
 */
export function vaccinationNames(
  item: AssignmentListItem,
  languageService: LanguageService,
): string {
  const first = firstAssignmentOf(item);
  const stateOf = (vaccination: AssignmentModel) =>
    first.isPerformed() && vaccination.isPerformed()
      ? formatShortDate(vaccination.performedDate)
      : assignmentStateText(vaccination, languageService);
  const vaccinations = isAssignmentModel(item) ? [item] : item.getSortedAssignments();
  return vaccinations
    .map((vaccination) => {
      const state = stateOf(vaccination);
      return state === stateOf(first) ? vaccination.name : `${vaccination.name} (${state})`;
    })
    .join(', ');
}

/** What an appointment for the group is booked for. */
export function openVaccinationNames(group: AssignmentGroupModel): string {
  const open = group.getSortedAssignments().filter((vaccination) => !vaccination.isHandled());
  return open.map(({ name }) => name).join(', ');
}
