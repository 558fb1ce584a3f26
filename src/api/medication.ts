import { Service } from '@angular/core';
import type { Observable } from 'rxjs';
import type { MedicationNoteType } from './enumerations';
import { RestBackendService, type Session, type SessionToken } from './rest-backend-service';
import type { AttachedMessageDto, DocumentDto } from './shared-records';

export interface UsageInstructionsDto {
  startUtc: string;
  durationOfAdministration: string;
  frequencyOfAdministration: string;
  routeOfAdministration: string;
  amount: number;
  unit: string;
}

/** A note of the practice. Internal ones are never shown to the owner. */
export interface MedicationNoteDto {
  type: MedicationNoteType;
  text: string;
}

/** A document that names medications, such as a prescription. */
export interface MedicationSourceDto {
  id: string;
  medicationSourceTypeId: string;
  document: DocumentDto | null;
  attachedMessage: AttachedMessageDto | null;
}

export interface MedicationDto {
  id: string;
  text: string;
  patientId: string;
  veterinarianId: string;
  /** How it was dispensed. */
  medicationTypeId: string;
  treatmentDateUtc: string;
  amount: number | null;
  unit: string | null;
  usageInstructions: UsageInstructionsDto | null;
  remarks: string | null;
  notes: MedicationNoteDto[];
  firstSeen: MedicationSourceDto | null;
  /** Its product in the dosage database. */
  lumoProductId: string | null;
}

export interface MedicationSourceDetailsDto {
  medicationSource: MedicationSourceDto;
  medications: MedicationDto[];
}

/** The medications that practices recorded for the owner's animals. */
@Service()
export class MedicationBackendService extends RestBackendService {
  getMedications(
    apiVersion: string,
    authorization: SessionToken,
    filterMedicationIds?: readonly string[] | null,
    filterPatientIds?: readonly string[] | null,
  ): Observable<MedicationDto[]> {
    return this.requestInPortions(filterMedicationIds, (filterMedicationIds) =>
      this.request('GET /api/medication', 'getMedications', {
        session: [apiVersion, authorization],
        query: { filterMedicationIds, filterPatientIds },
      }),
    );
  }

  getSources(
    filterMedicationSourceIds: readonly string[],
    ...session: Session
  ): Observable<MedicationSourceDetailsDto[]> {
    return this.request('GET /api/medication/sources', 'getSources', {
      session,
      query: { filterMedicationSourceIds },
    });
  }

  getSourcesByMedication(
    filterMedicationIds: readonly string[],
    ...session: Session
  ): Observable<MedicationSourceDetailsDto[]> {
    return this.request('GET /api/medication/sources-by-medication', 'getSourcesByMedication', {
      session,
      query: { filterMedicationIds },
    });
  }
}
