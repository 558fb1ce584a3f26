import type { MedicationDto } from '#api/medication';

/** A medication as a source document shows it. Without usage instructions the texts stay unset. */
export class MedicationViewModel {
  readonly formattedDosage?: string;
  readonly formattedDuration?: string;
  readonly remarks?: string | null;

  constructor(
    readonly medicationModel: MedicationDto,
    readonly firstSeenText: string,
  ) {
    const { usageInstructions, remarks } = medicationModel;
    if (!usageInstructions) return;
    const { frequencyOfAdministration, routeOfAdministration } = usageInstructions;
    this.formattedDosage = [frequencyOfAdministration, routeOfAdministration]
      .filter(Boolean)
      .join(', ');
    this.formattedDuration = usageInstructions.durationOfAdministration;
    this.remarks = remarks;
  }
}
