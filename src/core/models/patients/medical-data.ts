import type {
  BloodGroupEntry,
  BloodTransfusionEntry,
  IntoleranceOrAllergyEntry,
  MedicationInformationEntry,
  PreExistingConditionEntry,
  SurgeryEntry,
} from '#api/patient-records';
import { hasValue } from '#base/presence';

export class MedicalData {
  /** Only there when a blood group is recorded. */
  declare bloodGroup?: BloodGroupEntry;

  constructor(
    public patientId: string,
    bloodGroup: BloodGroupEntry | null | undefined,
    public intolerancesOrAllergies: IntoleranceOrAllergyEntry[],
    public preExistingConditions: PreExistingConditionEntry[],
    public surgeries: SurgeryEntry[],
    public bloodTransfusions: BloodTransfusionEntry[],
    public medicationInformation: MedicationInformationEntry[],
  ) {
    if (hasValue(bloodGroup)) this.bloodGroup = bloodGroup;
  }
}
