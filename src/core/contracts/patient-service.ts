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

/** The owner's animals and livestock groups. Whatever changes the list announces the new one to everybody. */
export abstract class PatientService {
  /** The whole list after each change, by name; hidden and deceased animals are in it. */
  abstract onPatientsChanged(): Observable<PatientModel[]>;
  abstract refreshPatients(
    excludeHidden?: boolean,
    excludeDeceased?: boolean,
  ): Promise<PatientModel[]>;
  /** All of them without identifiers; none for an empty list. */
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
  /** Each change of any animal's weights. The list of patients is not announced for it. */
  abstract onWeightsChanged(): Observable<WeightsChange>;
  abstract getWeights(patientId: string): Promise<PatientWeight[]>;
  abstract deleteWeight(patientId: string, weightId: string): Promise<void>;
  abstract createWeight(patientId: string, weight: NewWeight): Promise<PatientWeight>;
  abstract add(patient: PatientModel | PatientUpdateModel): Promise<CreatedPatient>;
  /** A ready body needs the patient's identifier; without it nothing happens. */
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
  /** Whether practices will know enough about each of them. */
  abstract validateRequiredPatientFields(patients: readonly PatientModel[]): boolean;
}
