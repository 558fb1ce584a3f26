import { inject } from '@angular/core';
import type {
  PatientAdditionalDetails,
  PrimaryAndEmergencyVeterinarians,
} from '#api/patient-records';
import type { VeterinarianListDto } from '#api/veterinarian';
import { SortComparers } from '#base/sort-comparers';
import { PatientService } from '#core/contracts/patient-service';
import { VeterinarianService } from '#core/contracts/veterinarian-service';
import { LoadedData } from '#shared/loaded-data/loaded-data';

export interface PatientDetailsRecord {
  readonly practiceList: VeterinarianListDto;
  readonly chosenPractices: PrimaryAndEmergencyVeterinarians;
  readonly additional: PatientAdditionalDetails;
}

/**
 * An animal's practices, stays abroad and notes. They load as one value because the backend stores
 * them whole: a save before everything is known would wipe the missing lists.
 */
export class PatientDetails {
  private readonly patientService = inject(PatientService);
  private readonly veterinarianService = inject(VeterinarianService);

  readonly data = new LoadedData(
    (patientId) => this.load(patientId),
    () => this.patientId(),
  );

  constructor(private readonly patientId: () => string) {}

  /** Sends the changed list together with the other one as it is now. */
  async saveAdditional(change: Partial<PatientAdditionalDetails>): Promise<void> {
    const stored = this.data.value()?.additional;
    if (!stored) throw new Error('the details are not loaded');
    const additional = { ...stored, ...change };
    await this.patientService.saveExtendedMedicalData(additional);
    this.data.value.update((record) => record && { ...record, additional });
  }

  async savePractices(chosenPractices: PrimaryAndEmergencyVeterinarians): Promise<void> {
    await this.patientService.savePrimaryAndEmergencyVeterinarians(chosenPractices);
    this.data.value.update((record) => record && { ...record, chosenPractices });
  }

  private async load(patientId: string): Promise<PatientDetailsRecord> {
    const [practiceList, chosenPractices, { notes, nonDomesticTravels }] = await Promise.all([
      this.veterinarianService.getVeterinarianList(),
      this.patientService.getPrimaryAndEmergencyVeterinarians(patientId),
      this.patientService.getPatientExtendedMedicalData(patientId),
    ]);
    const additional = {
      patientId,
      notes: notes.toSorted(SortComparers.byDate),
      nonDomesticTravels: nonDomesticTravels.toSorted(SortComparers.bySortOrder),
    };
    return { practiceList, chosenPractices, additional };
  }
}
