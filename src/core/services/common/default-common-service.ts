/*
 * Serves reference data, texts for a patient's references, and checks of the API's availability
 * and version. Reference lists are requested on first use and then shared by all subscribers
 * through remember; onCommonModelTexts builds on those same lists. The favourite blood groups and
 * the version checks are requested anew.
 */
import { inject, Injectable } from '@angular/core';
import { combineLatest, defer, firstValueFrom, map, type Observable, shareReplay } from 'rxjs';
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

@Injectable()
export class DefaultCommonService extends CommonService {
  private readonly commonBackendService = inject(CommonBackendService);
  private readonly versionBackendService = inject(VersionBackendService);
  private readonly languageService = inject(LanguageService);
  private readonly apiVersion = inject(CONFIG).API_VERSION;

  /**
   * The callbacks in these fields run on subscription, not while the service is being built, so
   * creating it sends nothing.
   */
  onBreeds = this.remember((client) => client.getBreeds(this.apiVersion));
  onSalutations = this.remember((client) => client.getSalutation(this.apiVersion));
  onCultures = this.remember((client) => client.getLocalizations(this.apiVersion));
  onCountries = this.remember((client) => client.getCountries(this.apiVersion));
  onSpecies = this.remember((client) => client.getSpecies(this.apiVersion));
  onMedicationRoutesOfAdministration = this.remember((client) =>
    client.getMedicationRoutesOfAdministration(this.apiVersion),
  );
  onMedicationUnits = this.remember((client) => client.getMedicationUnits(this.apiVersion));
  /**
   * Sorted once, before the list is remembered. toSorted returns a new array and leaves the answer
   * as it came.
   */
  onBreedTypes = this.remember((client) =>
    client
      .getBreedTypes(this.apiVersion)
      .pipe(map((breedTypes) => breedTypes.toSorted(SortComparers.bySortOrder))),
  );
  onCoats = this.remember((client) => client.getCoats(this.apiVersion));
  onGenders = this.remember((client) => client.getGenders(this.apiVersion));
  onCommonReferenceData = this.remember((client) => client.getCommonReferenceData(this.apiVersion));
  onBloodGroups = this.remember((client) => client.getBloodGroups(this.apiVersion));
  onIntolerancesOrAllergies = this.remember((client) =>
    client.getIntolerancesOrAllergies(this.apiVersion),
  );
  onPreExistingConditions = this.remember((client) =>
    client.getPreExistingConditions(this.apiVersion),
  );
  onSurgeries = this.remember((client) => client.getSurgeries(this.apiVersion));
  onPasswordRules = this.remember((client) => client.getPasswordRules(this.apiVersion));

  onFavoriteBloodGroupsForSpecies(speciesId: string): Observable<ReferenceDataItemDto[]> {
    // Not remembered, because the answer depends on the species.
    return this.commonBackendService.getFavoriteBloodGroups(speciesId, this.apiVersion);
  }

  getFormattedShortDate(date: Date | string | null | undefined): string | null {
    // Null, undefined and an empty string all give null, as does a date that formats to an empty
    // text.
    return (date && formatShortDate(new Date(date))) || null;
  }

  onCommonModelTexts(patient: PatientReferences): Observable<CommonModelTexts> {
    const { animalSpecificData } = patient;
    const textOf = (
      items: readonly ReferenceDataItemDto[],
      id: string | null | undefined,
      customText?: string | null,
    ): string | undefined => {
      // A known id gives the translated text, even if there is a custom one as well. Without a
      // match the custom text is used, and null becomes undefined.
      const item = items.find((one) => one.id === id);
      return item ? this.languageService.translate(item.resourceKey) : (customText ?? undefined);
    };
    // Emits only once all five lists have arrived, and fails if one of them does. The texts come
    // out in the order of the lists: species, breed, breed type, coat, gender. Breed type and
    // gender have no custom text, so an unknown id leaves them undefined.
    return combineLatest([
      this.onSpecies(),
      this.onBreeds(),
      this.onBreedTypes(),
      this.onCoats(),
      this.onGenders(),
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
    // The limit is given in seconds, so 5 becomes 5000 ms. A failed request and an elapsed limit
    // both resolve to false, so callers need no error handling for either.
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
    // Reads the leading digits only, so "3.1" would be compared as 3.
    const version = Number.parseInt(this.apiVersion, 10);
    // Checked first, so a version found in both lists counts as deprecated.
    if (deprecatedVersions?.includes(version)) return new AppUpdateInfo(false, true, false);
    if (!activeVersions.includes(version)) return new AppUpdateInfo(true, false, false);
    // The list contains the current version here, so Math.max never gets an empty list. With
    // active versions 3 and 4, version 3 gives true and version 4 false.
    return new AppUpdateInfo(false, false, Math.max(...activeVersions) > version);
  }

  /** The returned function always gives the same stream. It sends the request once, and again after a failure. */
  private remember<T>(request: (client: CommonBackendService) => Observable<T>) {
    // shareReplay keeps its subscription when all subscribers have left, so a screen that closes
    // early does not cancel the request for the others.
    const remembered$ = defer(() => request(this.commonBackendService)).pipe(shareReplay(1));
    return () => remembered$;
  }
}
