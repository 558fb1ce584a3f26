import { inject, Injectable } from '@angular/core';
import { defer, lastValueFrom, map, type Observable, retry, Subject, take } from 'rxjs';
import { PatientBackendService } from '#api/patient';
import type {
  CreatedPatient,
  MedicalData as MedicalDataBody,
  PatientAdditionalDetails as PatientAdditionalDetailsBody,
  PatientDto,
  PatientMergeRequest,
  PatientReferenceDataFavorites,
  PatientWeight,
  PrimaryAndEmergencyVeterinarians,
} from '#api/patient-records';
import { quietly, sendVerified } from '#api/quiet-requests';
import type { ImageDto, PatientUpdateModel, TemporaryImageViewPort } from '#api/shared-records';
import { LoggingService } from '#base/logging-service';
import { SortComparers } from '#base/sort-comparers';
import { sleep } from '#base/timing';
import { ApplicationStateService } from '../../contracts/application-state-service';
import { CommonService } from '../../contracts/common-service';
import {
  type NewWeight,
  PatientService,
  type WeightsChange,
} from '../../contracts/patient-service';
import {
  PatientAddedOrRemovedEvent,
  PatientsMergedEvent,
} from '../../models/events/application-events';
import { MedicalData } from '../../models/patients/medical-data';
import { PatientAdditionalDetails } from '../../models/patients/patient-additional-details';
import { PatientModel } from '../../models/patients/patient-model';
import { BackendSession, type SessionRequest } from '../backend-session';
import { RequestOrder } from '../request-order';
import { hasRequiredFields } from './has-required-fields';
import { toPatientUpdateModel } from './to-patient-update-model';

/** In milliseconds. */
const NEXT_TRY = 1500;
const TRIES = 40;

@Injectable()
export class DefaultPatientService extends PatientService {
  private readonly session = inject(BackendSession);
  private readonly patientBackendService = inject(PatientBackendService);
  private readonly commonService = inject(CommonService);
  private readonly applicationStateService = inject(ApplicationStateService);
  private readonly log = inject(LoggingService);

  private readonly patientsSource$$ = new Subject<PatientModel[]>();
  private readonly weightsChanged$$ = new Subject<WeightsChange>();
  private readonly refreshes = new RequestOrder();

  onPatientsChanged(): Observable<PatientModel[]> {
    return this.patientsSource$$.asObservable();
  }

  async refreshPatients(excludeHidden = true, excludeDeceased = true): Promise<PatientModel[]> {
    const patients = await this.updatePatientsAndNotify();
    return patients.filter(
      ({ isHidden, deceased }) => !(excludeHidden && isHidden) && !(excludeDeceased && deceased),
    );
  }

  async getPatientsWithFilter(patientIds?: readonly string[] | null): Promise<PatientModel[]> {
    if (patientIds) return patientIds.length ? this.requestPatients(patientIds) : [];
    return this.requestPatients();
  }

  async getPatientWithPatientId(patientId: string | null): Promise<PatientModel | null> {
    const [patient] = patientId ? await this.requestPatients([patientId]) : [];
    return patient ?? null;
  }

  async getPatientMedicalData(patientId: string): Promise<MedicalData> {
    const data = await this.session.promise((...session) =>
      this.patientBackendService.getMedicalData(patientId, ...session),
    );
    return new MedicalData(
      data.patientId,
      data.bloodGroup,
      data.intolerancesOrAllergies ?? [],
      data.preExistingConditions ?? [],
      data.surgeries ?? [],
      data.bloodTransfusions ?? [],
      data.medicationInformation ?? [],
    );
  }

  async getPatientExtendedMedicalData(patientId: string): Promise<PatientAdditionalDetails> {
    const details = await this.session.promise<Partial<PatientAdditionalDetailsBody> | null>(
      (...session) => this.patientBackendService.getExtendedMedicalData(patientId, ...session),
    );
    return new PatientAdditionalDetails(
      patientId,
      details?.nonDomesticTravels ?? [],
      details?.notes ?? [],
    );
  }

  updateMedicalData(body: MedicalDataBody): Promise<void> {
    return this.write((...session) => this.patientBackendService.saveMedicalData(body, ...session));
  }

  saveExtendedMedicalData(body: PatientAdditionalDetailsBody): Promise<void> {
    return this.session.promise((...session) =>
      this.patientBackendService.saveExtendedMedicalData(body, ...session),
    );
  }

  async merge(body: PatientMergeRequest): Promise<void> {
    await sendVerified<unknown>(
      () =>
        this.session.promise((...session) => this.patientBackendService.merge(body, ...session)),
      async () => !(await this.requestPatients(body.perishingPatientIds)).length || undefined,
    );
    this.applicationStateService.raiseEventSpecific(new PatientsMergedEvent());
    await this.refreshAfterWrite();
  }

  getAvailableMergeTargets(patientId: string): Observable<PatientModel[]> {
    return this.session
      .stream((...session) =>
        this.patientBackendService.getAvailableMergeTargetsFor(patientId, ...session),
      )
      .pipe(map(({ availableMergeTargets }) => toSortedModels(availableMergeTargets)));
  }

  hidePatient(patient: PatientModel): Promise<void> {
    return this.setHidden(patient, true);
  }

  restorePatient(patient: PatientModel): Promise<void> {
    return this.setHidden(patient, false);
  }

  isFoodProducingVisible(speciesId: string | null): Observable<boolean> {
    return this.commonService.onSpecies().pipe(
      take(1),
      map((species) => species.find(({ id }) => id === speciesId)?.isFoodProducingVisible ?? true),
    );
  }

  saveAvatar(patient: PatientModel, image: TemporaryImageViewPort): Promise<ImageDto> {
    return this.write(
      (...session) => this.patientBackendService.addAvatar(image, ...session, idOf(patient)),
      (avatar) => (patient.avatarImage = avatar),
    );
  }

  saveBackground(patient: PatientModel, image: TemporaryImageViewPort): Promise<ImageDto> {
    return this.write(
      (...session) => this.patientBackendService.addBackground(image, ...session, idOf(patient)),
      (background) => (patient.backgroundImage = background),
    );
  }

  deleteAvatar(patient: PatientModel): Promise<void> {
    return this.write(
      (...session) => this.patientBackendService.deleteAvatar(idOf(patient), ...session),
      () => (patient.avatarImage = null),
    );
  }

  deleteBackground(patient: PatientModel): Promise<void> {
    return this.write(
      (...session) => this.patientBackendService.deleteBackground(idOf(patient), ...session),
      () => (patient.backgroundImage = null),
    );
  }

  onWeightsChanged(): Observable<WeightsChange> {
    return this.weightsChanged$$.asObservable();
  }

  getWeights(patientId: string): Promise<PatientWeight[]> {
    return this.session.promise((...session) =>
      this.patientBackendService.getWeights(patientId, ...session, false),
    );
  }

  async createWeight(patientId: string, weight: NewWeight): Promise<PatientWeight> {
    const body = {
      timeStampUtc: weight.timeStampUtc,
      usesPoundsInsteadOfKilograms: weight.userUsesPoundsInsteadOfKilograms,
      weight: weight.value,
      estimated: weight.estimated,
    };
    const added = await this.session.promise((...session) =>
      this.patientBackendService.addWeight(body, ...session, patientId),
    );
    this.weightsChanged$$.next({ patientId, added });
    return added;
  }

  async deleteWeight(patientId: string, weightId: string): Promise<void> {
    await this.session.promise((...session) =>
      this.patientBackendService.markWeightAsHidden(weightId, ...session),
    );
    this.weightsChanged$$.next({ patientId, deletedId: weightId });
  }

  add(patient: PatientModel | PatientUpdateModel): Promise<CreatedPatient> {
    const body = toBody(patient);
    return this.write((...session) => this.patientBackendService.create(body, ...session));
  }

  async update(
    patient: PatientModel | PatientUpdateModel,
    patientId?: string | null,
  ): Promise<void> {
    const id = patient instanceof PatientModel ? patient.patientId : patientId;
    if (!id) return;
    const body = toBody(patient);
    await this.write((...session) => this.patientBackendService.update(body, ...session, id));
  }

  getPrimaryAndEmergencyVeterinarians(
    patientId: string,
  ): Promise<PrimaryAndEmergencyVeterinarians> {
    return this.session.promise((...session) =>
      this.patientBackendService.getPrimaryAndEmergencyVeterinarians(patientId, ...session),
    );
  }

  savePrimaryAndEmergencyVeterinarians(body: PrimaryAndEmergencyVeterinarians): Promise<void> {
    return this.session.promise((...session) =>
      this.patientBackendService.savePrimaryAndEmergencyVeterinarians(body, ...session),
    );
  }

  onFavoriteReferenceDataForPatient(patientId: string): Observable<PatientReferenceDataFavorites> {
    return this.session.stream((...session) =>
      this.patientBackendService.getFavoriteReferenceDataForPatient(patientId, ...session),
    );
  }

  validateRequiredPatientFields(patients: readonly PatientModel[]): boolean {
    return patients.every(hasRequiredFields);
  }

  private setHidden(patient: PatientModel, hide: boolean): Promise<void> {
    return this.write((...session) =>
      this.patientBackendService.markAsHidden(idOf(patient), ...session, hide),
    );
  }

  /** Sends a change, lets `apply` make it in the caller's model too, and loads the list again. */
  private async write<T>(request: SessionRequest<T>, apply?: (response: T) => unknown): Promise<T> {
    const response = await this.session.promise(request);
    apply?.(response);
    await this.refreshAfterWrite();
    return response;
  }

  private async requestPatients(patientIds?: readonly string[]): Promise<PatientModel[]> {
    const records = await this.session.promise((...session) =>
      this.patientBackendService.getPatients(...session, patientIds),
    );
    return toSortedModels(records);
  }

  /**
   * Never rejects: the write has succeeded, and a caller that retried it would write twice. It tries again itself,
   * because the change would seem lost. The caller waits for the first tries only.
   */
  private async refreshAfterWrite(): Promise<void> {
    const refreshed = lastValueFrom(
      defer(() => quietly(() => this.updatePatientsAndNotify())).pipe(
        retry({ count: TRIES, delay: NEXT_TRY }),
      ),
    ).catch((error: unknown) => this.log.error('patients not refreshed after a change', error));
    await Promise.race([refreshed, sleep(2 * NEXT_TRY)]);
  }

  private async updatePatientsAndNotify(): Promise<PatientModel[]> {
    const isLatest = this.refreshes.begin();
    const patients = await this.requestPatients();
    if (isLatest()) this.announce(patients);
    return patients;
  }

  private announce(patients: PatientModel[]): void {
    this.applicationStateService.raiseEventSpecific(new PatientAddedOrRemovedEvent());
    this.patientsSource$$.next(patients);
  }
}

const idOf = (patient: PatientModel) => patient.patientId ?? '';

const toBody = (patient: PatientModel | PatientUpdateModel) =>
  patient instanceof PatientModel ? toPatientUpdateModel(patient) : patient;

const toSortedModels = (records: readonly PatientDto[]) =>
  records.map((record) => new PatientModel(record)).sort(SortComparers.byName);
