import type { ValidatorFn } from '@angular/forms';

export interface FieldConstraint {
  readonly isRequired: boolean;
  /** Other fields, any of which can stand in for this one. */
  readonly requiredOr?: readonly string[];
  readonly validators: readonly ValidatorFn[];
}

/** The constraints of a form or record, by field. */
export type FormConfig = Record<string, FieldConstraint>;
