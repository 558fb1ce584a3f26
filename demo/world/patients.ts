/*
 * Builds, edits and presents patients and their weights. A new patient starts as a blank record
 * that goes through the same update as later edits. Weights are kept as a separate list with
 * hidden entries included, and the current one is worked out only when a patient is handed out as
 * a DTO. The record is changed in place, so holders of a patient see an update at once.
 */
import { randomUUID } from 'node:crypto';
import type {
  MedicalData,
  PatientAdditionalDetails,
  PatientDto,
  PatientWeight,
  PatientWeightCreateModel,
} from '#api/patient-records';
import type { PatientUpdateModel } from '#api/shared-records';
import { BREEDS, SPECIES } from './reference-data.ts';

/** An animal or a livestock group, with all that is recorded about it. */
export interface Patient {
  readonly id: string;
  readonly record: Omit<PatientDto, 'weight'>;
  readonly weights: PatientWeight[];
  /**
   * A merge replaces this object and the details as a whole, so read them from the patient again
   * afterwards.
   */
  medicalData: MedicalData;
  details: PatientAdditionalDetails;
  /** The practices that the owner has chosen for it. */
  primary: string[];
  emergency: string[];
}

export function createPatient(update: PatientUpdateModel, id: string = randomUUID()): Patient {
  const patient: Patient = {
    id,
    record: {
      patientId: id,
      name: '',
      speciesId: null,
      speciesText: null,
      speciesResourceKey: null,
      breedId: null,
      breedText: null,
      breedResourceKey: null,
      breedTypeId: null,
      foodProducing: false,
      deceased: false,
      isHidden: false,
      federalOperationsUnitIdentifier: null,
      avatarImage: null,
      backgroundImage: null,
      animalSpecificData: null,
      livestockSpecificData: null,
    },
    weights: [],
    medicalData: {
      patientId: id,
      intolerancesOrAllergies: [],
      preExistingConditions: [],
      medicationInformation: [],
      surgeries: [],
      bloodTransfusions: [],
    },
    details: { patientId: id, nonDomesticTravels: [], notes: [] },
    primary: [],
    emergency: [],
  };
  // Needs the complete skeleton above, because the update reads the old deceased flag and stock
  // size.
  updatePatient(patient, update);
  return patient;
}

/**
 * A form sends either the chosen item or the typed text, so an absent field is cleared. Only fields that no
 * form edits keep their values.
 */
export function updatePatient({ record }: Patient, update: PatientUpdateModel): void {
  const { animalSpecificData: animal, livestockSpecificData: livestock } = update;
  const { speciesId = null, breedId = null } = update;
  // The resource keys are looked up from the ids on each update, so they cannot outlast a changed
  // species or breed; an id without an entry gives null. An absent deceased flag keeps its value,
  // unlike the other fields here.
  Object.assign(record, {
    name: update.name,
    speciesId,
    speciesText: update.speciesText ?? null,
    speciesResourceKey: SPECIES.find(({ id }) => id === speciesId)?.resourceKey ?? null,
    breedId,
    breedText: update.breedText ?? null,
    breedResourceKey: BREEDS.find(({ id }) => id === breedId)?.resourceKey ?? null,
    breedTypeId: update.breedTypeId ?? null,
    foodProducing: update.foodProducing ?? false,
    deceased: update.deceased ?? record.deceased,
    federalOperationsUnitIdentifier: update.federalOperationsUnitIdentifier ?? null,
  } satisfies Partial<PatientDto>);
  // A patient is either an animal or a livestock group, so filling one part clears the other. If
  // both arrive, the animal wins; if neither does, both parts stay untouched.
  if (animal) {
    record.livestockSpecificData = null;
    record.animalSpecificData = {
      genderId: animal.genderId ?? null,
      dateOfBirth: animal.dateOfBirth ?? null,
      coatId: animal.coatId ?? null,
      coatText: animal.coatText ?? null,
      colorText: animal.colorText ?? null,
      chipNo: animal.chipNo ?? null,
      euDomesticAnimalsPass: animal.euDomesticAnimalsPass ?? null,
      studBookNo: animal.studBookNo ?? null,
    };
  } else if (livestock) {
    // The default applies only to undefined: a missing size keeps the stored one, while an
    // explicit null clears it.
    const { sizeOfStock = record.livestockSpecificData?.sizeOfStock ?? null } = livestock;
    const averageDateOfBirth = livestock.averageDateOfBirth ?? null;
    record.animalSpecificData = null;
    record.livestockSpecificData = { averageDateOfBirth, sizeOfStock };
  }
}

/** The patient as other records refer to it. */
export function toPatientDto({ record, weights }: Patient): PatientDto {
  // The list is sorted newest first, so its first entry is the current weight; without a visible
  // one the weight is null.
  const [weight = null] = visibleWeights(weights);
  return { ...record, weight };
}

/** Newest first, without the deleted ones. */
export const visibleWeights = (weights: readonly PatientWeight[]): PatientWeight[] =>
  weights
    .filter(({ markedHidden }) => !markedHidden)
    .sort((one, other) => other.timeStampUtc.localeCompare(one.timeStampUtc));

const KILOGRAMS_PER_POUND = 0.45359237;

/**
 * Keeps the number as entered and derives the other unit. An entry of 10 pounds gives 4.536
 * kilograms, and one of 10 kilograms gives 22.05 pounds.
 */
export function weigh(create: PatientWeightCreateModel, id: string = randomUUID()): PatientWeight {
  const { weight, usesPoundsInsteadOfKilograms: inPounds, timeStampUtc, estimated } = create;
  const rounded = (value: number, digits: number) => Number(value.toFixed(digits));
  return {
    id,
    value: weight,
    userUsesPoundsInsteadOfKilograms: inPounds,
    valueInKilograms: inPounds ? rounded(weight * KILOGRAMS_PER_POUND, 3) : weight,
    valueInPounds: inPounds ? weight : rounded(weight / KILOGRAMS_PER_POUND, 2),
    timeStampUtc,
    estimated,
    markedHidden: false,
  };
}
