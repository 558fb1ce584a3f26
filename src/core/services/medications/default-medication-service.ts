/*
 * Loads medications through the backend session and brings them into the order in which they are
 * shown. The list methods pass through one shared sorting step. The details of a source take a
 * longer path: the source is fetched first, then its vet and its animals side by side, and at last
 * all of it is combined into one view model grouped by animal and day.
 */
import { inject, Injectable } from '@angular/core';
import { defer, map, type Observable, of } from 'rxjs';
import {
  MedicationBackendService,
  type MedicationDto,
  type MedicationSourceDto,
} from '#api/medication';
import { PatientBackendService } from '#api/patient';
import { formatShortDate } from '#base/dates/format-date';
import { SortComparers } from '#base/sort-comparers';
import { LanguageService } from '#i18n/language-service';
import { MedicationService } from '../../contracts/medication-service';
import { PatientService } from '../../contracts/patient-service';
import { VeterinarianService } from '../../contracts/veterinarian-service';
import { MedicationSourceDetailViewModel } from '../../models/medications/medication-source-detail-view-model';
import { MedicationViewModel } from '../../models/medications/medication-view-model';
import { MedicationSourceTypeResourceKey } from '../../models/type-identifiers/medication-source-type';
import { BackendSession } from '../backend-session';
import { groupMedicationsByPatient } from './medications-per-patient';

/**
 * Holds no state between subscriptions, so both streams below can share this operator. It sorts a
 * copy and leaves the array that the backend service delivered untouched.
 */
const inMedicationOrder = map((medications: MedicationDto[]) =>
  medications.toSorted(SortComparers.byTreatmentDateThenText),
);

@Injectable()
export class DefaultMedicationService extends MedicationService {
  private readonly session = inject(BackendSession);
  private readonly medicationBackendService = inject(MedicationBackendService);
  private readonly patientBackendService = inject(PatientBackendService);
  private readonly patientService = inject(PatientService);
  private readonly veterinarianService = inject(VeterinarianService);
  private readonly languageService = inject(LanguageService);

  getMedications(
    medicationIds: readonly string[] | null = null,
    patientIds: readonly string[] | null = null,
  ): Observable<MedicationDto[]> {
    // An empty list of ids is answered at once and sends nothing, whereas null means no
    // restriction by id and goes on to the backend service. Passing null for an empty selection
    // would therefore ask for something else.
    if (medicationIds?.length === 0) return of([]);
    return this.session
      .stream((...session) =>
        this.medicationBackendService.getMedications(...session, medicationIds, patientIds),
      )
      .pipe(inMedicationOrder);
  }

  getMedicationsByIds(ids: readonly string[]): Observable<MedicationDto[]> {
    return this.getMedications(ids);
  }

  getMedicationsByPatientIds(ids: readonly string[]): Observable<MedicationDto[]> {
    return this.getMedications(null, ids);
  }

  getActiveMedications(patientId: string): Observable<MedicationDto[]> {
    // The session values come last here but first in getMedications, since each backend method has
    // its own parameter order.
    return this.session
      .stream((...session) =>
        this.patientBackendService.getActiveMedications(patientId, ...session),
      )
      .pipe(inMedicationOrder);
  }

  getMedicationSourceDetails(sourceId: string): Observable<MedicationSourceDetailViewModel> {
    // Nothing is loaded before somebody subscribes, and each subscription loads anew. Calling the
    // async method directly would start the work at once and share one result.
    return defer(() => this.loadMedicationSourceDetails(sourceId));
  }

  private async loadMedicationSourceDetails(
    sourceId: string,
  ): Promise<MedicationSourceDetailViewModel> {
    // The backend takes a list of ids. One is asked for, so only the first entry of the answer
    // counts.
    const [source] = await this.session.promise((...session) =>
      this.medicationBackendService.getSources([sourceId], ...session),
    );
    // With no entry in the answer the caller still gets a model, with the requested id and no
    // medications, instead of an error.
    if (!source) return new MedicationSourceDetailViewModel(sourceId, null, '', [], undefined);

    const { medicationSource, medications } = source;
    const { id, document, medicationSourceTypeId } = medicationSource;
    // Several medications may belong to one animal. The set asks for each animal once: patients b,
    // b, b, a become b, a.
    const patientIds = new Set(medications.map(({ patientId }) => patientId));
    // Neither request needs the other's result, so they run at the same time. If one of them
    // fails, the whole loading fails. Without a document there is no vet to ask for, and the value
    // stays undefined.
    const [veterinarian, patients] = await Promise.all([
      document ? this.veterinarianService.getVeterinarian(document.veterinarianId) : undefined,
      this.patientService.getPatientsWithFilter([...patientIds]),
    ]);
    const viewModels = medications.map(
      (medication) =>
        new MedicationViewModel(medication, this.describeFirstSeen(medication.firstSeen)),
    );
    return new MedicationSourceDetailViewModel(
      id,
      document,
      medicationSourceTypeId,
      groupMedicationsByPatient(viewModels, patients),
      veterinarian,
    );
  }

  /** Describes the document that first named the medication; empty when that is unknown. */
  private describeFirstSeen(firstSeen: MedicationSourceDto | null): string {
    // Null if there is no first source, and undefined if its type has no text key. The next check
    // treats both alike.
    const sourceKey =
      firstSeen && MedicationSourceTypeResourceKey[firstSeen.medicationSourceTypeId];
    if (!sourceKey || !firstSeen.document) return '';
    // The name of the source is itself a text key, so it is translated first and then inserted
    // into the sentence.
    return this.languageService.translate(
      'kalmio.ui.dashboard.dashboard-medication.medication-sources.firstseen-warning',
      [
        { name: 'source', text: this.languageService.translate(sourceKey) },
        { name: 'date', text: formatShortDate(firstSeen.document.createdUtc) },
      ],
    );
  }
}
