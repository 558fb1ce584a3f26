import {
  type AbstractControl,
  FormControl,
  type FormGroup,
  isFormGroup,
  type ValidationErrors,
  type ValidatorFn,
  Validators,
} from '@angular/forms';
import { isAfterToday } from '#base/dates/current-day';
import type { Dayjs } from '#base/dates/dayjs';
import { notNull } from '#base/presence';
import type { FormatService } from '../contracts/format-service';
import { SelectionValue } from '../models/selection-value';
import { EMAIL_PATTERN } from './email-pattern';
import type { FormConfig } from './form-config';
import { findNumberError, type NumberRules } from './number-rules';
import { isWebAddress } from './web-address';

/** The text of an error; without one, the message of the error's own key is shown. */
type ResourceKey = string | null | undefined;

const isEmpty = (value: unknown) => value == null || value === '';

/** Recognises the date library's values by their shape, so that the login page need not load the library. */
function isValidDate(value: Date | Partial<Dayjs> | undefined): boolean {
  return value instanceof Date ? !Number.isNaN(value.getTime()) : value?.isValid?.() === true;
}

/** A choice of a select list, or free text in its place, is filled when it has a label. */
function isFilled(control: AbstractControl<unknown>): boolean {
  const { value } = control;
  if (typeof value === 'object' && value && 'label' in value) return !isEmpty(value.label);
  return !Validators.required(control);
}

/** The validators of all forms. They return null, or an error under one key. */
export class AppValidators {
  static readonly EmailValidationRegEx = EMAIL_PATTERN;
  static readonly expressionEmail = new RegExp(EMAIL_PATTERN);

  /** Guards against endless recursion while the partners of a `requiredOr` field revalidate. */
  static requiredOrChainStarted = false;

  static required(resourceKey?: ResourceKey): ValidatorFn {
    return (control) => (isFilled(control) ? null : { required: { resourceKey } });
  }

  static date(resourceKey?: ResourceKey): ValidatorFn {
    return ({ value }) => (value === null || isValidDate(value) ? null : { date: { resourceKey } });
  }

  /** A date that is not still to come. One that was stored before does not keep the owner from changing other fields. */
  static birthDate(): ValidatorFn {
    const isDate = AppValidators.date();
    return (control) =>
      isDate(control) ??
      (control.dirty && isAfterToday(control.value) ? { birthdate: true } : null);
  }

  static email(resourceKey?: ResourceKey): ValidatorFn {
    return ({ value }) => {
      const isValid =
        isEmpty(value) || AppValidators.expressionEmail.test(String(value).trim().toLowerCase());
      return isValid ? null : { email: { resourceKey } };
    };
  }

  static www(resourceKey?: ResourceKey): ValidatorFn {
    return ({ value }) =>
      isEmpty(value) || isWebAddress(String(value).trim()) ? null : { www: { resourceKey } };
  }

  static minLength(requiredLength: number, resourceKey?: ResourceKey): ValidatorFn {
    return (control) => {
      const { value } = control;
      if (!(value instanceof SelectionValue)) {
        return withResourceKey(Validators.minLength(requiredLength)(control), resourceKey);
      }
      const actualLength = value.getDisplayText()?.length ?? 0;
      return actualLength >= requiredLength
        ? null
        : { minlength: { requiredLength, actualLength, resourceKey } };
    };
  }

  static maxLength(requiredLength: number, resourceKey?: ResourceKey): ValidatorFn {
    const validate = Validators.maxLength(requiredLength);
    return ({ value }) => {
      const text = value instanceof SelectionValue ? value.getDisplayText() : value;
      return withResourceKey(validate(new FormControl(text)), resourceKey);
    };
  }

  /** A number of the current culture between the bounds, which do not belong to the range themselves. */
  static isNumber(
    formatService: FormatService,
    resourceKey?: ResourceKey,
    minimum = -Infinity,
    maximum = Infinity,
    fractionsAllowed = true,
    maximumFractionDigits?: number,
  ): ValidatorFn {
    const rules: NumberRules = { minimum, maximum, fractionsAllowed, maximumFractionDigits };
    return ({ value }) => {
      const error = findNumberError(value, formatService, rules);
      return error ? { [error]: { resourceKey } } : null;
    };
  }

  static weight(
    formatService: FormatService,
    resourceKey: ResourceKey = 'kalmio.ui.shared.text.validator.weight',
  ): ValidatorFn {
    return AppValidators.isNumber(formatService, resourceKey, 0);
  }

  /** Runs `check` only when both controls have a value. */
  static inConditionTo(
    other: AbstractControl,
    check: (control: AbstractControl, other: AbstractControl) => ValidationErrors | null,
  ): ValidatorFn {
    return (control) => (control.value && other.value ? check(control, other) : null);
  }

  /** One field of several must be filled, this one or one of its siblings. */
  static requiredOr(fields: readonly string[], resourceKey?: ResourceKey): ValidatorFn {
    return (control) => {
      const partners = fields.map((name) => control.parent?.get(name)).filter(notNull);
      if (!AppValidators.requiredOrChainStarted) {
        AppValidators.requiredOrChainStarted = true;
        for (const partner of partners) partner.updateValueAndValidity({ onlySelf: true });
        AppValidators.requiredOrChainStarted = false;
      }
      return [control, ...partners].some(isFilled) ? null : { requiredOr: { fields, resourceKey } };
    };
  }

  static match(other: AbstractControl, resourceKey?: ResourceKey): ValidatorFn {
    return ({ value }) => findMismatch(other.value, value, resourceKey);
  }

  /** For a group: the error shows at the second control, the group itself stays valid. */
  static matchOnGroup(first: string, second: string, resourceKey?: ResourceKey): ValidatorFn {
    return (group) => {
      const repeated = group.get(second);
      repeated?.setErrors(findMismatch(group.get(first)?.value, repeated.value, resourceKey));
      return null;
    };
  }

  /** Shows every error of a form, before it is sent. */
  static markAllFieldsTouchedAndDirty(form: FormGroup): void {
    for (const control of Object.values(form.controls)) {
      if (isFormGroup(control)) {
        AppValidators.markAllFieldsTouchedAndDirty(control);
        continue;
      }
      control.setValue(control.value);
      control.markAsTouched();
      control.markAsDirty();
    }
  }

  /** Gives every control the validators of its field, and no others. */
  static applyValidators(form: FormGroup, config: FormConfig): void {
    for (const [name, control] of Object.entries(form.controls)) {
      control.setValidators([...(config[name]?.validators ?? [])]);
      control.updateValueAndValidity({ onlySelf: true, emitEvent: false });
    }
    form.updateValueAndValidity();
  }
}

function withResourceKey(
  errors: ValidationErrors | null,
  resourceKey: ResourceKey,
): ValidationErrors | null {
  if (!errors) return null;
  return Object.fromEntries(
    Object.entries(errors).map(([key, error]) => [key, { ...error, resourceKey }]),
  );
}

function findMismatch(
  expected: unknown,
  actual: unknown,
  resourceKey: ResourceKey,
): ValidationErrors | null {
  const isMatch = expected === actual || (isEmpty(expected) && isEmpty(actual));
  return isMatch ? null : { match: { expected, actual, resourceKey } };
}
