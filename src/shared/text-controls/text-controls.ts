import { FormControl, type ValidatorFn } from '@angular/forms';
import type { PasswordRules } from '#api/reference-data';
import { AppValidators } from '#core/validation/app-validators';

/** The control of a text field. It starts empty, and its value is never null. */
export const textControl = (...validators: ValidatorFn[]) =>
  new FormControl('', { nonNullable: true, validators });

export const requiredTextControl = (...validators: ValidatorFn[]) =>
  textControl(AppValidators.required(), ...validators);

export const passwordValidators = ({ minimumLength, maximumLength }: PasswordRules) => [
  AppValidators.required(),
  AppValidators.minLength(minimumLength),
  AppValidators.maxLength(maximumLength),
];
