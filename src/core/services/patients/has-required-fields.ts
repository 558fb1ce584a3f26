import type { PatientModel } from '../../models/patients/patient-model';

/** Name, species, breed and birth date, and of a single animal its gender. */
export function hasRequiredFields(patient: PatientModel): boolean {
  const { animalSpecificData: animal, livestockSpecificData: livestock } = patient;
  const required = [
    patient.name,
    patient.speciesText || (patient.speciesId && patient.speciesResourceKey),
    patient.breedText || (patient.breedId && patient.breedResourceKey),
    animal?.dateOfBirth ?? livestock?.averageDateOfBirth,
    !animal || animal.genderId,
  ];
  return required.every(Boolean);
}
