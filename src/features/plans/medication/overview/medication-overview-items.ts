import type { MedicationDto } from '#api/medication';
import type { VeterinarianDto } from '#api/veterinarian';
import type { MedicationPlansGroup } from '#core/models/plans/medication-plans-group';
import {
  buildDistinctFilterTerms,
  FilterTermGroup,
  type FilterTermGroups,
} from '#shared/filter/filter-terms';
import { MedicationTypeLabel } from '../medication-types';

export interface MedicationOverviewItem {
  readonly id: string;
  readonly medication: MedicationDto;
  readonly veterinarian?: VeterinarianDto;
  /** Lives as long as the overview, so that reopened details show what was changed in them. */
  readonly group: MedicationPlansGroup;
}

export function toFilterTermGroups(
  items: readonly MedicationOverviewItem[],
): FilterTermGroups<MedicationOverviewItem> {
  return {
    type: new FilterTermGroup(
      'kalmio.ui.dashboard.dashboard-medication.medication-filter-modal.headline-types',
      buildDistinctFilterTerms(
        items,
        ({ medication }) => medication.medicationTypeId,
        (type) => MedicationTypeLabel[type],
      ),
    ),
    medication: new FilterTermGroup(
      'kalmio.ui.dashboard.dashboard-medication.medication-filter-modal.headline-medications',
      buildDistinctFilterTerms(items, ({ medication }) => medication.text),
    ),
    veterinarian: new FilterTermGroup(
      'kalmio.ui.dashboard.dashboard-medication.medication-filter-modal.headline-veterinarians',
      buildDistinctFilterTerms(items, ({ veterinarian }) => veterinarian),
    ),
  };
}
