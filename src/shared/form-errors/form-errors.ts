import { signal } from '@angular/core';
import { BehaviorSubject } from 'rxjs';
import type { TranslationParameter } from '#base/translation-parameter';
import type { LanguageService } from '#i18n/language-service';

/** Details of an error and, where it has one, the key of a message of its own. */
export type FormErrorValue = true | Readonly<Record<string, unknown>>;
export type FormErrorRecord = Readonly<Record<string, FormErrorValue>>;

interface ErrorText {
  readonly validator?: string;
  /** Maps each placeholder of the text to the error's field that fills it. */
  readonly placeholders: Readonly<Record<string, string>>;
}

const LENGTH: ErrorText = {
  placeholders: { REQUIRED_LENGTH: 'requiredLength', ACTUAL_LENGTH: 'actualLength' },
};
const PERSONAL_FIELD: ErrorText = {
  validator: 'fieldRequired',
  placeholders: { FIELD_NAME: 'fieldName' },
};
const ERROR_TEXTS: Readonly<Record<string, ErrorText>> = {
  minlength: LENGTH,
  maxlength: LENGTH,
  maximumMedicationReminderDateExceeded: {
    placeholders: {
      X: 'x',
      Y: 'y',
      ADMINISTRATION_FORM: 'administrationForm',
      PatientName: 'patientName',
    },
  },
  tooManyDoses: { placeholders: { MAXIMUM: 'maximum' } },
  salutationFieldRequired: PERSONAL_FIELD,
  firstNameFieldRequired: PERSONAL_FIELD,
  lastNameFieldRequired: PERSONAL_FIELD,
  cultureFieldRequired: PERSONAL_FIELD,
};

/** Errors that concern a form as a whole, such as an end before the start. */
export class FormErrors {
  private readonly errors = signal<FormErrorRecord | undefined>(undefined);
  private readonly validStateChanged$$ = new BehaviorSubject(true);
  readonly validStateChanged$ = this.validStateChanged$$.asObservable();

  get valid(): boolean {
    return this.validStateChanged$$.value;
  }

  get invalid(): boolean {
    return !this.valid;
  }

  /** Replaces all errors; without new ones the form is valid. */
  setErrors(errors?: FormErrorRecord | null): void {
    this.errors.set(errors ?? undefined);
    if (errors) this.inValidate();
    else this.validate();
  }

  addErrors(errors: FormErrorRecord): void {
    this.errors.update((present) => ({ ...present, ...errors }));
    this.inValidate();
  }

  getErrors(): FormErrorRecord | undefined {
    return this.errors();
  }

  hasError(key: string): boolean {
    return Object.hasOwn(this.errors() ?? {}, key);
  }

  extractErrorMessages(languageService: LanguageService): string[] {
    return Object.entries(this.errors() ?? {}).map(([key, value]) =>
      languageService.translate(...this.getErrorMessage(key, value)),
    );
  }

  /** The key of the error's text and what fills its placeholders. */
  getErrorMessage(
    key: string,
    value: FormErrorValue,
  ): [messageKey: string, parameters: TranslationParameter[]] {
    const details = value === true ? {} : value;
    const { validator = key, placeholders } = ERROR_TEXTS[key] ?? { placeholders: {} };
    const parameters = Object.entries(placeholders).map(([name, field]) => ({
      name,
      text: String(details[field] ?? ''),
    }));
    const ownKey = details['resourceKey'];
    const messageKey =
      typeof ownKey === 'string' && ownKey
        ? ownKey
        : `kalmio.ui.shared.text.validator.${validator}`;
    return [messageKey, parameters];
  }

  validate(): void {
    this.validStateChanged$$.next(true);
  }

  inValidate(): void {
    this.validStateChanged$$.next(false);
  }
}
