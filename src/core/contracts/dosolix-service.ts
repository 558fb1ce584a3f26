import type { Observable } from 'rxjs';
import type {
  DosolixDosageByWeightDto,
  DosolixDosageDto,
  DosolixProductDto,
  DosolixReferenceDto,
} from '#api/dosolix';
import type { PatientWeight } from '#api/patient-records';
import type { TranslationParameter } from '#base/translation-parameter';
import type { PatientModel } from '../models/patients/patient-model';
import type { TimeUnit } from '../models/type-identifiers/time-unit';

/** What a product can be given for, and how. */
export interface DosolixDiagnosis {
  readonly dosageId: string;
  readonly diagnosisId: string;
  readonly speciesId: string;
  readonly dosage: DosolixDosageDto;
  readonly diagnosis: DosolixReferenceDto;
  readonly species: DosolixReferenceDto;
}

export interface DosolixDosageByWeight {
  readonly dosolixDosageByWeightModel: DosolixDosageByWeightDto;
  readonly displayText: string;
}

export interface UserFrequency {
  /** A number, formatted in the current culture. */
  readonly frequency: string;
  readonly frequencyUnit: TimeUnit;
  /** Only for several reminders a day. */
  readonly remindersCount: number | null;
}

/** One look-up in the dosage database: a product, then a diagnosis, then a range of weights. */
export abstract class DosolixService {
  /** Null when the product could not be loaded. */
  abstract readonly dosolixProduct$: Observable<DosolixProductDto | null>;
  abstract readonly selectedDiagnosis$: Observable<DosolixDiagnosis | null>;
  /** The identifier of the selected range. */
  abstract readonly selectedDosageByWeight$: Observable<string | null>;
  /** The product's diagnoses for the animal's species. */
  abstract readonly diagnoses$: Observable<DosolixDiagnosis[]>;
  abstract readonly dosagesByWeight$: Observable<DosolixDosageByWeight[]>;
  abstract readonly numberOfUnitsPerApplication$: Observable<number | null>;
  abstract readonly applicationUnit$: Observable<DosolixReferenceDto | null>;
  abstract readonly numberOfApplicationUnits$: Observable<number | null>;
  abstract readonly routeOfAdministration$: Observable<DosolixReferenceDto | null>;
  abstract readonly repeatAfterInHours$: Observable<number | null>;

  abstract loadDosolixProduct(
    productId: string,
    patient: PatientModel,
  ): Observable<DosolixProductDto | null>;
  /** Sets a product that the caller has already loaded. */
  abstract setDosolixProduct(product: DosolixProductDto | null, patient: PatientModel): void;
  /** Compares kilograms, whichever unit the owner uses. */
  abstract isPatientWeightInRange(
    range: DosolixDosageByWeight,
    weight: Pick<PatientWeight, 'valueInKilograms'> | null | undefined,
  ): boolean;
  abstract selectDiagnosis(diagnosisId?: string | null): void;
  abstract selectDosageByWeight(weightRangeId?: string | null): void;
  abstract getUserFrequency(intervalInHours: number): UserFrequency;
  abstract getNoSpeciesWarningMessageTranslationParameters(
    patient: PatientModel,
  ): TranslationParameter[];
  abstract hasPatientSpeciesSpecificDiagnoses(patient: PatientModel): Observable<boolean>;
}
