/*
 * Builds the choice lists of the demo world once, when the module loads. Most lists start as a
 * string of names separated by spaces, which becomes items whose ids are derived from a group code
 * and the place in the string. Lists that depend on species use the same step but reserve a block
 * of numbers per species, and they look the species up by name, so `SPECIES` has to be defined
 * before them. The last constant gathers the common lists, the password rules and the current
 * terms into one record.
 */
import type {
  BreedDto,
  CommonReferenceDataDto,
  CountryDto,
  GenderDto,
  LocalizationDto,
  PasswordRules,
  SpeciesDto,
} from '#api/reference-data';
import type { ReferenceDataItemDto } from '#api/shared-records';
import { Culture } from '#base/culture';
import { AddressType, AddressTypeResourceKey } from '#core/models/type-identifiers/address-type';
import { numbered, SpeciesId } from './identifiers.ts';
import { CURRENT_TERMS } from './terms.ts';

/**
 * The choice lists. An item's identifier follows from its place, so new items go to the end. Lists
 * without an order of their own are shown by name.
 */
function items(group: string, stem: string, names: string, start = 1): ReferenceDataItemDto[] {
  // In the coat list, `mediumcoated` is the second name and so gets number 2 of group `a6`. Names
  // must be separated by exactly one space, also where two string literals are joined: a missing
  // space merges two names, and a double one makes an item with an empty name. Either way the
  // later numbers shift.
  return names.split(' ').map((name, index) => ({
    id: numbered(group, index + start),
    resourceKey: `${stem}${name}`,
    sortOrder: 0,
  }));
}

/**
 * Numbers the items from 1 in the order given and returns copies. `items` leaves `sortOrder` at 0,
 * which stands for no order of its own.
 */
const inOrder = (list: ReferenceDataItemDto[]): ReferenceDataItemDto[] =>
  list.map((item, index) => ({ ...item, sortOrder: index + 1 }));

/**
 * Tested against the whole resource key and not anchored, so `ovine` also matches inside `bovine`.
 * A word added here must not occur in the stem `referencedata.patientspecies.`, or each species
 * would match.
 */
const FOOD_PRODUCING = /bovine|caprine|chicken|duck|equine|fish|goose|ovine|porcine|rabbit|turkey/;

/**
 * The dog takes its id from `SpeciesId` instead of its place, so that other code can name it
 * directly. It still occupies number 1, and `feline` stays number 2.
 */
export const SPECIES: readonly SpeciesDto[] = items(
  'a1',
  'referencedata.patientspecies.',
  'canine feline ovine equine bovine rabbit porcine caprine chicken guineapig hamster ferret ' +
    'budgerigar canary parrot pigeon duck goose turkey alpaca donkey chinchilla degu gerbil ' +
    'mouse rat tortoise lizard snake fish',
).map((item) => ({
  ...item,
  id: item.resourceKey.endsWith('.canine') ? SpeciesId.dog : item.id,
  isFoodProducingVisible: FOOD_PRODUCING.test(item.resourceKey),
}));

/**
 * The dot before the name makes the last part of the key match as a whole: `ovine` finds `.ovine`
 * but not `.bovine`. Gives undefined for an unknown name.
 */
export const speciesNamed = (name: string): SpeciesDto | undefined =>
  SPECIES.find(({ resourceKey }) => resourceKey.endsWith(`.${name}`));

/**
 * Canine, feline, ovine and equine: the choice depends on the order of the names in `SPECIES`.
 */
export const FAVORITE_SPECIES = SPECIES.slice(0, 4);

/** Items that belong to a species; each species has a hundred numbers to itself. */
function bySpecies(
  group: string,
  stem: string,
  names: Readonly<Record<string, string>>,
): (ReferenceDataItemDto & { speciesId: string })[] {
  // The place of a species among the keys decides its block: the first starts at 1, the second at
  // 101, the third at 201. New species therefore go to the end, and no species may have more than
  // 100 names, or its ids would run into the next block.
  return Object.entries(names).flatMap(([species, list], index) =>
    items(group, stem, list, index * 100 + 1).map((item) => ({
      ...item,
      speciesId: speciesNamed(species)?.id ?? '',
    })),
  );
}

/**
 * `merino` is the second name of the third species here, so it gets number 202 of group `a4`.
 * Adding a breed at the end of its species' string leaves all other ids as they are.
 */
export const BREEDS: readonly BreedDto[] = bySpecies('a4', 'referencedata.animalbreed.', {
  canine:
    'bordercollie labradorretriever mixedbreeddog australianshepherd beagle bernesemountaindog ' +
    'boxer cavalierkingcharlesspaniel chihuahua dachshund dobermann englishbulldog ' +
    'englishcockerspaniel frenchbulldog germanshepherd germanshorthairedpointer goldenretriever ' +
    'havanese jackrussellterrier maltese miniatureschnauzer norwegianelkhound pomeranian poodle ' +
    'pug rhodesianridgeback rottweiler shihtzu siberianhusky vizsla westhighlandwhiteterrier ' +
    'yorkshireterrier',
  feline:
    'domesticshorthair bengal birman britishshorthair domesticlonghair mainecoon ' +
    'norwegianforestcat persian ragdoll siamese siberiancat sphynx',
  ovine: 'texel merino',
  equine:
    'icelandichorse arabian dutchwarmblood fjordhorse friesian haflinger hanoverian holsteiner ' +
    'quarterhorse sellefrancais shetlandpony thoroughbred trakehner welshpony',
  bovine: 'holsteinfriesian angus brownswiss charolais jersey limousin norwegianred simmental',
  rabbit: 'dwarfrabbit dwarflop flemishgiant lionhead rexrabbit',
  porcine: 'landracepig minipig',
  caprine: 'pygmygoat saanen',
  chicken: 'hybridlayer',
});

/**
 * Matches the last part of the key as a whole, like `speciesNamed`, and doesn't need the species
 * because the breed names differ from each other.
 */
export const breedNamed = (name: string): BreedDto | undefined =>
  BREEDS.find(({ resourceKey }) => resourceKey.endsWith(`.${name}`));

/**
 * Shown in this order instead of by name, so `unknown` stays last.
 */
export const BREED_TYPES = inOrder(
  items('a5', 'referencedata.breedtype.', 'purebred crossbreed unknown'),
);

export const COATS = items(
  'a6',
  'referencedata.animalcoat.',
  'longcoated mediumcoated shortcoated smoothcoated wirecoated curlycoated hairless',
);

const GENDER_STEM = 'referencedata.animalgender.';

/**
 * Two groups of ids keep the genders of particular species apart from the general ones. The
 * general ones have null as `speciesId`, which marks them as not bound to a species.
 */
export const GENDERS: readonly GenderDto[] = [
  ...bySpecies('a7', GENDER_STEM, {
    canine: 'dogmale dogfemale dogmalecastrated dogfemalecastrated dogmalecryptorchid',
    feline: 'catmale catfemale catmalecastrated catfemalecastrated catmalecryptorchid',
    equine: 'horsestallion horsemare horsegelding horsecryptorchid',
  }),
  ...items(
    'a8',
    GENDER_STEM,
    'male female malecastrated femalecastrated malecryptorchid unknown',
  ).map((item) => ({ ...item, speciesId: null })),
];

/**
 * Keeps the species of each blood group for the lookup in `bloodGroupsOf`; the exported lists
 * leave it out.
 */
const BLOOD_GROUPS_BY_SPECIES = bySpecies('a9', 'referencedata.bloodgroup.', {
  canine: 'dea1.1positiv dea1.1negativ dea3 dea4 dea5 dea7 dalpositiv dalnegativ',
  feline: 'a b ab',
  equine: 'aa ca ka pa qa ua aaqanegativ',
});

/**
 * `withoutSpecies` can be used here, above its definition, because function declarations are
 * hoisted. As a `const` arrow function it would fail when the module loads.
 */
export const BLOOD_GROUPS = BLOOD_GROUPS_BY_SPECIES.map(withoutSpecies);

/**
 * Gives an empty list for null, undefined and species without blood groups here. For `feline` it
 * gives three items, numbered 101 to 103.
 */
export const bloodGroupsOf = (speciesId: string | null | undefined): ReferenceDataItemDto[] =>
  BLOOD_GROUPS_BY_SPECIES.filter((group) => group.speciesId === speciesId).map(withoutSpecies);

function withoutSpecies({
  id,
  resourceKey,
  sortOrder,
}: ReferenceDataItemDto): ReferenceDataItemDto {
  // Copies just the three shared fields, so that the `speciesId` added by `bySpecies` doesn't
  // reach the clients.
  return { id, resourceKey, sortOrder };
}

/**
 * The two halves have their own group codes, so either can grow at its end without changing ids in
 * the other.
 */
export const INTOLERANCES_OR_ALLERGIES = [
  ...items(
    'aa',
    'referencedata.intoleranceorallergy.',
    'chicken beef dairy egg fish fleasaliva grain grasspollen housedustmites insectstings lamb ' +
      'latex mould soya storagemites treepollen vaccine',
  ),
  ...items(
    'ab',
    'referencedata.activeingredient.',
    'penicillin amoxicillin carprofen doxycycline enrofloxacin ivermectin meloxicam metamizole ' +
      'metronidazole phenylbutazone prednisolone sulfonamides',
  ),
];

/**
 * Don't sort the names: `epilepsy` is number 2 and `addisonsdisease` number 3 because of their
 * places, and moving one would change the ids of its neighbours.
 */
export const PRE_EXISTING_CONDITIONS = items(
  'ac',
  'referencedata.preexistingcondition.',
  'arthrosis epilepsy addisonsdisease asthma atopicdermatitis bladderstones blindness cancer ' +
    'cataract chronicenteropathy chronickidneydisease chronicliverdisease cushingssyndrome ' +
    'deafness dentaldisease diabetesmellitus elbowdysplasia encephalitozoonosis equineasthma ' +
    'equinemetabolicsyndrome felineidiopathiccystitis felineimmunodeficiencyvirus ' +
    'felineleukaemiavirus glaucoma heartfailure hipdysplasia hypertension hyperthyroidism ' +
    'hypertrophiccardiomyopathy hypothyroidism intervertebraldiscdisease laminitis leishmaniosis ' +
    'mitralvalvedisease pancreatitis patellarluxation ppid recurrentcolic sweetitch',
);

export const SURGERIES = items(
  'ad',
  'referencedata.surgery.',
  'castration toothextraction amputation arthroscopy bladderstoneremoval ' +
    'brachycephalicairwaysurgery caesareansection colicsurgery cruciateligamentsurgery ' +
    'discsurgery entropionsurgery eyeremoval foreignbodyremoval fracturerepair gastrictorsion ' +
    'herniarepair hipreplacement mammarytumourremoval patellarluxationsurgery pyometrasurgery ' +
    'spaying splenectomy tumourremoval woundsurgery',
);

export const MEDICATION_UNITS = items(
  'a2',
  'referencedata.unit.',
  'tablet chewabletablet ml drop pipette ampoule capsule g internationalunit measuringspoon mg ' +
    'piece pumpstroke sachet spraypuff syringe',
);

export const ROUTES_OF_ADMINISTRATION = items(
  'a3',
  'referencedata.routeofadministration.petowner.',
  'mouth food neck eye ear nose skin bath drinkingwater inhalation intramuscular rectum ' +
    'subcutaneous udder',
);

/**
 * Gets the sort orders 1 for `ms` and 2 for `mr`.
 */
export const SALUTATIONS = inOrder(items('ae', 'kalmio.salutation.', 'ms mr'));

/**
 * The code is read back from the last two letters of the key, so `kalmio.country.gb` gives `GB`.
 * This works for names of exactly two letters.
 */
export const COUNTRIES: readonly CountryDto[] = items(
  'af',
  'kalmio.country.',
  'gb de nl fr us no at au be bg ca ch cy cz dk ee es fi gr hr hu ie is it li lt lu lv ma mt nz ' +
    'pl pt ro rs se si sk th tr ua za',
).map((item) => ({ ...item, countryCode: item.resourceKey.slice(-2).toUpperCase() }));

/**
 * Expects the code in capitals, as in `GB`; an unknown one gives an empty string instead of an
 * error.
 */
export const countryId = (code: string): string =>
  COUNTRIES.find(({ countryCode }) => countryCode === code)?.id ?? '';

/**
 * Leaves out the development culture before the ids are assigned, so it takes up no number.
 */
const OFFERED_CULTURES = Object.values(Culture).filter((tag) => tag !== Culture.Development);

export const LOCALIZATIONS: readonly LocalizationDto[] = OFFERED_CULTURES.map((culture, index) => ({
  id: numbered('b1', index + 1),
  resourceKey: `kalmio.culture.${culture.toLowerCase()}`,
  sortOrder: 0,
  culture,
}));

export const CONTACT_REASONS = items(
  'b2',
  'kalmio.emailcontactreason.',
  'questionorfeedback errororproblem',
);

/**
 * These ids come from the shared `AddressType` constants and not from `numbered`, since other code
 * compares against them.
 */
export const ADDRESS_TYPES: readonly ReferenceDataItemDto[] = [
  { id: AddressType.Person, resourceKey: AddressTypeResourceKey.Person, sortOrder: 1 },
  { id: AddressType.Company, resourceKey: AddressTypeResourceKey.Company, sortOrder: 2 },
];

export const PASSWORD_RULES: PasswordRules = { minimumLength: 8, maximumLength: 64 };

/**
 * The lists declared readonly are spread into new arrays, but the items in them are still shared
 * with the constants above. Changing an item here would change it everywhere.
 */
export const COMMON_REFERENCE_DATA: CommonReferenceDataDto = {
  localizations: [...LOCALIZATIONS],
  countries: [...COUNTRIES],
  species: [...SPECIES],
  genders: [...GENDERS],
  coats: COATS,
  breedsTypes: BREED_TYPES,
  breeds: [...BREEDS],
  passwordRules: PASSWORD_RULES,
  termsOfUse: CURRENT_TERMS,
};
