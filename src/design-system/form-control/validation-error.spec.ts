/*
 * Tests the list of messages for a control outside any form, with a fake language service that
 * makes keys and parameters visible. Errors set by hand must stay hidden until the control is
 * touched, and then appear as one paragraph each, in the order of the error object's keys.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { page } from 'vitest/browser';
import type { TranslationParameter } from '#base/translation-parameter';
import { LanguageService } from '#i18n/language-service';
import { provideDesignSystemForTest } from '../testing/provide-design-system';
import { KuiValidationErrorComponent } from './validation-error';

/**
 * `[formControl]` binds the component's input and Angular's directive at once, so rendering also
 * proves that the component supplies the value accessor the directive needs.
 */
@Component({
  imports: [KuiValidationErrorComponent, ReactiveFormsModule],
  template: `<kui-validation-error [formControl]="control" />`,
})
class MessagesBesideForm {
  readonly control = new FormControl('Rex');
}

/** A fake translation that shows the key and its parameters. */
const languageService = {
  translate: (key: string, parameters: TranslationParameter[]) =>
    [key, ...parameters.map(({ name, text }) => `${name}=${text}`)].join(' '),
};

describe('kui-validation-error', () => {
  it('lists what is wrong with a control, once somebody has been in its field', async () => {
    TestBed.configureTestingModule({
      providers: [
        provideDesignSystemForTest(),
        { provide: LanguageService, useValue: languageService },
      ],
    });
    const fixture = TestBed.createComponent(MessagesBesideForm);
    fixture.autoDetectChanges();
    const { control } = fixture.componentInstance;
    const messages = page.getByRole('paragraph');

    // Covers three shapes of error: details alone, details with a message key of their own, and a
    // plain true, which has no entries and so yields no parameters.
    control.setErrors({
      minlength: { requiredLength: 8, actualLength: 3 },
      weight: { resourceKey: 'too.heavy', patientName: 'Rex' },
      required: true,
    });
    await fixture.whenStable();
    expect(messages.elements()).toHaveLength(0);

    control.markAsTouched();
    await fixture.whenStable();
    // Each detail becomes a parameter, even `resourceKey` itself, which therefore appears twice in
    // the second text.
    expect(messages.elements().map(({ textContent }) => textContent)).toEqual([
      'kalmio.ui.shared.text.validator.minlength REQUIRED_LENGTH=8 ACTUAL_LENGTH=3',
      'too.heavy RESOURCE_KEY=too.heavy PATIENT_NAME=Rex',
      'kalmio.ui.shared.text.validator.required',
    ]);
  });
});
