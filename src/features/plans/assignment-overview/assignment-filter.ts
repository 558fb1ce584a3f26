import type { AssignmentList } from '#core/models/assignments/assignment-list';
import type { AssignmentListItem } from '#core/models/assignments/assignment-list-item';
import { AssignmentType } from '#core/models/type-identifiers/assignment-type';
import { buildDistinctFilterTerms, FilterTermGroup } from '#shared/filter/filter-terms';

const TYPE_LABELS: Readonly<Partial<Record<string, string>>> = {
  [AssignmentType.Treatment]:
    'kalmio.ui.dashboard.dashboard-reminders.filter-reminder-types.treatment',
  [AssignmentType.Therapy]: 'kalmio.ui.dashboard.dashboard-reminders.filter-reminder-types.therapy',
  [AssignmentType.Vaccination]:
    'kalmio.ui.dashboard.dashboard-reminders.filter-reminder-types.vaccination',
  [AssignmentType.Medication]:
    'kalmio.ui.dashboard.dashboard-reminders.filter-reminder-types.medication-administration',
};

/** The filter's choices: whatever animals, practices, medications and kinds occur in the list. */
export function assignmentFilterGroups(list: AssignmentList) {
  const [patients, , veterinarians] = list.getFilterData();
  const group = (
    title: string,
    valueOf: (item: AssignmentListItem) => string | null | undefined,
    shown: (value: string) => unknown,
  ) =>
    new FilterTermGroup(
      title,
      buildDistinctFilterTerms(list.getAssignmentListItems(), valueOf, shown),
    );

  return {
    patients: group(
      'kalmio.ui.dashboard.dashboard-medication.medication-reminder-list-filter-modal.headline-animals',
      (item) => item.patient?.patientId,
      (id) => patients.find(({ patientId }) => patientId === id),
    ),
    veterinarians: group(
      'kalmio.ui.dashboard.dashboard-medication.medication-reminder-list-filter-modal.headline-veterinarians',
      (item) => item.veterinarian?.id,
      (id) => veterinarians.find((veterinarian) => veterinarian.id === id),
    ),
    medicationName: group(
      'kalmio.ui.dashboard.dashboard-medication.medication-reminder-list-filter-modal.headline-medications',
      (item) => item.medication?.text,
      (text) => text,
    ),
    assignmentTypes: group(
      'kalmio.ui.dashboard.dashboard-medication.medication-reminder-list-filter-modal.headline-reminder-types',
      (item) => item.assignmentType?.id,
      (id) => TYPE_LABELS[id],
    ),
  };
}
