import type { Observable } from 'rxjs';
import type { MedicationDto } from '#api/medication';
import type { MedicationSourceDetailViewModel } from '../models/medications/medication-source-detail-view-model';

/** What practices dispensed or prescribed: the latest treatment first, the medications of a day by name. */
export abstract class MedicationService {
  /** Without medication identifiers it gives those of the animals; an empty list of animals stands for all. */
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
