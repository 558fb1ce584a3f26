import { inject, Injectable } from '@angular/core';
import { combineLatest, firstValueFrom, map, type Observable, Subject, take } from 'rxjs';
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
import { mapByKey } from '#base/lists';
import { LoggingService } from '#base/logging-service';
import { SortComparers } from '#base/sort-comparers';
import { withTimeout } from '#base/timing';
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
import { isWeighed, latestWeight } from '../../models/patients/latest-weight';
import { MedicalData } from '../../models/patients/medical-data';
import { PatientAdditionalDetails } from '../../models/patients/patient-additional-details';
import { PatientModel } from '../../models/patients/patient-model';
import { findById } from '../../models/referenced-data';
import { beginRequest } from '../../models/shared-state';
import { BackendSession, type SessionRequest } from '../backend-session';
import { RequestOrder } from '../request-order';
import { hasRequiredFields } from './has-required-fields';
import { toPatientUpdateModel } from './to-patient-update-model';

/** How long a saved change waits for the new list, in milliseconds. */
const PATIENCE = 1500;

type PatientRecord = Partial<PatientDto>;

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
  /** All patients by their ids, as they were last read, with what has been saved since. */
  private known?: Map<string, PatientRecord>;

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
    if (patientIds && !patientIds.length) return [];
    return toSortedModels(await this.requestPatients(patientIds));
  }

  async getPatientWithPatientId(patientId: string | null): Promise<PatientModel | null> {
    const [patient] = await this.getPatientsWithFilter(patientId ? [patientId] : []);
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

  async updateMedicalData(body: MedicalDataBody): Promise<void> {
    await this.session.promise((...session) =>
      this.patientBackendService.saveMedicalData(body, ...session),
    );
    await this.refreshAfterWrite(body.patientId);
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
    for (const id of body.perishingPatientIds) this.known?.delete(id);
    await this.refreshAfterWrite(body.survivingPatientId);
  }

  getAvailableMergeTargets(patientId: string): Observable<PatientModel[]> {
    return this.session
      .stream((...session) =>
        this.patientBackendService.getAvailableMergeTargetsFor(patientId, ...session),
      )
      .pipe(map(({ availableMergeTargets }) => toSortedModels(availableMergeTargets ?? [])));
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
    return this.writeImage(patient, 'avatarImage', (...session) =>
      this.patientBackendService.addAvatar(image, ...session, idOf(patient)),
    );
  }

  saveBackground(patient: PatientModel, image: TemporaryImageViewPort): Promise<ImageDto> {
    return this.writeImage(patient, 'backgroundImage', (...session) =>
      this.patientBackendService.addBackground(image, ...session, idOf(patient)),
    );
  }

  deleteAvatar(patient: PatientModel): Promise<void> {
    return this.writeImage(patient, 'avatarImage', (...session) =>
      this.patientBackendService.deleteAvatar(idOf(patient), ...session),
    );
  }

  deleteBackground(patient: PatientModel): Promise<void> {
    return this.writeImage(patient, 'backgroundImage', (...session) =>
      this.patientBackendService.deleteBackground(idOf(patient), ...session),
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
    const { timeStampUtc, value, userUsesPoundsInsteadOfKilograms, estimated } = weight;
    const body = {
      timeStampUtc,
      usesPoundsInsteadOfKilograms: userUsesPoundsInsteadOfKilograms,
      weight: value,
      estimated,
    };
    const added = await sendVerified(
      () =>
        this.session.promise((...session) =>
          this.patientBackendService.addWeight(body, ...session, patientId),
        ),
      async () =>
        (await this.getWeights(patientId)).find(
          (one) => one.value === value && Date.parse(one.timeStampUtc) === Date.parse(timeStampUtc),
        ),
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

  async add(patient: PatientModel | PatientUpdateModel): Promise<CreatedPatient> {
    const body = toBody(patient);
    const earlier = this.known;
    const { patientId } = await sendVerified<CreatedPatient>(
      () =>
        this.session.promise((...session) => this.patientBackendService.create(body, ...session)),
      async () => {
        // The owner may have had one of this name before.
        if (!earlier) throw new Error('the earlier patients are not known');
        return (await this.requestPatients()).find(
          (one) => !earlier.has(one.patientId) && isNamesake(one, body),
        );
      },
    );
    await this.refreshAfterWrite(patientId, await this.toRecord(body));
    return { patientId };
  }

  async update(
    patient: PatientModel | PatientUpdateModel,
    patientId?: string | null,
  ): Promise<void> {
    const id = patient instanceof PatientModel ? patient.patientId : patientId;
    if (!id) return;
    const body = toBody(patient);
    await this.session.promise((...session) =>
      this.patientBackendService.update(body, ...session, id),
    );
    await this.refreshAfterWrite(id, await this.toRecord(body));
  }

  async getPrimaryAndEmergencyVeterinarians(
    patientId: string,
  ): Promise<PrimaryAndEmergencyVeterinarians> {
    const chosen = await this.session.promise((...session) =>
      this.patientBackendService.getPrimaryAndEmergencyVeterinarians(patientId, ...session),
    );
    return { ...chosen, primary: chosen.primary ?? [], emergency: chosen.emergency ?? [] };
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

  private async setHidden(patient: PatientModel, isHidden: boolean): Promise<void> {
    const id = idOf(patient);
    await this.session.promise((...session) =>
      this.patientBackendService.markAsHidden(id, ...session, isHidden),
    );
    await this.refreshAfterWrite(id, { isHidden });
  }

  private async writeImage<T>(
    patient: PatientModel,
    field: 'avatarImage' | 'backgroundImage',
    request: SessionRequest<T>,
  ): Promise<T> {
    const image = await this.session.promise(request);
    const change = { [field]: image || null };
    Object.assign(patient, change);
    await this.refreshAfterWrite(idOf(patient), change);
    return image;
  }

  private async requestPatients(patientIds?: readonly string[] | null): Promise<PatientDto[]> {
    const earlier = this.known;
    const records = await this.session.promise((...session) =>
      this.patientBackendService.getPatients(...session, patientIds ?? undefined),
    );
    const misdated = records.filter(({ weight }) => weight && !isWeighed(weight));
    await Promise.all(
      misdated.map(async (record) => {
        record.weight = await this.getWeights(record.patientId).then(latestWeight, () => null);
      }),
    );
    // What was saved meanwhile may be missing.
    if (!patientIds && this.known === earlier) this.known = mapByKey(records, 'patientId');
    return records;
  }

  /** What the backend has made of the body, as far as this device can tell. */
  private async toRecord(body: PatientUpdateModel): Promise<PatientRecord> {
    const lists = combineLatest([this.commonService.onSpecies(), this.commonService.onBreeds()]);
    const items = await firstValueFrom(lists).then(
      (loaded) => loaded.flat(),
      () => [],
    );
    return {
      ...body,
      // The form leaves one of them undefined. A booking compares both.
      speciesId: body.speciesId ?? null,
      speciesText: body.speciesText ?? null,
      speciesResourceKey: findById(items, body.speciesId)?.resourceKey ?? null,
      breedResourceKey: findById(items, body.breedId)?.resourceKey ?? null,
      foodProducing: !!body.foodProducing,
      deceased: !!body.deceased,
    };
  }

  /**
   * While the list cannot be read, the change is made in the one that is known, or it would seem lost. Never rejects:
   * the write has succeeded, and a caller that retried it would write twice.
   */
  private async refreshAfterWrite(patientId: string, change?: PatientRecord): Promise<void> {
    // Responses to earlier requests may lack the change.
    this.refreshes.begin()();
    // The tasks of an animal that has died lapse at once, also if the list cannot be read.
    beginRequest()({ ...change, patientId });
    const changed = { ...this.known?.get(patientId), ...change, patientId };
    this.known &&= new Map(this.known).set(patientId, changed);
    await withTimeout(
      PATIENCE,
      quietly(() => this.updatePatientsAndNotify()),
    ).catch((error: unknown) => {
      if (this.known) this.announce([...this.known.values()]);
      else this.log.error('patients not refreshed after a change', error);
    });
  }

  private async updatePatientsAndNotify(): Promise<PatientModel[]> {
    const isLatest = this.refreshes.begin();
    const records = await this.requestPatients();
    return isLatest() ? this.announce(records) : toSortedModels(records);
  }

  private announce(records: readonly PatientRecord[]): PatientModel[] {
    const patients = toSortedModels(records);
    this.applicationStateService.raiseEventSpecific(new PatientAddedOrRemovedEvent());
    this.patientsSource$$.next(patients);
    return patients;
  }
}

const idOf = (patient: PatientModel) => patient.patientId ?? '';

const toBody = (patient: PatientModel | PatientUpdateModel) =>
  patient instanceof PatientModel ? toPatientUpdateModel(patient) : patient;

const isNamesake = (record: PatientDto, { name, speciesId, speciesText }: PatientUpdateModel) =>
  record.name === name &&
  (record.speciesId ?? record.speciesText ?? null) === (speciesId ?? speciesText ?? null);

const toSortedModels = (records: readonly PatientRecord[]) =>
  records.map((record) => new PatientModel(record)).sort(SortComparers.byName);
