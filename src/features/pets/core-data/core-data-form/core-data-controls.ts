/*
 * Defines the controls of the core-data form and translates their raw values into the model for
 * the backend. One flat group holds the fields of both form types, and the type passed to
 * `toUpdateModel` decides which specific part is sent. A choice in a select is either an item of a
 * list, sent as an id, or a typed text, sent as text; two small helpers split it accordingly.
 */
import { FormControl, FormGroup } from '@angular/forms';
import type { PatientUpdateModel } from '#api/shared-records';
import {
  isCustomValue,
  type SelectItem,
  type SelectValue,
} from '#design-system/select/select-value';
import { toBirthDateText } from '../to-birth-date-text';

/** The values are also the indexes of the form's tabs. */
export const PatientFormType = { Animal: 0, Livestock: 1 } as const;
export type PatientFormType = (typeof PatientFormType)[keyof typeof PatientFormType];

/**
 * Starts at null and returns to null on a reset, so null stands for a field without a value.
 */
const control = <T>() => new FormControl<T | null>(null);

/** The keys of the controls are also the keys of the field configurations. */
export const createCoreDataControls = () =>
  new FormGroup({
    name: control<string>(),
    species: control<SelectValue>(),
    breed: control<SelectValue>(),
    breedTypeId: control<string>(),
    livestockAverageDateOfBirth: control<Date>(),
    /** Has no field, but the backend replaces the whole record. */
    livestockSizeOfStock: control<number>(),
    animalDateOfBirth: control<Date>(),
    animalGender: control<SelectItem>(),
    animalCoat: control<SelectValue>(),
    animalColorText: control<string>(),
    animalChipNo: control<string>(),
    animalStudBookNo: control<string>(),
    animalEuDomesticAnimalsPass: control<string>(),
    foodProducing: control<boolean>(),
    federalOperationsUnitIdentifier: control<string>(),
    deceased: control<boolean>(),
  });

/**
 * Derived from the group itself, so a control renamed there stops `OWN_FIELDS` and `toUpdateModel`
 * from compiling until they follow.
 */
export type CoreDataValues = ReturnType<ReturnType<typeof createCoreDataControls>['getRawValue']>;

/** The controls that only one of the two form types shows. */
export const OWN_FIELDS: Record<PatientFormType, readonly (keyof CoreDataValues)[]> = {
  [PatientFormType.Animal]: [
    'animalDateOfBirth',
    'animalGender',
    'animalCoat',
    'animalColorText',
    'animalChipNo',
    'animalStudBookNo',
    'animalEuDomesticAnimalsPass',
  ],
  [PatientFormType.Livestock]: ['livestockAverageDateOfBirth'],
};

/**
 * At most one of `chosenId` and `typedText` gives a value. A listed breed yields its id and no
 * text; "Border Collie" typed for a cat yields no id and the text. Null yields undefined from
 * both. The cast converts nothing, so the items must carry string ids.
 */
export const chosenId = (choice: SelectValue | null): string | undefined =>
  choice && !isCustomValue(choice) ? (choice.value as string) : undefined;

const typedText = (choice: SelectValue | null): string | undefined =>
  isCustomValue(choice) ? choice.label : undefined;

export function toUpdateModel(values: CoreDataValues, type: PatientFormType): PatientUpdateModel {
  const common = {
    name: values.name ?? '',
    speciesId: chosenId(values.species),
    speciesText: typedText(values.species),
    breedId: chosenId(values.breed),
    breedText: typedText(values.breed),
    breedTypeId: values.breedTypeId,
    foodProducing: values.foodProducing,
    federalOperationsUnitIdentifier: values.federalOperationsUnitIdentifier,
    deceased: values.deceased,
  };
  // The other type's values may still be in the controls, but are not sent: a flock for which a
  // microchip number was typed earlier goes out without `animalSpecificData`.
  if (type === PatientFormType.Livestock) {
    const averageDateOfBirth = toBirthDateText(values.livestockAverageDateOfBirth);
    const sizeOfStock = values.livestockSizeOfStock;
    return { ...common, livestockSpecificData: { averageDateOfBirth, sizeOfStock } };
  }
  // The coat may be a typed text and so has two fields. The gender can only come from the list, so
  // it has just an id.
  return {
    ...common,
    animalSpecificData: {
      genderId: chosenId(values.animalGender),
      dateOfBirth: toBirthDateText(values.animalDateOfBirth),
      coatId: chosenId(values.animalCoat),
      coatText: typedText(values.animalCoat),
      colorText: values.animalColorText,
      chipNo: values.animalChipNo,
      studBookNo: values.animalStudBookNo,
      euDomesticAnimalsPass: values.animalEuDomesticAnimalsPass,
    },
  };
}
