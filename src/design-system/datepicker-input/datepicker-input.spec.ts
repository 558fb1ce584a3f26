import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { page, userEvent } from 'vitest/browser';
import dayjs from '#base/dates/dayjs';
import { provideDesignSystemForTest } from '../testing/provide-design-system';
import { KuiDatepickerInputComponent } from './datepicker-input';

@Component({
  imports: [KuiDatepickerInputComponent, ReactiveFormsModule],
  template: `<kui-datepicker-input label="Born" [formControl]="born" />`,
})
class BirthForm {
  readonly born = new FormControl<Date | null>(new Date(2024, 4, 1), Validators.required);
}

describe('kui-datepicker-input', () => {
  let form: BirthForm;

  beforeEach(async () => {
    await import('dayjs/esm/locale/de');
    dayjs.locale('de');
    TestBed.configureTestingModule({ providers: [provideDesignSystemForTest()] });
    const fixture = TestBed.createComponent(BirthForm);
    fixture.autoDetectChanges();
    await fixture.whenStable();
    form = fixture.componentInstance;
  });

  const field = () => page.getByRole('textbox', { name: 'Born' });

  it.each([
    ['24.12.2025', new Date(2025, 11, 24)],
    ['1.2.2025', new Date(2025, 1, 1)],
    ['', null],
    ['32.13.1990', null],
    ['1.2.25', null],
    ['tomorrow', null],
  ])('reads %j as %s', async (text, date) => {
    await userEvent.fill(field(), text);
    expect(form.born.value).toEqual(date);
    expect(form.born.hasError('date')).toBe(text !== '' && date === null);
  });

  it('says that a text is no date, and keeps it while the form checks itself', async () => {
    await userEvent.fill(field(), '32.13.1990');
    await userEvent.tab();
    form.born.setValue(form.born.value);
    await expect.element(field()).toHaveValue('32.13.1990');
    await expect
      .element(field())
      .toHaveAccessibleDescription(/kalmio.ui.shared.text.validator.date/);

    form.born.reset(new Date(2024, 4, 1));
    await expect.element(field()).toHaveValue('01.05.2024');
    expect(form.born.valid).toBe(true);
  });

  it.each([null, undefined])('is empty when the form writes %s', async (nothing) => {
    form.born.reset(nothing);
    await expect.element(field()).toHaveValue('');
  });

  it('takes the date that is chosen in the calendar', async () => {
    await page.getByRole('button').click();
    const calendar = page.getByRole('dialog', { name: 'Born' });
    await expect.element(calendar.getByRole('button', { name: 'MAI 2024' })).toBeVisible();
    await calendar.getByRole('button', { name: '15.05.2024' }).click();
    await expect.element(field()).toHaveValue('15.05.2024');
    expect(form.born.value).toEqual(new Date(2024, 4, 15));
  });
});
