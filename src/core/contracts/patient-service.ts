import type { Observable } from 'rxjs';
import type {
  CreatedPatient,
  MedicalData as MedicalDataBody,
  PatientAdditionalDetails as PatientAdditionalDetailsBody,
  PatientMergeRequest,
  PatientReferenceDataFavorites,
  PatientWeight,
  PrimaryAndEmergencyVeterinarians,
} from '#api/patient-records';
import type { ImageDto, PatientUpdateModel, TemporaryImageViewPort } from '#api/shared-records';
import type { MedicalData } from '../models/patients/medical-data';
import type { PatientAdditionalDetails } from '../models/patients/patient-additional-details';
import type { PatientModel } from '../models/patients/patient-model';

export type NewWeight = Pick<
  PatientWeight,
  'timeStampUtc' | 'userUsesPoundsInsteadOfKilograms' | 'value' | 'estimated'
>;

/** A weight that was added or deleted. */
export interface WeightsChange {
  readonly patientId: string;
  readonly added?: PatientWeight;
  readonly deletedId?: string;
}

/** The owner's animals and livestock groups. Every change to the list emits the new list. */
export abstract class PatientService {
  /** Emits the whole list after each change, sorted by name, including hidden and deceased animals. */
  abstract onPatientsChanged(): Observable<PatientModel[]>;
  abstract refreshPatients(
    excludeHidden?: boolean,
    excludeDeceased?: boolean,
  ): Promise<PatientModel[]>;
  /** Returns all patients without `patientIds`, and none for an empty list. */
  abstract getPatientsWithFilter(patientIds?: readonly string[] | null): Promise<PatientModel[]>;
  abstract getPatientWithPatientId(patientId: string | null): Promise<PatientModel | null>;
  abstract getPatientMedicalData(patientId: string): Promise<MedicalData>;
  abstract getPatientExtendedMedicalData(patientId: string): Promise<PatientAdditionalDetails>;
  abstract merge(body: PatientMergeRequest): Promise<void>;
  abstract getAvailableMergeTargets(patientId: string): Observable<PatientModel[]>;
  abstract hidePatient(patient: PatientModel): Promise<void>;
  abstract restorePatient(patient: PatientModel): Promise<void>;
  abstract isFoodProducingVisible(speciesId: string | null): Observable<boolean>;
  abstract saveAvatar(patient: PatientModel, image: TemporaryImageViewPort): Promise<ImageDto>;
  abstract saveBackground(patient: PatientModel, image: TemporaryImageViewPort): Promise<ImageDto>;
  abstract deleteBackground(patient: PatientModel): Promise<void>;
  abstract deleteAvatar(patient: PatientModel): Promise<void>;
  /** Emits each change of any animal's weights; `onPatientsChanged` does not emit for these. */
  abstract onWeightsChanged(): Observable<WeightsChange>;
  abstract getWeights(patientId: string): Promise<PatientWeight[]>;
  abstract deleteWeight(patientId: string, weightId: string): Promise<void>;
  abstract createWeight(patientId: string, weight: NewWeight): Promise<PatientWeight>;
  abstract add(patient: PatientModel | PatientUpdateModel): Promise<CreatedPatient>;
  /** A `PatientUpdateModel` needs `patientId`; without an id the call does nothing. */
  abstract update(
    patient: PatientModel | PatientUpdateModel,
    patientId?: string | null,
  ): Promise<void>;
  abstract getPrimaryAndEmergencyVeterinarians(
    patientId: string,
  ): Promise<PrimaryAndEmergencyVeterinarians>;
  abstract updateMedicalData(body: MedicalDataBody): Promise<void>;
  abstract savePrimaryAndEmergencyVeterinarians(
    body: PrimaryAndEmergencyVeterinarians,
  ): Promise<void>;
  abstract saveExtendedMedicalData(body: PatientAdditionalDetailsBody): Promise<void>;
  abstract onFavoriteReferenceDataForPatient(
    patientId: string,
  ): Observable<PatientReferenceDataFavorites>;
  /** Whether every patient has the fields that practices require. */
  abstract validateRequiredPatientFields(patients: readonly PatientModel[]): boolean;
}
