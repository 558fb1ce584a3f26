/*
 * Works out which values the merged patients have for each property, and which of them is
 * preselected. Three tables give each property a heading and a reader, which turns a patient into
 * an option of uniform shape. `calculatePropertyChoices` takes the tables that fit the survivor,
 * reads the survivor first and the duplicates after it, drops repeats and preselects the first
 * entered value. That order must survive every step, because index 0 stands for the survivor's own
 * value.
 */
import type { ImageDto, ReferenceDataItemDto } from '#api/shared-records';
import { isSamePeriod } from '#base/dates/calendar';
import { formatShortDate } from '#base/dates/format-date';
import type { PatientModel } from '#core/models/patients/patient-model';
import { getResourceKey, type PatientReferenceLists } from '../core-data/patient-reference-lists';

/** What one of the merged patients has for a property. */
export interface PatientPropertyOption {
  /** A text or a resource key; for an image, its alternative text. */
  readonly display: string | null;
  /**
   * The typed text, flag or date itself. Null for an image, and for a reference without typed
   * text.
   */
  readonly value: string | boolean | Date | null;
  /**
   * The id of the reference data item or of the image; null for plain values.
   */
  readonly reference: string | null;
  readonly image: ImageDto | null;
}

export interface PatientPropertyChoice {
  readonly name: PatientPropertyName;
  readonly headlineResourceKey: string;
  /** The first one is the surviving patient's own. */
  readonly options: readonly PatientPropertyOption[];
  /**
   * A position in `options`. It is 0 when nothing better can be preselected, even if that option
   * is empty.
   */
  readonly selectedIndex: number;
  readonly isImage: boolean;
}

/**
 * The heading is a resource key. The reader gets the lists too, because a reference holds only an
 * id, and its display text has to be looked up.
 */
type Property = readonly [
  heading: string,
  read: (patient: PatientModel, lists: PatientReferenceLists) => PatientPropertyOption,
];
type Missing = null | undefined;

/**
 * Readers return this for anything missing, and the others spread it so that all four fields are
 * set. Two patients without a value therefore compare as equal and share one empty option.
 */
const NO_VALUE: PatientPropertyOption = {
  display: null,
  value: null,
  reference: null,
  image: null,
};

/**
 * Null, undefined and an empty text all become the same empty option, so they never stand beside
 * each other as different choices.
 */
const text = (value: string | Missing) =>
  value ? { ...NO_VALUE, display: value, value } : NO_VALUE;

/**
 * False is a real value here, not a missing one, so "No" can be offered and chosen against "Yes".
 */
const yesOrNo = (value: boolean) => ({
  ...NO_VALUE,
  display: value ? 'kalmio.ui.shared.text.yes' : 'kalmio.ui.shared.text.no',
  value,
});

const date = (value: Date | Missing) =>
  value ? { ...NO_VALUE, display: formatShortDate(value), value } : NO_VALUE;

const picture = (image: ImageDto | null, display: string | null) =>
  image ? { ...NO_VALUE, display, reference: image.id, image } : NO_VALUE;

/**
 * A known id decides the display, and typed text steps in where the lookup finds nothing. The
 * typed text stays in `value` either way, so two patients with the same id but different typed
 * texts give two options.
 */
function reference(
  list: readonly ReferenceDataItemDto[],
  id: string | Missing,
  typedText?: string | null,
): PatientPropertyOption {
  const typed = text(typedText);
  return { ...typed, display: getResourceKey(id, list) ?? typed.display, reference: id || null };
}

/**
 * `satisfies` checks the entries but keeps their exact keys, from which `PatientPropertyName` is
 * derived. A plain type annotation would widen that name to any string.
 */
const COMMON_PROPERTIES = {
  avatarImage: [
    'kalmio.ui.dashboard-merge.merge-patient-modal.property.labels.avatar-image',
    (patient) => picture(patient.avatarImage, patient.name),
  ],
  backgroundImage: [
    'kalmio.ui.dashboard-merge.merge-patient-modal.property.labels.backgroundimage',
    (patient) => picture(patient.backgroundImage, patient.name),
  ],
  name: [
    'kalmio.ui.dashboard-merge.merge-patient-modal.property.labels.name',
    (patient) => text(patient.name),
  ],
  federalOperationsUnitIdentifier: [
    'kalmio.ui.dashboard-merge.merge-patient-modal.property.labels.federal-operations-unit-identifier',
    (patient) => text(patient.federalOperationsUnitIdentifier),
  ],
  foodProducing: [
    'kalmio.ui.dashboard-merge.merge-patient-modal.property.labels.foodproducing',
    (patient) => yesOrNo(patient.foodProducing),
  ],
  deceased: [
    'kalmio.ui.dashboard-merge.merge-patient-modal.property.labels.deceased',
    (patient) => yesOrNo(patient.deceased),
  ],
  isHidden: [
    'kalmio.ui.dashboard-merge.merge-patient-modal.property.labels.hidden',
    (patient) => yesOrNo(patient.isHidden),
  ],
  species: [
    'kalmio.ui.dashboard-merge.merge-patient-modal.property.labels.species',
    (patient, { species }) => reference(species, patient.speciesId, patient.speciesText),
  ],
  breed: [
    'kalmio.ui.dashboard-merge.merge-patient-modal.property.labels.breed',
    (patient, { breeds }) => reference(breeds, patient.breedId, patient.breedText),
  ],
  breedTypeId: [
    'kalmio.ui.dashboard-merge.merge-patient-modal.property.labels.breedtype',
    (patient, { breedTypes }) => reference(breedTypes, patient.breedTypeId),
  ],
} satisfies Record<string, Property>;

/**
 * The animal data can be absent, for instance on a duplicate of another kind than the survivor.
 * The optional access then yields an empty option instead of an error.
 */
const ANIMAL_PROPERTIES = {
  chipNo: [
    'kalmio.ui.dashboard-merge.merge-patient-modal.property.labels.chipno',
    ({ animalSpecificData: animal }) => text(animal?.chipNo),
  ],
  dateOfBirth: [
    'kalmio.ui.dashboard-merge.merge-patient-modal.property.labels.dateofbirth',
    ({ animalSpecificData: animal }) => date(animal?.dateOfBirth),
  ],
  coat: [
    'kalmio.ui.dashboard-merge.merge-patient-modal.property.labels.coat',
    ({ animalSpecificData: animal }, { coats }) =>
      reference(coats, animal?.coatId, animal?.coatText),
  ],
  gender: [
    'kalmio.ui.dashboard-merge.merge-patient-modal.property.labels.gender',
    ({ animalSpecificData: animal }, { genders }) => reference(genders, animal?.genderId),
  ],
  colorText: [
    'kalmio.ui.dashboard-merge.merge-patient-modal.property.labels.color',
    ({ animalSpecificData: animal }) => text(animal?.colorText),
  ],
  euDomesticAnimalsPass: [
    'kalmio.ui.dashboard-merge.merge-patient-modal.property.labels.eudomesticanimalspass',
    ({ animalSpecificData: animal }) => text(animal?.euDomesticAnimalsPass),
  ],
  studBookNo: [
    'kalmio.ui.dashboard-merge.merge-patient-modal.property.labels.studbookno',
    ({ animalSpecificData: animal }) => text(animal?.studBookNo),
  ],
} satisfies Record<string, Property>;

/**
 * The stock size is turned into text before `text` tests it, so a stock of 0 becomes "0" and
 * counts as a value, whereas the number 0 would be taken for missing.
 */
const LIVESTOCK_PROPERTIES = {
  averageDateOfBirth: [
    'kalmio.ui.dashboard-merge.merge-patient-modal.property.labels.averagedateofbirth',
    ({ livestockSpecificData: group }) => date(group?.averageDateOfBirth),
  ],
  sizeOfStock: [
    'kalmio.ui.dashboard-merge.merge-patient-modal.property.labels.sizeofstock',
    ({ livestockSpecificData: group }) => text(group?.sizeOfStock?.toString()),
  ],
} satisfies Record<string, Property>;

export type PatientPropertyName =
  | keyof typeof COMMON_PROPERTIES
  | keyof typeof ANIMAL_PROPERTIES
  | keyof typeof LIVESTOCK_PROPERTIES;

/** One choice for each property that the surviving patient's kind has, with the distinct values of all. */
export function calculatePropertyChoices(
  survivor: PatientModel,
  duplicates: readonly PatientModel[],
  lists: PatientReferenceLists,
): PatientPropertyChoice[] {
  // Spreading `false` adds nothing, so a table is skipped when the survivor is not of that kind.
  // The kind of the duplicates plays no part. The order of the entries is the order of the
  // resulting choices.
  const properties: Record<string, Property> = {
    ...COMMON_PROPERTIES,
    ...(survivor.isAnimal && ANIMAL_PROPERTIES),
    ...(survivor.isLivestock && LIVESTOCK_PROPERTIES),
  };
  const readOptions = (read: Property[1]) =>
    distinct([survivor, ...duplicates].map((patient) => read(patient, lists)));
  // Patients without a species do not count. A survivor without one and a duplicate that is a dog
  // still make one species; a horse and a dog make two.
  const hasOneSpecies = readOptions(COMMON_PROPERTIES.species[1]).filter(hasValue).length <= 1;
  return Object.entries(properties).map(([name, [headlineResourceKey, read]]) => {
    const options = readOptions(read);
    // With several species among the patients, breed and gender stay at index 0, the survivor's
    // own option, even if that is empty. The other options can still be chosen by hand.
    const isPreselectable = hasOneSpecies || !SPECIES_SPECIFIC.has(name);
    // Every record says "No" to this until somebody has said "Yes".
    const isEntered = (option: PatientPropertyOption) =>
      hasValue(option) && !(option.value === false && name === 'foodProducing');
    // If the survivor has no chip number and a duplicate has one, the options are [empty, number]
    // and index 1 is preselected. If nobody has one, `findIndex` gives -1, which `Math.max` lifts
    // to 0. For `foodProducing`, [No, Yes] preselects Yes, while `deceased` keeps the survivor's
    // No.
    return {
      name: name as PatientPropertyName,
      headlineResourceKey,
      options,
      // A merge cannot be undone, so nothing that only a duplicate has may get lost unasked.
      selectedIndex: isPreselectable ? Math.max(options.findIndex(isEntered), 0) : 0,
      isImage: name === 'avatarImage' || name === 'backgroundImage',
    };
  });
}

/** A dog must not get the breed or the sex of a record that is about a horse. */
const SPECIES_SPECIFIC: ReadonlySet<string> = new Set(['breed', 'gender']);

/**
 * Looks for null instead of testing truthiness, so that `false` counts as a value. An image has a
 * null `value` and counts through its `reference`.
 */
const hasValue = ({ value, reference }: PatientPropertyOption) =>
  value !== null || reference !== null;

/**
 * Keeps an option only where it occurs first: of [A, B, A] the last is dropped, as its first match
 * is at index 0. The survivor's option comes first and so is always kept.
 */
const distinct = (options: readonly PatientPropertyOption[]) =>
  options.filter(
    (option, index) => options.findIndex((other) => propertyComparison(option, other)) === index,
  );

/**
 * `display` takes no part in the comparison. Dates need a branch of their own, because `===` on
 * two `Date` objects compares identity; here two times on the same day count as equal.
 */
function propertyComparison(a: PatientPropertyOption, b: PatientPropertyOption): boolean {
  const isSameValue =
    a.value instanceof Date && b.value instanceof Date
      ? isSamePeriod('day', a.value, b.value)
      : a.value === b.value;
  return isSameValue && a.reference === b.reference && a.image === b.image;
}
