import type { DocumentDto } from '#api/shared-records';
import type { VeterinarianDto } from '#api/veterinarian';
import type { PatientModel } from '../patients/patient-model';
import type { MedicationViewModel } from './medication-view-model';

export interface MedicationsPerDay {
  /** The treatment date that the medications share, as the backend sends it. */
  readonly dayString: string;
  readonly medications: MedicationViewModel[];
}

export class MedicationsPerPatient {
  constructor(
    readonly patient: PatientModel | undefined,
    readonly medicationsPerDay: MedicationsPerDay[],
  ) {}
}

/** A document that names medications, such as a prescription, with all of them by animal and day. */
export class MedicationSourceDetailViewModel {
  constructor(
    readonly id: string,
    readonly document: DocumentDto | null,
    readonly medicationSourceTypeId: string,
    readonly medicationsPerPatient: MedicationsPerPatient[],
    readonly veterinarian: VeterinarianDto | undefined,
  ) {}
}
