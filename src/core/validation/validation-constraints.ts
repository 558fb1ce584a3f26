/*
 * Builds the constraints of each kind of record, by field name, from a few helpers that pair a
 * required flag with validators. Forms run the validators, while the check of stored records reads
 * only the flag and the names of the partners, so the two must agree. The personal data
 * constraints exist once and are handed out as copies; the other sets are built anew on each call.
 */
import type { ValidatorFn } from '@angular/forms';
import { AppValidators } from './app-validators';
import type { FieldConstraint, FormConfig } from './form-config';

/**
 * These static methods can be taken off their class because they refer to it by name and not
 * through this.
 */
const { required, date, birthDate, maxLength, www, requiredOr } = AppValidators;

const PHONE_REQUIRED = 'kalmio.ui.shared.text.validator.phone-or-mobile-required';

/**
 * Sets the flag and the required validator together, so that a form and a stored record are judged
 * alike.
 */
const mandatory = (...validators: ValidatorFn[]): FieldConstraint => ({
  isRequired: true,
  validators: [required(), ...validators],
});
const optional = (...validators: ValidatorFn[]): FieldConstraint => ({
  isRequired: false,
  validators,
});
/**
 * Neither field is mandatory alone, so the flag stays false. The partner has to name this field in
 * return, or only one of the two would accept the other as a substitute.
 */
const oneOf = (partner: string): FieldConstraint => ({
  isRequired: false,
  requiredOr: [partner],
  validators: [requiredOr([partner], PHONE_REQUIRED)],
});
/**
 * Notes may stay empty; 1024 characters still pass, 1025 do not.
 */
const notes = () => optional(maxLength(1024));

/** A patient's core data are one set for an animal and another one for a livestock group. */
type PatientConstraints = [animal: FormConfig, livestock: FormConfig];

/** The validation rules of the records that owners edit. */
export class ValidationConstraints {
  /**
   * The keys must match the names of the form controls, because validators are assigned by name
   * and a control without an entry gets none.
   */
  static readonly CommonPersonalDataConstraints: FormConfig = {
    salutation: mandatory(),
    firstName: mandatory(),
    lastName: mandatory(),
    culture: mandatory(),
    phoneNumber: oneOf('mobileNumber'),
    mobileNumber: oneOf('phoneNumber'),
    website: optional(www()),
    dateOfBirthInput: optional(birthDate()),
  };

  static getCommonPersonalDataConstraints(): FormConfig {
    // A shallow copy: fields can be added or replaced in it without changing the shared set, but
    // the constraint objects themselves are shared.
    return { ...ValidationConstraints.CommonPersonalDataConstraints };
  }

  static getAppointmentRegistrationPersonalDataConstraints(): FormConfig {
    return ValidationConstraints.getCommonPersonalDataConstraints();
  }

  static getSelfCheckInPersonalDataConstraints(): FormConfig {
    return ValidationConstraints.getCommonPersonalDataConstraints();
  }

  static getCommonAddressConstraints(): FormConfig {
    return {
      streetHouseNumber: mandatory(),
      postalCode: mandatory(maxLength(20)),
      city: mandatory(),
      country: mandatory(),
    };
  }

  static getCommonPatientConstraints(): PatientConstraints {
    const animal = {
      name: mandatory(),
      species: optional(),
      animalGender: optional(),
      animalDateOfBirth: optional(birthDate()),
      livestockAverageDateOfBirth: optional(birthDate()),
      breed: optional(),
      animalChipNo: optional(maxLength(25)),
    };
    // The later entry replaces the animal's date of birth, so a livestock group has no check on
    // it. The other constraints are the same objects in both sets.
    return [animal, { ...animal, animalDateOfBirth: optional() }];
  }

  static getStrictPatientConstraints(): PatientConstraints {
    const animal = {
      name: mandatory(),
      species: mandatory(),
      animalGender: mandatory(),
      animalDateOfBirth: mandatory(birthDate()),
      livestockAverageDateOfBirth: optional(birthDate()),
      breed: mandatory(),
      animalChipNo: optional(maxLength(25)),
    };
    // Name, species and breed stay mandatory for a livestock group, while gender and date of birth
    // may be empty. The replacements must follow the spread to take effect.
    return [animal, { ...animal, animalGender: optional(), animalDateOfBirth: optional() }];
  }

  static getCommonPatientMedicalDataConstraints(): FormConfig {
    // Optional here, but mandatory in the record of a blood transfusion.
    return { bloodGroup: optional() };
  }

  static getCommonPatientIntoleranceOrAllergyConstraints(): FormConfig {
    return { intoleranceOrAllergy: mandatory(), notes: notes() };
  }

  static getCommonPatientPreExistingConditionConstraints(): FormConfig {
    return { preExistingCondition: mandatory(), notes: notes() };
  }

  static getCommonPatientMedicationInformationConstraints(): FormConfig {
    return { medication: mandatory(), notes: notes() };
  }

  static getCommonPatientSurgeryConstraints(): FormConfig {
    // The date validator accepts null, so it is the required validator that rejects a missing
    // date.
    return { surgery: mandatory(), date: mandatory(date()), notes: notes() };
  }

  static getCommonPatientBloodTransfusionConstraints(): FormConfig {
    return {
      bloodGroup: mandatory(),
      species: mandatory(),
      date: mandatory(date()),
      notes: notes(),
    };
  }

  static getCommonPatientNonDomesticTravelConstraints(): FormConfig {
    // Both dates may be null, and each is checked on its own.
    return {
      country: mandatory(),
      startDate: optional(date()),
      endDate: optional(date()),
      notes: notes(),
    };
  }

  static getCommonPatientNoteConstraints(): FormConfig {
    // The text is the whole content of a note, so it is mandatory, unlike the notes of the other
    // records.
    return { text: mandatory(maxLength(1024)) };
  }
}
