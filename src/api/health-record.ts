import { Service } from '@angular/core';
import type { Observable } from 'rxjs';
import type { MedicationNoteDto } from './medication';
import { RestBackendService, type Session } from './rest-backend-service';
import type { DocumentDto } from './shared-records';

/** A service or a product that the practice charged; only products have a unit. */
export interface HealthRecordServiceMedicationDto {
  amount: number | string;
  unit: string | null;
  description: string;
  notes: MedicationNoteDto[];
}

export interface HealthRecordIndexCardDto {
  report: string;
  servicesMedications: HealthRecordServiceMedicationDto[];
}

export interface HealthRecordExaminationDto {
  title: string;
  categoryId: string;
  document: DocumentDto | null;
}

export interface HealthRecordAttachmentDto {
  document: DocumentDto;
}

/** What a practice noted about one visit; it may combine several entries. */
export interface HealthRecordDto {
  ids: string[];
  veterinarianId: string;
  /** Sent with the records of a timeline item. */
  createdDateTimeUtc?: string;
  /** The clock time at the practice, written as if it were UTC. */
  lastDateTimeLocal: string;
  lastShortReport: string;
  lastEmployee: string | null;
  lastIndexCard: HealthRecordIndexCardDto;
  examinations: HealthRecordExaminationDto[];
  imagingDiagnostics: HealthRecordAttachmentDto[] | null;
  documents: HealthRecordAttachmentDto[] | null;
  findingSheets: HealthRecordAttachmentDto[] | null;
  electrocardiograms: HealthRecordAttachmentDto[] | null;
}

@Service()
export class HealthRecordBackendService extends RestBackendService {
  getByPatientId(patientId: string, ...session: Session): Observable<HealthRecordDto[]> {
    return this.request('GET /api/healthrecord', 'getByPatientId', {
      session,
      query: { patientId },
    });
  }
}
