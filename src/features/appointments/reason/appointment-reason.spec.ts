/*
 * Runs the reason form in a started app and checks which reason is preselected, when a suggested
 * text gives way to a typed one, and how the employees follow the category. The helper condenses
 * the last status and value into a line such as "VALID: Jab | no choice", which the tests poll
 * because the form is filled by effects.
 */
import { TestBed } from '@angular/core/testing';
import { page } from 'vitest/browser';
import type { AppointmentTimeSlotModel } from '#api/appointment-records';
import { AppointmentCategoryType } from '#api/enumerations';
import { choose } from '#app/testing/screen';
import { startApp } from '#app/testing/start-app';
import type { ComponentInputs } from '#core/models/dialog-ref';
import { AppointmentReasonComponent } from './appointment-reason';
import { formatReasonSubtitle } from './reason-data';

describe('appointment reason form', () => {
  const { None, MedicationPickUp, Vaccination } = AppointmentCategoryType;
  // One category has the type Vaccination, two have None and no category has MedicationPickUp,
  // which covers a single, an ambiguous and a missing favourite.
  const categories = [
    { displayName: 'Check-up', remark: null, type: None },
    { displayName: 'Dental', remark: null, type: None },
    { displayName: 'Jab', remark: 'Bring <the card>', type: Vaccination },
  ];
  // The empty name leaves Jab without an employee to offer.
  const timeslots = [
    { category: 'Check-up', employeeName: 'Dr B' },
    { category: 'Dental', employeeName: 'Dr C' },
    { category: 'Jab', employeeName: '' },
  ] as AppointmentTimeSlotModel[];

  /** Gives a reader of the last status and subtitle. */
  async function show(inputs: ComponentInputs<AppointmentReasonComponent>) {
    const form = (await startApp()).show(AppointmentReasonComponent, {
      categories,
      timeslots,
      ...inputs,
    }).instance;
    let [status, subtitle] = ['', ''];
    form.statusChange.subscribe((value) => (status = value));
    form.valueChange.subscribe((value) => (subtitle = formatReasonSubtitle(value, 'no choice')));
    return () => `${status}: ${subtitle}`;
  }

  // "Jab" ends in "no choice" because its employee control is disabled and so missing from the
  // value, while Dental has Dr C and therefore offers "Anyone available". The name "Gone" matches
  // no category and does not fall back to the favourite, although Jab alone would qualify.
  it.each([
    [{ favoriteCategoryType: Vaccination }, 'VALID: Jab | no choice'],
    [{ favoriteCategoryType: None }, 'INVALID: no choice'],
    [{ favoriteCategoryType: MedicationPickUp }, 'INVALID: no choice'],
    [
      { favoriteCategoryType: Vaccination, initialCategory: 'Dental' },
      'VALID: Dental | Anyone available',
    ],
    [{ favoriteCategoryType: Vaccination, initialCategory: 'Gone' }, 'INVALID: no choice'],
  ])('preselects for %j', async (inputs, expected) => {
    await expect.poll(await show(inputs)).toBe(expected);
  });

  it('keeps the owner’s own words when the suggested ones change with the language', async () => {
    const app = await startApp();
    const note = page.getByRole('textbox').last();
    const form = app.show(AppointmentReasonComponent, {
      categories,
      initalReasonText: 'Treatment',
    });
    form.setInput('initalReasonText', 'Behandlung');
    await expect.element(note).toHaveValue('Behandlung');
    // Typing makes the control dirty, which setting the input does not.
    await note.fill('Limps');
    form.setInput('initalReasonText', 'Treatment');
    // Lets the effect for the new text run first; otherwise the check could pass before an
    // overwrite had a chance to happen.
    TestBed.tick();
    await expect.element(note).toHaveValue('Limps');
  });

  it('drops an employee who does not serve the new category', async () => {
    const state = await show({ initialCategory: 'Check-up' });
    await choose('Who would you like to see?', 'Dr B');
    await expect.poll(state).toBe('VALID: Check-up | Dr B');
    await choose('Reason for the visit', 'Dental');
    await expect.poll(state).toBe('VALID: Dental | Anyone available');
    await choose('Reason for the visit', 'Jab');
    await expect
      .element(page.getByRole('textbox', { name: 'Who would you like to see?' }))
      .toBeDisabled();
    // The angle brackets must appear as written, not be taken for a tag.
    await expect.element(page.getByText('Bring <the card>')).toBeVisible();
  });
});
