/*
 * Turns a patient model into the request body for creating or updating it. toPatientUpdateModel
 * copies the flat fields and leaves each nested block to its own helper. Both helpers send their
 * dates through toBirthDate, so a date leaves as an ISO string or not at all. Fields are picked
 * one by one, so a property added to the model reaches the backend only once it is listed here.
 */
import type { PatientUpdateModel } from '#api/shared-records';
import { UtcDateConverter } from '#base/dates/utc-date-converter';
import type { AnimalSpecificData } from '../../models/patients/animal-specific-data';
import type { LivestockSpecificData } from '../../models/patients/livestock-specific-data';
import type { PatientModel } from '../../models/patients/patient-model';

/** The UTC midnight of the day, or nothing, which leaves the field out. */
const toBirthDate = (date: Date | null) =>
  UtcDateConverter.convertBirthDate2UTC(date)?.toISOString();

const toAnimalPart = (data: AnimalSpecificData) => ({
  genderId: data.genderId,
  dateOfBirth: toBirthDate(data.dateOfBirth),
  coatId: data.coatId,
  coatText: data.coatText,
  colorText: data.colorText,
  chipNo: data.chipNo,
  euDomesticAnimalsPass: data.euDomesticAnimalsPass,
  studBookNo: data.studBookNo,
});

const toLivestockPart = (data: LivestockSpecificData) => ({
  sizeOfStock: data.sizeOfStock,
  averageDateOfBirth: toBirthDate(data.averageDateOfBirth),
});

/** The body that creates or updates a patient: what its owner can edit. */
export function toPatientUpdateModel(patient: PatientModel): PatientUpdateModel {
  const { animalSpecificData, livestockSpecificData } = patient;
  // Either nested block can be missing: && then passes the empty value on instead of calling a
  // helper that would fail on its first property read.
  return {
    name: patient.name ?? '',
    speciesId: patient.speciesId,
    speciesText: patient.speciesText,
    breedId: patient.breedId,
    breedText: patient.breedText,
    breedTypeId: patient.breedTypeId,
    animalSpecificData: animalSpecificData && toAnimalPart(animalSpecificData),
    livestockSpecificData: livestockSpecificData && toLivestockPart(livestockSpecificData),
    foodProducing: patient.foodProducing,
    deceased: patient.deceased,
    federalOperationsUnitIdentifier: patient.federalOperationsUnitIdentifier,
  };
}
