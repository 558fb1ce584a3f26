import { inject, Injectable } from '@angular/core';
import { combineLatest, defer, firstValueFrom, map, type Observable } from 'rxjs';
import { CommonBackendService } from '#api/reference-data';
import type { ReferenceDataItemDto } from '#api/shared-records';
import { VersionBackendService } from '#api/version';
import { CONFIG } from '#base/app-environment';
import { formatShortDate } from '#base/dates/format-date';
import { SortComparers } from '#base/sort-comparers';
import { withTimeout } from '#base/timing';
import { LanguageService } from '#i18n/language-service';
import {
  type CommonModelTexts,
  CommonService,
  type PatientReferences,
} from '../../contracts/common-service';
import { AppUpdateInfo } from '../../models/app-update-info';
import { rememberLast } from './remember-last';

@Injectable()
export class DefaultCommonService extends CommonService {
  private readonly commonBackendService = inject(CommonBackendService);
  private readonly versionBackendService = inject(VersionBackendService);
  private readonly languageService = inject(LanguageService);
  private readonly apiVersion = inject(CONFIG).API_VERSION;

  private readonly breeds$ = this.remember((client) => client.getBreeds(this.apiVersion));
  private readonly salutations$ = this.remember((client) => client.getSalutation(this.apiVersion));
  private readonly cultures$ = this.remember((client) => client.getLocalizations(this.apiVersion));
  private readonly countries$ = this.remember((client) => client.getCountries(this.apiVersion));
  private readonly species$ = this.remember((client) => client.getSpecies(this.apiVersion));
  private readonly medicationRoutes$ = this.remember((client) =>
    client.getMedicationRoutesOfAdministration(this.apiVersion),
  );
  private readonly medicationUnits$ = this.remember((client) =>
    client.getMedicationUnits(this.apiVersion),
  );
  private readonly breedTypes$ = this.remember((client) =>
    client
      .getBreedTypes(this.apiVersion)
      .pipe(map((breedTypes) => breedTypes.toSorted(SortComparers.bySortOrder))),
  );
  private readonly coats$ = this.remember((client) => client.getCoats(this.apiVersion));
  private readonly genders$ = this.remember((client) => client.getGenders(this.apiVersion));
  private readonly commonReferenceData$ = this.remember((client) =>
    client.getCommonReferenceData(this.apiVersion),
  );
  private readonly bloodGroups$ = this.remember((client) => client.getBloodGroups(this.apiVersion));
  private readonly intolerancesOrAllergies$ = this.remember((client) =>
    client.getIntolerancesOrAllergies(this.apiVersion),
  );
  private readonly preExistingConditions$ = this.remember((client) =>
    client.getPreExistingConditions(this.apiVersion),
  );
  private readonly surgeries$ = this.remember((client) => client.getSurgeries(this.apiVersion));
  private readonly passwordRules$ = this.remember((client) =>
    client.getPasswordRules(this.apiVersion),
  );

  onBreeds = () => this.breeds$;
  onSalutations = () => this.salutations$;
  onCultures = () => this.cultures$;
  onCountries = () => this.countries$;
  onSpecies = () => this.species$;
  onMedicationRoutesOfAdministration = () => this.medicationRoutes$;
  onMedicationUnits = () => this.medicationUnits$;
  onBreedTypes = () => this.breedTypes$;
  onCoats = () => this.coats$;
  onGenders = () => this.genders$;
  onCommonReferenceData = () => this.commonReferenceData$;
  onPasswordRules = () => this.passwordRules$;
  onBloodGroups = () => this.bloodGroups$;
  onIntolerancesOrAllergies = () => this.intolerancesOrAllergies$;
  onPreExistingConditions = () => this.preExistingConditions$;
  onSurgeries = () => this.surgeries$;

  onFavoriteBloodGroupsForSpecies(speciesId: string): Observable<ReferenceDataItemDto[]> {
    return this.commonBackendService.getFavoriteBloodGroups(speciesId, this.apiVersion);
  }

  getFormattedShortDate(date: Date | string | null | undefined): string | null {
    return (date && formatShortDate(new Date(date))) || null;
  }

  onCommonModelTexts(patient: PatientReferences): Observable<CommonModelTexts> {
    const { animalSpecificData } = patient;
    const textOf = (
      items: readonly ReferenceDataItemDto[],
      id: string | null | undefined,
      customText?: string | null,
    ): string | undefined => {
      const item = items.find((one) => one.id === id);
      return item ? this.languageService.translate(item.resourceKey) : (customText ?? undefined);
    };
    return combineLatest([
      this.species$,
      this.breeds$,
      this.breedTypes$,
      this.coats$,
      this.genders$,
    ]).pipe(
      map(([species, breeds, breedTypes, coats, genders]) => [
        textOf(species, patient.speciesId, patient.speciesText),
        textOf(breeds, patient.breedId, patient.breedText),
        textOf(breedTypes, patient.breedTypeId),
        textOf(coats, animalSpecificData?.coatId, animalSpecificData?.coatText),
        textOf(genders, animalSpecificData?.genderId),
      ]),
    );
  }

  checkWhetherApiIsAvailableAndTimeoutAfter(seconds: number): Promise<boolean> {
    const check = firstValueFrom(this.versionBackendService.availabilityCheck(this.apiVersion));
    return withTimeout(seconds * 1000, check).then(
      () => true,
      () => false,
    );
  }

  async appUpdateInfo(): Promise<AppUpdateInfo> {
    const { activeVersions, deprecatedVersions } = await firstValueFrom(
      this.versionBackendService.versionInfo(this.apiVersion),
    );
    const version = Number.parseInt(this.apiVersion, 10);
    if (deprecatedVersions.includes(version)) return new AppUpdateInfo(false, true, false);
    if (!activeVersions.includes(version)) return new AppUpdateInfo(true, false, false);
    return new AppUpdateInfo(false, false, Math.max(...activeVersions) > version);
  }

  private remember<T>(request: (client: CommonBackendService) => Observable<T>): Observable<T> {
    return rememberLast(defer(() => request(this.commonBackendService)));
  }
}
