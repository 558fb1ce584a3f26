/*
 * Checks how form errors become texts, once through the rendered component and once directly on
 * the error object. Both ways use the same stub translation, which makes the message key and its
 * parameters visible in the result.
 */
import { TestBed } from '@angular/core/testing';
import type { TranslationParameter } from '#base/translation-parameter';
import { provideDesignSystemForTest } from '#design-system/testing/provide-design-system';
import { LanguageService } from '#i18n/language-service';
import { FormErrors } from './form-errors';
import { FormErrorsComponent } from './form-errors-view';

/**
 * Keeps the last segment of the key and appends each parameter, so a key ending in ".minlength"
 * with a required length of 20 gives "minlength REQUIRED_LENGTH=20 ACTUAL_LENGTH=".
 */
const translate = (key: string, parameters: TranslationParameter[]) =>
  [key.split('.').at(-1), ...parameters.map(({ name, text }) => `${name}=${text}`)].join(' ');

describe('form errors', () => {
  const create = () => {
    TestBed.configureTestingModule({
      providers: [
        provideDesignSystemForTest(),
        { provide: LanguageService, useValue: { translate } },
      ],
    });
    const fixture = TestBed.createComponent(FormErrorsComponent);
    const formErrors = new FormErrors();
    fixture.componentRef.setInput('formErrors', formErrors);
    const alerts = async () => {
      // The valid state reaches the view through an effect and signals, so the alerts are read
      // only once rendering has settled.
      await fixture.whenStable();
      const elements = fixture.nativeElement.querySelectorAll('[role=alert]');
      return Array.from<HTMLElement>(elements).map((alert) => alert.textContent?.trim());
    };
    return { fixture, formErrors, alerts };
  };

  it('shows what is wrong now, in the order in which it was found', async () => {
    const { fixture, formErrors, alerts } = create();
    expect(await alerts()).toEqual([]);

    formErrors.addErrors({ incorrectDateRange: true, minlength: { requiredLength: 20 } });
    // Replaces the value under an existing key, which keeps its first place: own-text still comes
    // before minlength.
    formErrors.addErrors({ incorrectDateRange: { resourceKey: 'kalmio.own-text' } });
    expect(await alerts()).toEqual(['own-text', 'minlength REQUIRED_LENGTH=20 ACTUAL_LENGTH=']);

    fixture.componentRef.setInput('showOnlyFirstError', true);
    expect(await alerts()).toEqual(['minlength REQUIRED_LENGTH=20 ACTUAL_LENGTH=']);

    formErrors.setErrors(null);
    expect(await alerts()).toEqual([]);
  });

  it.each([
    [
      'maximumMedicationReminderDateExceeded',
      { x: 12, y: '10', administrationForm: 'Tabletten', patientName: 'Mia' },
      'maximumMedicationReminderDateExceeded X=12 Y=10 ADMINISTRATION_FORM=Tabletten PatientName=Mia',
    ],
    ['firstNameFieldRequired', { fieldName: 'Vorname' }, 'fieldRequired FIELD_NAME=Vorname'],
    ['weight', { resourceKey: '' }, 'weight'],
  ])('words the error %s', (key, value, text) => {
    // A text taken from another validator, a number and an empty resource key all end up as plain
    // strings; the empty key falls back to the error's own name.
    const formErrors = new FormErrors();
    formErrors.setErrors({ [key]: value });
    expect(formErrors.extractErrorMessages({ translate } as LanguageService)).toEqual([text]);
  });
});
