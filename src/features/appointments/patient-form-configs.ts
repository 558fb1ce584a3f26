/*
 * Sets out which fields of an animal form must be filled in and how each is checked, once for a
 * single animal and once for livestock.
 */
import { AppValidators } from '#core/validation/app-validators';
import type { FieldConstraint, FormConfig } from '#core/validation/form-config';

const REQUIRED: FieldConstraint = { isRequired: true, validators: [AppValidators.required()] };
const OPTIONAL: FieldConstraint = { isRequired: false, validators: [] };

/** What a practice needs to know about an animal that is booked or checked in. */
export const ANIMAL_FORM_CONFIG: FormConfig = {
  name: REQUIRED,
  species: REQUIRED,
  breed: REQUIRED,
  animalGender: REQUIRED,
  animalDateOfBirth: {
    isRequired: true,
    validators: [AppValidators.required(), AppValidators.birthDate()],
  },
  livestockAverageDateOfBirth: { isRequired: false, validators: [AppValidators.birthDate()] },
  animalChipNo: { isRequired: false, validators: [AppValidators.maxLength(25)] },
};

/**
 * Later keys win over the spread ones. An entry is replaced whole, so `OPTIONAL` also takes away
 * the validators it had.
 */
export const LIVESTOCK_FORM_CONFIG: FormConfig = {
  ...ANIMAL_FORM_CONFIG,
  animalGender: OPTIONAL,
  animalDateOfBirth: OPTIONAL,
};
