import { readMidnight } from '#base/dates/calendar-day';
import { formatShortDate } from '#base/dates/format-date';
import type { FormatService } from '#core/contracts/format-service';
import type { MedicationPlansGroup } from '#core/models/plans/medication-plans-group';
import { hasPackageContent, MedicationTypeIcon, MedicationTypeLabel } from './medication-types';

/** What the practice sent about a medication, as plain texts. What it left out is empty. */
export function describeMedication(
  { medication, veterinarian, patient }: MedicationPlansGroup,
  format: FormatService,
) {
  if (!medication || !patient) return undefined;
  const { medicationTypeId, treatmentDateUtc } = medication;
  const treatmentDay = readMidnight(treatmentDateUtc, veterinarian?.lastKnownTimeZoneIana);
  return {
    medication,
    veterinarian,
    patient,
    iconName: MedicationTypeIcon[medicationTypeId],
    typeLabel: MedicationTypeLabel[medicationTypeId],
    packageContent: hasPackageContent(medication)
      ? format.formatMedicationPackageContent(medication)
      : '',
    treatmentDate: treatmentDateUtc && formatShortDate(treatmentDay ?? treatmentDateUtc),
    startAndDuration: format.formatMedicationInstructionsStartAndDuration(medication, veterinarian),
    dosage: format.formatMedicationInstructionsDosage(medication),
  };
}
