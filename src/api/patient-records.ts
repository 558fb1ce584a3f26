import type {
  AnimalSpecificDataDto,
  ImageDto,
  LivestockSpecificDataDto,
  PatientUpdateModel,
  ReferenceDataItemDto,
} from './shared-records';
import type { VeterinarianDto } from './veterinarian';

/** One weighing. */
export interface PatientWeight {
  id: string;
  /** In the unit that was used. */
  value: number;
  userUsesPoundsInsteadOfKilograms: boolean;
  valueInKilograms: number;
  valueInPounds: number;
  timeStampUtc: string;
  estimated: boolean;
  /** The entry has been deleted. */
  markedHidden: boolean;
}

export interface PatientWeightCreateModel {
  timeStampUtc: string;
  usesPoundsInsteadOfKilograms: boolean;
  weight: number;
  estimated: boolean;
}

/** An animal, or a livestock group: exactly one of the two specific parts is there. */
export interface PatientDto {
  patientId: string;
  name: string;
  speciesId: string | null;
  speciesText: string | null;
  speciesResourceKey: string | null;
  breedId: string | null;
  breedText: string | null;
  breedResourceKey: string | null;
  breedTypeId: string | null;
  foodProducing: boolean;
  deceased: boolean;
  isHidden: boolean;
  federalOperationsUnitIdentifier: string | null;
  /** The latest weighing. */
  weight: PatientWeight | null;
  avatarImage: ImageDto | null;
  backgroundImage: ImageDto | null;
  animalSpecificData: AnimalSpecificDataDto | null;
  livestockSpecificData: LivestockSpecificDataDto | null;
}

interface MedicalDataEntry {
  id: string;
  notes: string | null;
  /** Null on a new entry. */
  sortOrder: number | null;
}

/** Like every medical entry, it holds either an item of the reference data or a text that the owner typed. */
export interface BloodGroupEntry {
  id: string;
  bloodGroupId: string | null;
  bloodGroupResourceKey: string | null;
  customText: string | null;
}

export interface IntoleranceOrAllergyEntry extends MedicalDataEntry {
  intoleranceOrAllergyId: string | null;
  intoleranceOrAllergyResourceKey: string | null;
  customText: string | null;
}

export interface PreExistingConditionEntry extends MedicalDataEntry {
  preExistingConditionId: string | null;
  preExistingConditionResourceKey: string | null;
  customText: string | null;
}

export interface MedicationInformationEntry extends MedicalDataEntry {
  medicationId: string | null;
  medicationText: string | null;
  customText: string | null;
}

export interface SurgeryEntry extends MedicalDataEntry {
  surgeryId: string | null;
  surgeryResourceKey: string | null;
  customText: string | null;
  /** Empty when the day is unknown. */
  timeStampUtc: string;
}

export interface BloodTransfusionEntry extends MedicalDataEntry {
  donorSpeciesId: string | null;
  donorSpeciesResourceKey: string | null;
  donorSpeciesText: string | null;
  donorBloodGroupId: string | null;
  donorBloodGroupResourceKey: string | null;
  donorBloodGroupText: string | null;
  /** Empty when the day is unknown. */
  timeStampUtc: string;
}

/** Read whole and saved whole. */
export interface MedicalData {
  patientId: string;
  /** Absent when none is recorded. */
  bloodGroup?: BloodGroupEntry;
  intolerancesOrAllergies: IntoleranceOrAllergyEntry[];
  preExistingConditions: PreExistingConditionEntry[];
  medicationInformation: MedicationInformationEntry[];
  surgeries: SurgeryEntry[];
  bloodTransfusions: BloodTransfusionEntry[];
}

/** A stay abroad. */
export interface NonDomesticTravel {
  id: string;
  countryId: string;
  countryResourceKey?: string | null;
  regionText: string;
  startUtc?: string | null;
  endUtc?: string | null;
  notes: string;
  /** Counted from 1. */
  sortOrder: number;
}

export interface PatientNote {
  id: string;
  text: string;
  timeStampUtc: string;
  sortOrder?: number | null;
}

/** Read whole and saved whole. */
export interface PatientAdditionalDetails {
  patientId: string;
  nonDomesticTravels: NonDomesticTravel[];
  notes: PatientNote[];
}

export interface PrimaryAndEmergencyVeterinarians {
  patientId: string;
  primary: string[];
  emergency: string[];
  referencedVeterinarians: VeterinarianDto[];
}

export interface PatientMergeRequest {
  survivingPatientId: string;
  perishingPatientIds: string[];
  /** Null keeps the values of the surviving patient. */
  survivingPatientUpdate: PatientUpdateModel | null;
  survivingPatientHidden: boolean;
  survivingPatientAvatarImageId: string | null;
  survivingPatientBackgroundImageId: string | null;
}

export interface AvailableMergeTargets {
  availableMergeTargets: PatientDto[] | null;
}

/** The reference data that pickers offer first for this patient. */
export interface PatientReferenceDataFavorites {
  bloodGroups: ReferenceDataItemDto[];
}

/** The response to creating a patient. */
export interface CreatedPatient {
  patientId: string;
}
