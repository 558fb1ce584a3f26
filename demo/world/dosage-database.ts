/*
 * Builds a constant lookup table from a product identifier to the dosage data of that product. Its
 * single entry combines shared species, diagnosis and route objects with four dosages, each of
 * which pairs one species with one diagnosis and has its own repeat interval. Lookups are typed as
 * possibly undefined, so a caller must handle an identifier without an entry.
 */
import type { DosolixDosageDto, DosolixProductDto } from '#api/dosolix';
import { MedicationUnitId, numbered, RouteOfAdministrationId, SpeciesId } from './identifiers.ts';

/**
 * Shared by a dosage for the dog and one for the cat. `numbered` pads both parts, so this
 * identifier is 00000091-0000-4000-8000-000000000001, and a further diagnosis needs a free number
 * in group 91.
 */
const PAIN_AFTER_SURGERY = {
  id: numbered('91', 1),
  textResourceKey: 'referencedata.diagnosis.painaftersurgery',
};
/**
 * The dog's dosage for this diagnosis has weight ranges, the cat's has null instead of a list, so
 * readers of `specificDosageInfos` must expect both.
 */
const JOINT_PAIN = {
  id: numbered('91', 2),
  textResourceKey: 'referencedata.diagnosis.jointpain',
};
const DOG = { id: SpeciesId.dog, textResourceKey: 'referencedata.patientspecies.canine' };
const CAT = { id: SpeciesId.cat, textResourceKey: 'referencedata.patientspecies.feline' };
const BY_MOUTH = {
  id: RouteOfAdministrationId.mouth,
  textResourceKey: 'referencedata.routeofadministration.petowner.mouth',
};

/** Tablets of 500 mg: 25 to 50 mg for each kilogram of a dog, every 8 hours. */
const dogDosages: DosolixDosageDto['specificDosageInfos'] = [
  { id: numbered('92', 1), weightRangeStartInKg: 5, weightRangeEndInKg: 10, numberOfUnits: 0.5 },
  { id: numbered('92', 2), weightRangeStartInKg: 10, weightRangeEndInKg: 20, numberOfUnits: 1 },
  { id: numbered('92', 3), weightRangeStartInKg: 20, weightRangeEndInKg: 40, numberOfUnits: 2 },
];

/**
 * The same constant is the key in `DOSAGE_PRODUCTS`, so other records can refer to the product
 * without repeating its identifier.
 */
export const METAMIZOLE_TABLETS = numbered('9', 1);

/** The products of the dosage database by identifier. */
export const DOSAGE_PRODUCTS: Readonly<Record<string, DosolixProductDto | undefined>> = {
  [METAMIZOLE_TABLETS]: {
    applicationUnit: {
      id: MedicationUnitId.tablet,
      textResourceKey: 'referencedata.unit.tablet',
    },
    numberOfApplicationUnits: 15,
    dosages: [
      {
        id: numbered('93', 1),
        preventionStatus: true,
        species: DOG,
        diagnosis: PAIN_AFTER_SURGERY,
        routeOfAdministration: BY_MOUTH,
        repeatAfterInHours: 8,
        specificDosageInfos: dogDosages,
      },
      {
        id: numbered('93', 2),
        preventionStatus: true,
        species: CAT,
        diagnosis: PAIN_AFTER_SURGERY,
        routeOfAdministration: BY_MOUTH,
        repeatAfterInHours: 12,
        specificDosageInfos: [
          {
            id: numbered('92', 4),
            weightRangeStartInKg: 4,
            weightRangeEndInKg: 6,
            numberOfUnits: 0.25,
          },
        ],
      },
      {
        id: numbered('93', 3),
        preventionStatus: false,
        species: CAT,
        diagnosis: JOINT_PAIN,
        routeOfAdministration: BY_MOUTH,
        repeatAfterInHours: 12,
        specificDosageInfos: null,
      },
      {
        id: numbered('93', 4),
        preventionStatus: true,
        species: DOG,
        diagnosis: JOINT_PAIN,
        routeOfAdministration: BY_MOUTH,
        repeatAfterInHours: 36,
        specificDosageInfos: [
          {
            id: numbered('92', 5),
            weightRangeStartInKg: 10,
            weightRangeEndInKg: 25,
            numberOfUnits: 1.5,
          },
          {
            id: numbered('92', 6),
            weightRangeStartInKg: 25,
            weightRangeEndInKg: 40,
            numberOfUnits: 2,
          },
        ],
      },
    ],
  },
};
