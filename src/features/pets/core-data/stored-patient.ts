import { inject } from '@angular/core';
import { PatientService } from '#core/contracts/patient-service';
import type { PatientModel } from '#core/models/patients/patient-model';
import { LoadedData } from '#shared/loaded-data/loaded-data';

/**
 * Loads an animal for an edit. The backend stores its record whole, so an edit that started from an older
 * copy would undo what the practice has entered since. Needs an injection context.
 */
export function loadStoredPatient(patientId: () => string | null): LoadedData<PatientModel> {
  const patientService = inject(PatientService);
  return new LoadedData(async (id) => {
    const patient = await patientService.getPatientWithPatientId(id);
    if (!patient) throw new Error('the animal no longer exists');
    return patient;
  }, patientId);
}
