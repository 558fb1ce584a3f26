import type { Observable } from 'rxjs';
import type { MedicationDto } from '#api/medication';
import type { MedicationSourceDetailViewModel } from '../models/medications/medication-source-detail-view-model';

/** What practices dispensed or prescribed: the latest treatment first, the medications of a day by name. */
export abstract class MedicationService {
  /**
   * Without `medicationIds` it returns the medications of the given animals; an empty `patientIds` means all.
   */
  abstract getMedications(
    medicationIds?: readonly string[] | null,
    patientIds?: readonly string[] | null,
  ): Observable<MedicationDto[]>;
  abstract getMedicationsByIds(ids: readonly string[]): Observable<MedicationDto[]>;
  abstract getMedicationsByPatientIds(ids: readonly string[]): Observable<MedicationDto[]>;
  abstract getActiveMedications(patientId: string): Observable<MedicationDto[]>;
  abstract getMedicationSourceDetails(
    sourceId: string,
  ): Observable<MedicationSourceDetailViewModel>;
}
