import { inject } from '@angular/core';
import type { ResolveFn } from '@angular/router';
import { PatientService } from '#core/contracts/patient-service';
import type { PatientModel } from '#core/models/patients/patient-model';

/** The animal that the address names. */
export const patientResolver: ResolveFn<PatientModel> = async ({ paramMap }) => {
  const patient = await inject(PatientService).getPatientWithPatientId(paramMap.get('patientId'));
  if (!patient) throw new Error('patient not found');
  return patient;
};
