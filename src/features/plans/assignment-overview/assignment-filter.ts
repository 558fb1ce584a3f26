import type { AssignmentList } from '#core/models/assignments/assignment-list';
import { findPatient } from '#core/models/referenced-data';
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
  const items = list.getAssignmentListItems();

  return {
    patients: new FilterTermGroup(
      'kalmio.ui.dashboard.dashboard-medication.medication-reminder-list-filter-modal.headline-animals',
      buildDistinctFilterTerms(
        items,
        (item) => item.patient?.patientId,
        (id) => findPatient(patients, id),
      ),
    ),
    veterinarians: new FilterTermGroup(
      'kalmio.ui.dashboard.dashboard-medication.medication-reminder-list-filter-modal.headline-veterinarians',
      buildDistinctFilterTerms(
        items,
        (item) => item.veterinarian?.id,
        (id) => veterinarians.find((veterinarian) => veterinarian.id === id),
      ),
    ),
    medicationName: new FilterTermGroup(
      'kalmio.ui.dashboard.dashboard-medication.medication-reminder-list-filter-modal.headline-medications',
      buildDistinctFilterTerms(items, (item) => item.medication?.text),
    ),
    assignmentTypes: new FilterTermGroup(
      'kalmio.ui.dashboard.dashboard-medication.medication-reminder-list-filter-modal.headline-reminder-types',
      buildDistinctFilterTerms(
        items,
        (item) => item.assignmentType?.id,
        (id) => TYPE_LABELS[id],
      ),
    ),
  };
}
