import { formatShortDate } from '#base/dates/format-date';
import type { FormatService } from '#core/contracts/format-service';
import type { MedicationPlansGroup } from '#core/models/plans/medication-plans-group';
import { hasPackageContent, MedicationTypeIcon, MedicationTypeLabel } from './medication-types';

/** What the practice sent about a medication, as plain texts. What it left out is empty. */
export function describeMedication(
  { medication, veterinarian, patient }: MedicationPlansGroup,
  format: FormatService,
) {
  if (!medication || !veterinarian || !patient) return undefined;
  const { medicationTypeId, treatmentDateUtc } = medication;
  return {
    medication,
    veterinarian,
    patient,
    iconName: MedicationTypeIcon[medicationTypeId],
    typeLabel: MedicationTypeLabel[medicationTypeId],
    packageContent: hasPackageContent(medication)
      ? format.formatMedicationPackageContent(medication)
      : '',
    treatmentDate: treatmentDateUtc && formatShortDate(treatmentDateUtc),
    startAndDuration: format.formatMedicationInstructionsStartAndDuration(medication, veterinarian),
    dosage: format.formatMedicationInstructionsDosage(medication),
  };
}
