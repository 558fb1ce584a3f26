/*
 * Checks the date field in a real browser through a small host form, so that typing, focus and the
 * calendar's overlay behave as on a page. Each test starts from a fresh form holding 1 May 2024
 * and then acts either on the field, as a user, or on the control, as the form would. The German
 * dayjs locale is global and must be set before a date is parsed or formatted.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { Subject } from 'rxjs';
import { page, userEvent } from 'vitest/browser';
import { Culture } from '#base/culture';
import dayjs from '#base/dates/dayjs';
import { LanguageService } from '#i18n/language-service';
import { provideDesignSystemForTest } from '../testing/provide-design-system';
import { KuiDatepickerInputComponent } from './datepicker-input';

@Component({
  imports: [KuiDatepickerInputComponent, ReactiveFormsModule],
  template: `
    <output>{{ born.status }}</output>
    @if (shown()) {
      <kui-datepicker-input label="Born" [formControl]="control()" />
    }
  `,
})
class BirthForm {
  /**
   * Months count from zero, so 4 is May. The required validator lets the tests tell an empty field
   * from a mistyped one.
   */
  readonly born = new FormControl<Date | null>(new Date(2024, 4, 1), Validators.required);
  /**
   * A signal, so that a test can put another control behind the same field while `born` lives on
   * and can still be inspected.
   */
  readonly control = signal(this.born);
  readonly shown = signal(true);
}

describe('kui-datepicker-input', () => {
  let form: BirthForm;
  // Emits nothing by itself: until a test calls `next`, the field has no culture and takes its
  // placeholder from the fallback culture.
  const culture = new Subject<Culture>();

  beforeEach(async () => {
    await import('dayjs/esm/locale/de');
    dayjs.locale('de');
    TestBed.configureTestingModule({ providers: [provideDesignSystemForTest()] });
    // Must come before the component is created, because the field calls `onCultureChange` while
    // it is being constructed.
    TestBed.inject(LanguageService).onCultureChange = () => culture;
    const fixture = TestBed.createComponent(BirthForm);
    fixture.autoDetectChanges();
    await fixture.whenStable();
    form = fixture.componentInstance;
  });

  const field = () => page.getByRole('textbox', { name: 'Born' });

  // One-digit parts are padded, so 1.2.2025 is read as 01.02.2025, and spaces are dropped first.
  // Parsing is strict: 1.2.25 fails for its short year, and 32.13.1990 does not roll over into a
  // later date.
  it.each([
    ['24.12.2025', new Date(2025, 11, 24)],
    ['1.2.2025', new Date(2025, 1, 1)],
    ['1. 2. 2025', new Date(2025, 1, 1)],
    ['', null],
    ['32.13.1990', null],
    ['1.2.25', null],
    ['tomorrow', null],
  ])('reads %j as %s', async (text, date) => {
    await userEvent.fill(field(), text);
    expect(form.born.value).toEqual(date);
    // An empty field is null without a date error; only text that cannot be read gets one.
    expect(form.born.hasError('date')).toBe(text !== '' && date === null);
  });

  it('says that a text is no date, and keeps it while the form checks itself', async () => {
    await userEvent.fill(field(), '32.13.1990');
    await userEvent.tab();
    // The value is null by now, so this writes null to a dirty control that holds invalid text,
    // the one case in which `writeValue` leaves the field alone.
    form.born.setValue(form.born.value);
    await expect.element(field()).toHaveValue('32.13.1990');
    await expect
      .element(field())
      .toHaveAccessibleDescription('kalmio.ui.shared.text.validator.date');

    // Without validators, checking the control yields no errors, and `setErrors` replaces whatever
    // was there. The date error has to return after both, next to errors set by others.
    form.born.clearValidators();
    form.born.updateValueAndValidity();
    expect(form.born.errors).toEqual({ date: true });
    form.born.setErrors({ refused: true });
    expect(form.born.errors).toEqual({ refused: true, date: true });

    // `reset` marks the control as pristine before it writes, so the guard for mistyped text no
    // longer applies and the new date replaces the text.
    form.born.reset(new Date(2024, 4, 1));
    await expect.element(field()).toHaveValue('01.05.2024');
    expect(form.born.valid).toBe(true);
  });

  it('forgets a mistyped date with the field or the control that it was typed for', async () => {
    await userEvent.fill(field(), 'tomorrow');
    form.control.set(new FormControl<Date | null>(null));
    await expect.element(field()).toHaveValue('');
    // The mistyped text had set the value to null, so once the date error is gone the required
    // validator speaks again.
    expect(form.born.errors).toEqual({ required: true });

    form.control.set(form.born);
    await userEvent.fill(field(), 'tomorrow');
    form.shown.set(false);
    await expect.element(field()).not.toBeInTheDocument();
    expect(form.born.errors).toEqual({ required: true });
  });

  // After the deletion `$value` still holds 1 May 2024, the last date that the form wrote. A
  // change of culture makes the field format its date again, and that has to be the current one,
  // null.
  it('stays empty when the culture changes after the date was deleted', async () => {
    await userEvent.clear(field());
    await userEvent.tab();
    culture.next(Culture.nl_NL);
    await expect.element(field()).toHaveAttribute('placeholder', 'dd-mm-yyyy');
    await expect.element(field()).toHaveValue('');
  });

  // dayjs reads undefined as the present moment, so without the conversion to null the second case
  // would show today's date.
  it.each([null, undefined])('is empty when the form writes %s', async (nothing) => {
    form.born.reset(nothing);
    await expect.element(field()).toHaveValue('');
  });

  it('takes the date that is chosen in the calendar, and the focus back from it', async () => {
    // No name is needed: while the calendar is closed, the opener is the only button.
    const opener = page.getByRole('button');
    await opener.click();
    const calendar = page.getByRole('dialog', { name: 'Born' });
    // The header writes its label in capitals, hence MAI.
    await expect.element(calendar.getByRole('button', { name: 'MAI 2024' })).toBeVisible();
    await calendar.getByRole('button', { name: '15.05.2024' }).click();
    await expect.element(field()).toHaveValue('15.05.2024');
    expect(form.born.value).toEqual(new Date(2024, 4, 15));
    // The panel remembers the element that had the focus when it was created, here the opener just
    // clicked, and focuses it on closing.
    await expect.element(opener).toHaveFocus();
  });
});
