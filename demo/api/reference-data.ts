/*
 * Answers the lookup lists of the API from constants of the demo world, without reading or
 * changing any state of an owner. Each operation is marked anonymous. Most answers hand over a
 * constant as it is or spread it into a new array with the same entries; only the breeds and the
 * favorite blood groups depend on a query parameter. A few lists are empty here, which a client
 * has to cope with.
 */
import type {
  CommonBackendService,
  FavoriteReferenceDataBackendService,
} from '#api/reference-data';
import * as data from '../world/reference-data.ts';
import type { Operations } from './operations.ts';

/**
 * A constant of this name lets each operation below set the flag with the shorthand property.
 */
const anonymous = true;

export const referenceData: Operations<CommonBackendService> = {
  getAddressTypes: {
    endpoint: 'GET /api/common/address-types',
    anonymous,
    answer: () => [...data.ADDRESS_TYPES],
  },
  getAnimalGenderGroups: {
    endpoint: 'GET /api/common/animal-gender-groups',
    anonymous,
    // There are no gender groups to choose from, so the genders by group below come from the same
    // list as getGenders.
    answer: () => [],
  },
  getAnimalGendersByGroupId: {
    endpoint: 'GET /api/common/animal-group-genders',
    anonymous,
    query: ['groupId'],
    // The answer takes no request: whatever the groupId, the client gets the full list of genders.
    answer: () => [...data.GENDERS],
  },
  getAnimalSpeciesByGroupId: {
    endpoint: 'GET /api/common/animal-group-species',
    anonymous,
    query: ['groupId'],
    // As with the genders, the groupId does not narrow the list; getSpecies gives the same
    // entries.
    answer: () => [...data.SPECIES],
  },
  getBloodGroups: {
    endpoint: 'GET /api/common/blood-groups',
    anonymous,
    answer: () => data.BLOOD_GROUPS,
  },
  getBreedTypes: {
    endpoint: 'GET /api/common/breed-types',
    anonymous,
    answer: () => data.BREED_TYPES,
  },
  getBreeds: {
    endpoint: 'GET /api/common/breeds',
    anonymous,
    query: ['speciesId'],
    answer({ optional }) {
      const wanted = optional('speciesId');
      // Without a speciesId, or with an empty one, the first half of the condition is true for
      // each breed and the whole list comes back. With one, only the breeds of that species stay;
      // an ID that no breed has gives an empty list, not an error.
      return data.BREEDS.filter(({ speciesId }) => !wanted || speciesId === wanted);
    },
  },
  getCoats: { endpoint: 'GET /api/common/coats', anonymous, answer: () => data.COATS },
  getCommonReferenceData: {
    endpoint: 'GET /api/common/reference-data',
    anonymous,
    answer: () => data.COMMON_REFERENCE_DATA,
  },
  getCountries: {
    endpoint: 'GET /api/common/countries',
    anonymous,
    answer: () => [...data.COUNTRIES],
  },
  getFavoriteBloodGroups: {
    endpoint: 'GET /api/common/favorite-blood-groups',
    anonymous,
    query: ['speciesId'],
    // The species is read with `one` here, where getBreeds uses `optional`: this list has no
    // branch for a request without a species.
    answer: ({ one }) => data.bloodGroupsOf(one('speciesId')),
  },
  getGenders: {
    endpoint: 'GET /api/common/genders',
    anonymous,
    answer: () => [...data.GENDERS],
  },
  getImageTypes: { endpoint: 'GET /api/common/image-types', anonymous, answer: () => [] },
  getIntolerancesOrAllergies: {
    endpoint: 'GET /api/common/intolerances-or-allergies',
    anonymous,
    answer: () => data.INTOLERANCES_OR_ALLERGIES,
  },
  getLocalizations: {
    endpoint: 'GET /api/common/localization',
    anonymous,
    answer: () => [...data.LOCALIZATIONS],
  },
  getMedicationRoutesOfAdministration: {
    endpoint: 'GET /api/common/medication-routes-of-administration',
    anonymous,
    answer: () => data.ROUTES_OF_ADMINISTRATION,
  },
  getMedicationUnits: {
    endpoint: 'GET /api/common/medication-units',
    anonymous,
    answer: () => data.MEDICATION_UNITS,
  },
  getPasswordRules: {
    endpoint: 'GET /api/common/password-rules',
    anonymous,
    answer: () => data.PASSWORD_RULES,
  },
  getPreExistingConditions: {
    endpoint: 'GET /api/common/pre-existing-conditions',
    anonymous,
    answer: () => data.PRE_EXISTING_CONDITIONS,
  },
  getSalutation: {
    endpoint: 'GET /api/common/salutations',
    anonymous,
    answer: () => data.SALUTATIONS,
  },
  getSpecies: {
    endpoint: 'GET /api/common/species',
    anonymous,
    answer: () => [...data.SPECIES],
  },
  getSurgeries: {
    endpoint: 'GET /api/common/surgeries',
    anonymous,
    answer: () => data.SURGERIES,
  },
};

export const favoriteReferenceData: Operations<FavoriteReferenceDataBackendService> = {
  getFavoriteSpecies: {
    endpoint: 'GET /api/favorite-reference-data/species',
    anonymous,
    answer: () => data.FAVORITE_SPECIES,
  },
};
