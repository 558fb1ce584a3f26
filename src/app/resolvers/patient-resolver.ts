/*
 * Loads the animal for the patientId in the address before its page opens, and shows the error
 * page under the unchanged address when there is none.
 */
import { inject } from '@angular/core';
import { RedirectCommand, type ResolveFn, Router } from '@angular/router';
import { PatientService } from '#core/contracts/patient-service';
import type { PatientModel } from '#core/models/patients/patient-model';
import { AppRoutePaths } from '#core/route-paths/app-route-paths';

/** The animal that the address names. */
export const patientResolver: ResolveFn<PatientModel> = async ({ paramMap }) => {
  // Created before the await, because inject works only during the synchronous part of a resolver.
  const pageNotFound = inject(Router).createUrlTree(['/', AppRoutePaths.Error]);
  const patient = await inject(PatientService).getPatientWithPatientId(paramMap.get('patientId'));
  return patient ?? new RedirectCommand(pageNotFound, { skipLocationChange: true });
};
