import type { Observable } from 'rxjs';
import type { PatientDto } from '#api/patient-records';
import type {
  BreedDto,
  CommonReferenceDataDto,
  CountryDto,
  GenderDto,
  LocalizationDto,
  PasswordRules,
  SpeciesDto,
} from '#api/reference-data';
import type { AnimalSpecificDataDto, ReferenceDataItemDto } from '#api/shared-records';
import type { AppUpdateInfo } from '../models/app-update-info';

type Text = string | undefined;

/** The ids and typed texts of a patient, as its record and its model both hold them. */
export interface PatientReferences extends Partial<
  Pick<PatientDto, 'speciesId' | 'speciesText' | 'breedId' | 'breedText' | 'breedTypeId'>
> {
  readonly animalSpecificData?: Pick<
    AnimalSpecificDataDto,
    'coatId' | 'coatText' | 'genderId'
  > | null;
}

/** The texts of what a patient refers to by identifier. */
export type CommonModelTexts = readonly [
  species: Text,
  breed: Text,
  breedType: Text,
  coat: Text,
  gender: Text,
];

/** The choice lists, each fetched once, and whether the application is up to date. */
export abstract class CommonService {
  abstract onBreeds(): Observable<BreedDto[]>;
  abstract onSalutations(): Observable<ReferenceDataItemDto[]>;
  abstract onCultures(): Observable<LocalizationDto[]>;
  abstract onCountries(): Observable<CountryDto[]>;
  abstract onSpecies(): Observable<SpeciesDto[]>;
  abstract onMedicationRoutesOfAdministration(): Observable<ReferenceDataItemDto[]>;
  abstract onMedicationUnits(): Observable<ReferenceDataItemDto[]>;
  abstract onBreedTypes(): Observable<ReferenceDataItemDto[]>;
  abstract onCoats(): Observable<ReferenceDataItemDto[]>;
  abstract onGenders(): Observable<GenderDto[]>;
  abstract onCommonReferenceData(): Observable<CommonReferenceDataDto>;
  abstract onPasswordRules(): Observable<PasswordRules>;
  abstract onBloodGroups(): Observable<ReferenceDataItemDto[]>;
  abstract onFavoriteBloodGroupsForSpecies(speciesId: string): Observable<ReferenceDataItemDto[]>;
  abstract onIntolerancesOrAllergies(): Observable<ReferenceDataItemDto[]>;
  abstract onPreExistingConditions(): Observable<ReferenceDataItemDto[]>;
  abstract onSurgeries(): Observable<ReferenceDataItemDto[]>;
  abstract getFormattedShortDate(date: Date | string | null | undefined): string | null;
  abstract onCommonModelTexts(patient: PatientReferences): Observable<CommonModelTexts>;
  abstract checkWhetherApiIsAvailableAndTimeoutAfter(seconds: number): Promise<boolean>;
  abstract appUpdateInfo(): Promise<AppUpdateInfo>;
}
