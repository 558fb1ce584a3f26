import type { PatientModel } from './patient-model';

/** Leaves out a patient that has not been saved yet. */
export const patientIdsOf = (patients: readonly PatientModel[]) =>
  patients.flatMap(({ patientId }) => patientId ?? []);
