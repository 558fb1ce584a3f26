/*
 * Fetches the lists from which forms offer their choices, such as species, breeds and countries.
 * The methods pass a bare `apiVersion` to the inherited `request` where other services pass a
 * session, so they work before login. Most lists are plain reference items; the interfaces extend
 * that item where a list carries more. One combined call returns several lists together, and the
 * single calls give the same content for those that the spec compares.
 */
import { Service } from '@angular/core';
import type { Observable } from 'rxjs';
import { RestBackendService } from './rest-backend-service';
import type { ReferenceDataItemDto } from './shared-records';
import type { TermsOfUse } from './terms-of-use';

/**
 * A breed belongs to exactly one species, so a breed picker can filter the combined list itself
 * instead of calling `getBreeds`.
 */
export interface BreedDto extends ReferenceDataItemDto {
  speciesId: string;
}

export interface GenderDto extends ReferenceDataItemDto {
  /** Null for the generic genders, which apply to every species without genders of its own. */
  speciesId: string | null;
}

export interface SpeciesDto extends ReferenceDataItemDto {
  isFoodProducingVisible: boolean;
}

export interface CountryDto extends ReferenceDataItemDto {
  /** The two-letter code that the payment provider requires. */
  countryCode: string;
}

export interface LocalizationDto extends ReferenceDataItemDto {
  /** Such as "de-DE". */
  culture: string;
}

/** The bounds of a new password's length. */
export interface PasswordRules {
  minimumLength: number;
  maximumLength: number;
}

/** All reference data that the registration forms need, in one response. */
export interface CommonReferenceDataDto {
  /**
   * Species, genders and breeds arrive as flat lists; `speciesId` on the latter two links them to
   * the first.
   */
  localizations: LocalizationDto[];
  countries: CountryDto[];
  species: SpeciesDto[];
  genders: GenderDto[];
  coats: ReferenceDataItemDto[];
  /**
   * The key differs from the name of `getBreedTypes`. It is read from the response as it stands,
   * so renaming it here alone would leave it undefined at run time.
   */
  breedsTypes: ReferenceDataItemDto[];
  breeds: BreedDto[];
  /**
   * The same rules as from `getPasswordRules`, so a form that has loaded the combined data needs
   * no second call.
   */
  passwordRules: PasswordRules;
  termsOfUse: TermsOfUse;
}

/** The choice lists. None of them needs a session. */
@Service()
export class CommonBackendService extends RestBackendService {
  getAddressTypes(apiVersion: string): Observable<ReferenceDataItemDto[]> {
    return this.request('GET /api/common/address-types', 'getAddressTypes', { apiVersion });
  }

  getAnimalGenderGroups(apiVersion: string): Observable<ReferenceDataItemDto[]> {
    return this.request('GET /api/common/animal-gender-groups', 'getAnimalGenderGroups', {
      apiVersion,
    });
  }

  /**
   * Narrows the genders by a group of animals, not by a species. `groupId` is optional, and no
   * default is set for it here.
   */
  getAnimalGendersByGroupId(apiVersion: string, groupId?: string): Observable<GenderDto[]> {
    return this.request('GET /api/common/animal-group-genders', 'getAnimalGendersByGroupId', {
      apiVersion,
      query: { groupId },
    });
  }

  /**
   * The counterpart for species; it takes the same optional `groupId`.
   */
  getAnimalSpeciesByGroupId(apiVersion: string, groupId?: string): Observable<SpeciesDto[]> {
    return this.request('GET /api/common/animal-group-species', 'getAnimalSpeciesByGroupId', {
      apiVersion,
      query: { groupId },
    });
  }

  /**
   * Takes no species and so cannot narrow its list; `getFavoriteBloodGroups` is the one to use for
   * a known animal.
   */
  getBloodGroups(apiVersion: string): Observable<ReferenceDataItemDto[]> {
    return this.request('GET /api/common/blood-groups', 'getBloodGroups', { apiVersion });
  }

  getBreedTypes(apiVersion: string): Observable<ReferenceDataItemDto[]> {
    return this.request('GET /api/common/breed-types', 'getBreedTypes', { apiVersion });
  }

  /**
   * With a `speciesId` the answer equals the breeds of that species in the combined data, in the
   * same order.
   */
  getBreeds(apiVersion: string, speciesId?: string): Observable<BreedDto[]> {
    return this.request('GET /api/common/breeds', 'getBreeds', {
      apiVersion,
      query: { speciesId },
    });
  }

  getCoats(apiVersion: string): Observable<ReferenceDataItemDto[]> {
    return this.request('GET /api/common/coats', 'getCoats', { apiVersion });
  }

  /**
   * Saves a form from making a request for each list, but has no blood groups, units or surgeries;
   * those need their own calls.
   */
  getCommonReferenceData(apiVersion: string): Observable<CommonReferenceDataDto> {
    return this.request('GET /api/common/reference-data', 'getCommonReferenceData', {
      apiVersion,
    });
  }

  getCountries(apiVersion: string): Observable<CountryDto[]> {
    return this.request('GET /api/common/countries', 'getCountries', { apiVersion });
  }

  /** The blood groups that suit a donor of the species. */
  getFavoriteBloodGroups(
    speciesId: string,
    apiVersion: string,
  ): Observable<ReferenceDataItemDto[]> {
    // `speciesId` comes first in this method, whereas `getBreeds` takes it after the API version.
    // Both are strings, so swapped arguments compile and only go wrong at the backend.
    return this.request('GET /api/common/favorite-blood-groups', 'getFavoriteBloodGroups', {
      apiVersion,
      query: { speciesId },
    });
  }

  /**
   * Returns generic and species-bound genders in one list, so a caller has to look at `speciesId`
   * to pick those that fit an animal.
   */
  getGenders(apiVersion: string): Observable<GenderDto[]> {
    return this.request('GET /api/common/genders', 'getGenders', { apiVersion });
  }

  getImageTypes(apiVersion: string): Observable<ReferenceDataItemDto[]> {
    return this.request('GET /api/common/image-types', 'getImageTypes', { apiVersion });
  }

  getIntolerancesOrAllergies(apiVersion: string): Observable<ReferenceDataItemDto[]> {
    return this.request('GET /api/common/intolerances-or-allergies', 'getIntolerancesOrAllergies', {
      apiVersion,
    });
  }

  getLocalizations(apiVersion: string): Observable<LocalizationDto[]> {
    return this.request('GET /api/common/localization', 'getLocalizations', { apiVersion });
  }

  /**
   * Supplies the identifiers for `routeOfAdministrationId` in a medication plan's details, as
   * `getMedicationUnits` does for `medicationUnitId`.
   */
  getMedicationRoutesOfAdministration(apiVersion: string): Observable<ReferenceDataItemDto[]> {
    return this.request(
      'GET /api/common/medication-routes-of-administration',
      'getMedicationRoutesOfAdministration',
      { apiVersion },
    );
  }

  getMedicationUnits(apiVersion: string): Observable<ReferenceDataItemDto[]> {
    return this.request('GET /api/common/medication-units', 'getMedicationUnits', { apiVersion });
  }

  /**
   * The only single call here whose answer is one object and not a list.
   */
  getPasswordRules(apiVersion: string): Observable<PasswordRules> {
    return this.request('GET /api/common/password-rules', 'getPasswordRules', { apiVersion });
  }

  getPreExistingConditions(apiVersion: string): Observable<ReferenceDataItemDto[]> {
    return this.request('GET /api/common/pre-existing-conditions', 'getPreExistingConditions', {
      apiVersion,
    });
  }

  /**
   * The name is singular, but the answer is a list like the others.
   */
  getSalutation(apiVersion: string): Observable<ReferenceDataItemDto[]> {
    return this.request('GET /api/common/salutations', 'getSalutation', { apiVersion });
  }

  getSpecies(apiVersion: string): Observable<SpeciesDto[]> {
    return this.request('GET /api/common/species', 'getSpecies', { apiVersion });
  }

  getSurgeries(apiVersion: string): Observable<ReferenceDataItemDto[]> {
    return this.request('GET /api/common/surgeries', 'getSurgeries', { apiVersion });
  }
}

/**
 * A service of its own with a separate base route. Its species are full items that also occur in
 * `getSpecies`, so a picker that shows both lists has to leave out the repeated ones by `id`.
 */
@Service()
export class FavoriteReferenceDataBackendService extends RestBackendService {
  /** The species that a picker offers first. */
  getFavoriteSpecies(apiVersion: string): Observable<SpeciesDto[]> {
    return this.request('GET /api/favorite-reference-data/species', 'getFavoriteSpecies', {
      apiVersion,
    });
  }
}
