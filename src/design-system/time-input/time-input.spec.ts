/*
 * Tests the time field in a browser, bound to a control that holds a time as text such as '08:30',
 * or null. One table goes from typed text to the form, another from the form to the field, and the
 * last test goes through the dialog. Each test must call show first, since it sets the locale,
 * renders the form and fills the shared variable.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { page, userEvent } from 'vitest/browser';
import dayjs from '#base/dates/dayjs';
import { provideDesignSystemForTest } from '../testing/provide-design-system';
import { KuiTimeInputComponent } from './time-input';

@Component({
  imports: [KuiTimeInputComponent, ReactiveFormsModule],
  template: `<kui-time-input label="Reminder" [formControl]="time" />`,
})
class ReminderForm {
  readonly time = new FormControl<string | null>('08:30');
}

describe('kui-time-input', () => {
  let form: ReminderForm;

  async function show(dateLocale: string): Promise<void> {
    dayjs.locale(dateLocale);
    TestBed.configureTestingModule({ providers: [provideDesignSystemForTest()] });
    const fixture = TestBed.createComponent(ReminderForm);
    fixture.autoDetectChanges();
    await fixture.whenStable();
    form = fixture.componentInstance;
  }

  // Loading the file registers 'de' with dayjs, which would otherwise ignore the switch to it; the
  // returned promise makes the tests wait.
  beforeEach(() => import('dayjs/esm/locale/de'));
  // The locale is global to dayjs and would carry over into the next test.
  afterEach(() => dayjs.locale('en'));

  const field = () => page.getByRole('textbox', { name: 'Reminder' });

  // Each row holds the locale, the typed text, the form's value and the text shown after leaving
  // the field. Without a separator the last two digits are the minutes: '830' is 08:30. '2460' is
  // no time, so the form gets null and the field is emptied.
  it.each([
    ['de', '14:05', '14:05', '14:05'],
    ['de', '9.15', '09:15', '09:15'],
    ['de', '25:00', null, ''],
    ['en', '2:05 pm', '14:05', '2:05 PM'],
    ['en', '14:05', '14:05', '2:05 PM'],
    ['en', '2:05\u202fp.m.', '14:05', '2:05 PM'],
    ['en', '8pm', '20:00', '8:00 PM'],
    ['en', '830 pm', '20:30', '8:30 PM'],
    ['de', '8', '08:00', '08:00'],
    ['de', '0830', '08:30', '08:30'],
    ['de', '830', '08:30', '08:30'],
    ['de', '8h30', '08:30', '08:30'],
    ['de', '8 h 30', '08:30', '08:30'],
    ['de', '8h', '08:00', '08:00'],
    ['de', '20:30h', '20:30', '20:30'],
    ['de', '20.30 Uhr', '20:30', '20:30'],
    ['de', '2460', null, ''],
    ['de', '08305', null, ''],
  ])('reads the time typed in %s as %s', async (dateLocale, text, time, shown) => {
    await show(dateLocale);
    await userEvent.fill(field(), text);
    // Checked before the field is left: the form has the value while typing, and only the shown
    // text waits for the tab key.
    expect(form.time.value).toBe(time);
    await userEvent.tab();
    await expect.element(field()).toHaveValue(shown);
  });

  it.each([
    ['08:30:00', '08:30'],
    ['soon', ''],
  ])('shows %j from the form as %j', async (written, shown) => {
    await show('de');
    form.time.setValue(written);
    await expect.element(field()).toHaveValue(shown);
  });

  it('takes the time that is chosen in the dialog, once it is applied', async () => {
    await show('en');
    const choose = async (hour: string, button: string) => {
      await page.getByRole('button').click();
      const dialog = page.getByRole('dialog', { name: 'kalmio.timepicker.headline' });
      await userEvent.fill(dialog.getByLabelText('kalmio.timepicker.hours'), hour);
      // The form still holds 08:30, and filling in the hour 2 must not change the half of the day.
      await expect.element(dialog.getByRole('radio', { name: 'AM' })).toBeChecked();
      await dialog.getByRole('radio', { name: 'PM' }).click();
      await dialog.getByRole('button', { name: button }).click();
      await expect.element(dialog).not.toBeInTheDocument();
    };
    await choose('2', 'kalmio.timepicker.cancel');
    expect(form.time.value).toBe('08:30');
    await choose('2', 'kalmio.timepicker.apply');
    // 2 PM is hour 14, and the minutes stay those of 08:30.
    expect(form.time.value).toBe('14:30');
    await expect.element(field()).toHaveValue('2:30 PM');
  });
});
