import type { ActivityStreamReferences } from '#api/activity-stream-records';
import { mapByKeySelect } from '#base/lists';
import type {
  ActivityStreamItemViewModel,
  ActivityStreamPage,
  ActivityStreamViewModel,
} from './activity-stream-view-model';

const REFERENCE_MAPS: readonly (keyof ActivityStreamReferences)[] = [
  'referencedPatients',
  'referencedVeterinarians',
  'referencedAppointments',
  'referencedInvoices',
  'referencedStatements',
  'referencedMedications',
  'referencedMedicationSources',
  'referencedHealthRecordPackages',
  'referencedWeights',
  'referencedPlans',
  'referencedAssignments',
  'referencedAssignmentGroups',
  'referencedMedicationPlans',
  'referencedRouteOfAdministrations',
  'referencedMedicationUnits',
  'referencedAttachedMessages',
];

/** Generated entries have no id, so each of them is its own key. */
function keyOf(entry: ActivityStreamItemViewModel): unknown {
  const { id, createdUtc } = entry.activityStreamItem;
  return id ? `${id}_${createdUtc}` : entry;
}

/** Adds a page to the timeline: known items stay where they are, records are replaced by the page's. */
export function mergeActivityStream(
  viewModel: ActivityStreamViewModel,
  page: ActivityStreamPage,
  newItems: readonly ActivityStreamItemViewModel[],
): void {
  const items = mapByKeySelect(
    [...viewModel.activityStreamViewItems, ...newItems],
    keyOf,
    (item) => item,
  );
  viewModel.activityStreamViewItems = [...items.values()];

  const data = viewModel.activityStreamDataModel;
  for (const name of REFERENCE_MAPS) {
    Object.assign(data, { [name]: { ...data[name], ...page[name] } });
  }
  data.effectiveFeatures = page.effectiveFeatures;
}
