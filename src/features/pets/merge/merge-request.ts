/*
 * Turns the options selected for a merge into the request for the backend. selectionOf indexes the
 * choices by property name and offers typed readers, which buildRequest uses for the images and
 * the hidden flag, and buildUpdate for the core data. The core data is included only if at least
 * one choice other than an image departs from the survivor's own value.
 */
import type { PatientMergeRequest } from '#api/patient-records';
import type { PatientUpdateModel } from '#api/shared-records';
import type { PatientModel } from '#core/models/patients/patient-model';
import { toBirthDateText } from '../core-data/to-birth-date-text';
import type { PatientPropertyChoice, PatientPropertyName } from './property-choices';

/** Reads the selected option of each choice. */
function selectionOf(choices: readonly PatientPropertyChoice[]) {
  // A property without a choice, or with an index outside its options, reads as null, or as false
  // for a flag.
  const selected = new Map(
    choices.map(({ name, options, selectedIndex }) => [name, options[selectedIndex]]),
  );
  const value = (name: PatientPropertyName) => selected.get(name)?.value ?? null;
  return {
    id: (name: PatientPropertyName) => selected.get(name)?.reference ?? null,
    text: (name: PatientPropertyName) => value(name) as string | null,
    flag: (name: PatientPropertyName) => value(name) === true,
    birthDate: (name: PatientPropertyName) => toBirthDateText(value(name) as Date | null),
  };
}

/**
 * The hidden flag and both image ids are sent in every request, even when unchanged.
 */
export function buildRequest(
  survivor: PatientModel,
  duplicates: readonly PatientModel[],
  choices: readonly PatientPropertyChoice[],
): PatientMergeRequest {
  const { id, flag } = selectionOf(choices);
  // Index 0 is the survivor's own value. Taking over just a picture therefore leaves this false,
  // whereas taking over isHidden makes it true although that flag is sent outside the update.
  const changesCoreData = choices.some(
    ({ isImage, selectedIndex }) => !isImage && selectedIndex !== 0,
  );
  return {
    survivingPatientId: survivor.patientId ?? '',
    perishingPatientIds: duplicates.map(({ patientId }) => patientId ?? ''),
    survivingPatientUpdate: changesCoreData ? buildUpdate(survivor, choices) : null,
    survivingPatientHidden: flag('isHidden'),
    survivingPatientAvatarImageId: id('avatarImage'),
    survivingPatientBackgroundImageId: id('backgroundImage'),
  };
}

/**
 * Fills in every field, not only the changed ones: if just the name is taken over, the chip number
 * is still sent with the survivor's value.
 */
function buildUpdate(
  survivor: PatientModel,
  choices: readonly PatientPropertyChoice[],
): PatientUpdateModel {
  const { id, text, flag, birthDate } = selectionOf(choices);
  // Checked for null before the conversion below, because Number(null) is 0 and would turn an
  // unknown stock size into an empty stock.
  const sizeOfStock = text('sizeOfStock');
  // Species, breed and coat are sent as id and text, both from the same option, so they cannot
  // come from different patients. The two groups of specific data depend on the survivor's kind;
  // spreading false adds no field.
  return {
    name: text('name') ?? '',
    speciesId: id('species'),
    speciesText: text('species'),
    breedId: id('breed'),
    breedText: text('breed'),
    breedTypeId: id('breedTypeId'),
    foodProducing: flag('foodProducing'),
    federalOperationsUnitIdentifier: text('federalOperationsUnitIdentifier'),
    deceased: flag('deceased'),
    ...(survivor.isAnimal && {
      animalSpecificData: {
        genderId: id('gender'),
        dateOfBirth: birthDate('dateOfBirth'),
        coatId: id('coat'),
        coatText: text('coat'),
        colorText: text('colorText'),
        chipNo: text('chipNo'),
        euDomesticAnimalsPass: text('euDomesticAnimalsPass'),
        studBookNo: text('studBookNo'),
      },
    }),
    ...(survivor.isLivestock && {
      livestockSpecificData: {
        averageDateOfBirth: birthDate('averageDateOfBirth'),
        sizeOfStock: sizeOfStock === null ? null : Number(sizeOfStock),
      },
    }),
  };
}
