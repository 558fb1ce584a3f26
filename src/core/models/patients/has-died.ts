import { SharedState } from '../shared-state';
import type { PatientModel } from './patient-model';

/** Nothing is due any more for such an animal. The record at hand may be older than that. */
export function hasDied(patient: PatientModel | null | undefined): boolean {
  const { patientId, deceased } = patient ?? {};
  return !!SharedState.of({ id: patientId ?? '', deceased }).read().deceased;
}
