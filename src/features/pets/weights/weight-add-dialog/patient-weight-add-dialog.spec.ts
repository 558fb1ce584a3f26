/*
 * Types weights into the dialog under German and British settings and checks what is written back,
 * what is saved and what is refused. The open helper prepares unit and language first and then
 * collects the emitted weights in saved.
 */
import { TestBed } from '@angular/core/testing';
import { page, userEvent } from 'vitest/browser';
import type { PatientWeight } from '#api/patient-records';
import { startApp } from '#app/testing/start-app';
import { Culture } from '#base/culture';
import { UserService } from '#core/contracts/user-service';
import { LanguageService } from '#i18n/language-service';
import PatientWeightAddDialogComponent from './patient-weight-add-dialog';

describe('weight add dialog', () => {
  const { de_DE, en_GB } = Culture;
  const field = page.getByRole('textbox', { name: /Weight|Gewicht/ });
  const saveButton = page.getByRole('button', { name: /Save|Speichern/ });
  let saved: PatientWeight[];

  async function open(culture: Culture, usesPoundsInsteadOfKilograms: boolean): Promise<void> {
    const app = await startApp();
    const userService = TestBed.inject(UserService);
    // The real settings are read before the spy replaces the method; afterwards just the unit
    // differs.
    const settings = await userService.getUserSettings();
    vi.spyOn(userService, 'getUserSettings').mockResolvedValue({
      ...settings,
      usesPoundsInsteadOfKilograms,
    });
    // Awaited before the dialog opens, so that it starts with the number format under test.
    await TestBed.inject(LanguageService).setCulture(culture);
    saved = [];
    app
      .openDialog(PatientWeightAddDialogComponent)
      .events.saveWeightPressed.subscribe((weight) => saved.push(weight));
  }

  // Kilograms are written with three decimals and pounds with two: 12,3456 becomes 12,346, and
  // 40.125 becomes 40.13. The saved value is the rounded one.
  it.each([
    [de_DE, false, '12,3456', '12,346', 12.346],
    [de_DE, false, ' 5 ', '5,000', 5],
    [de_DE, false, '1234,5', '1234,500', 1234.5],
    [de_DE, true, '5', '5,00', 5],
    [en_GB, true, '40.125', '40.13', 40.13],
  ])('in %s, pounds %s: writes out %s', async (culture, inPounds, typed, written, value) => {
    await open(culture, inPounds);
    await field.fill(typed);
    // Leaving the field is what makes the dialog write the number out.
    await userEvent.tab();
    await expect.element(field).toHaveValue(written);
    await saveButton.click();
    expect(saved).toMatchObject([
      { value, userUsesPoundsInsteadOfKilograms: inPounds, estimated: false },
    ]);
  });

  // In German a point is accepted neither as decimal sign nor for grouping; zero, negative
  // numbers, words and an empty field are refused too.
  it.each(['0.5', '1.234,5', '0', '-3', 'viel', '0,000', ''])(
    'refuses %s, and leaves what was typed',
    async (typed) => {
      await open(de_DE, false);
      await field.fill(typed);
      await userEvent.tab();
      await expect.element(field).toHaveAttribute('aria-invalid', 'true');
      await expect.element(saveButton).toBeDisabled();
      await expect.element(field).toHaveValue(typed);
      await field.click();
      // Enter in the field could submit without the disabled button, so this path is checked as
      // well.
      await userEvent.keyboard('{Enter}');
      expect(saved).toEqual([]);
    },
  );
});
