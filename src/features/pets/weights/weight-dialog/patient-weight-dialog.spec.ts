/*
 * Runs the weight dialog in the started app and makes requests slow or refused through
 * `setFaults`. Most tests begin with `typeWeight`, which stops just before saving, so that each
 * can set its own faults first. Results are checked on the screen and, where the number of stored
 * weights matters, by reading them again through `PatientService`.
 */
import { TestBed } from '@angular/core/testing';
import { page, userEvent } from 'vitest/browser';
import { setFaults } from '#api/testing/demo-world';
import { NOT_SAVED } from '#app/testing/screen';
import { startApp } from '#app/testing/start-app';
import { formatShortDate } from '#base/dates/format-date';
import { PatientService } from '#core/contracts/patient-service';
import PatientWeightDialogComponent from './patient-weight-dialog';

describe('weight dialog', () => {
  // The pattern ends in a wildcard, so it refuses reading the weights as well as storing one.
  const REFUSAL = { failingPath: '/api/patient*', failingStatus: 400 };
  const field = page.getByRole('textbox', { name: 'Weight' });
  const saveButton = page.getByRole('button', { name: 'Save' });

  /** Opens Bello's weights and types a new one. Returns a function that counts how often it is stored. */
  async function typeWeight(): Promise<() => Promise<number>> {
    const app = await startApp();
    const patient = await app.patient('Bello');
    app.openDialog(PatientWeightDialogComponent, { patient });
    await page.getByRole('button', { name: 'Add weight' }).click();
    await field.fill('7.5');
    // The button becomes enabled once the text is valid and the settings have loaded. Pressing
    // Enter earlier would save nothing.
    await expect.element(saveButton).toBeEnabled();
    // Reads the weights anew at each call, so it counts what was stored and not what the dialog
    // displays.
    return async () => {
      const weights = await TestBed.inject(PatientService).getWeights(patient.patientId ?? '');
      return weights.filter(({ value }) => value === 7.5).length;
    };
  }

  it('says that the weights could not be loaded, and loads them on request', async () => {
    const app = await startApp();
    const patient = await app.patient('Bello');
    // Set after the patient was fetched, so that the refusal meets the dialog's own loading.
    await setFaults(REFUSAL);
    app.openDialog(PatientWeightDialogComponent, { patient });
    await expect.element(page.getByRole('alert')).toBeVisible();
    await setFaults({});
    await page.getByRole('button', { name: 'Try again' }).click();
    await expect.element(page.getByRole('button', { name: 'Add weight' })).toBeVisible();
  });

  it('stores one weight for a double press', async () => {
    const timesStored = await typeWeight();
    // The delay keeps the first save under way while the second Enter arrives. Without it, the
    // first might be finished too early to show a double entry.
    await setFaults({ delay: 100 });
    await userEvent.keyboard('{Enter}{Enter}');
    // The field disappears when the add dialog closes, which marks the end of saving.
    await expect.element(field).not.toBeInTheDocument();
    expect(await timesStored()).toBe(1);
  });

  it('counts the later entry of a day as the latest', async () => {
    await typeWeight();
    await saveButton.click();
    await expect.element(field).not.toBeInTheDocument();
    await page.getByRole('button', { name: 'Add weight' }).click();
    await field.fill('7.6');
    // Typed, the day has no time.
    const day = page.getByRole('textbox', { name: 'Date' });
    // Typing today's date replaces the initial value, which had a time. The add dialog has to give
    // the day the current time again, or this weight would sort before the 7.5 saved a moment ago.
    await day.fill(formatShortDate(new Date()));
    await saveButton.click();
    await expect.element(field).not.toBeInTheDocument();
    const rows = () => document.querySelector('kui-definition-list')?.textContent;
    // The newest row comes first, so 7.60 must stand before 7.50. The `s` flag lets the dot match
    // line breaks between the rows.
    await expect.poll(rows).toMatch(/7\.60\slb.*7\.50\slb/s);
  });

  it('keeps what was typed until the weight is stored', async () => {
    const timesStored = await typeWeight();
    await setFaults(REFUSAL);
    await saveButton.click();
    await expect.element(page.getByRole('alert')).toHaveTextContent(NOT_SAVED);
    // 7.5 was typed; the attempt to save has rewritten it as 7.50, and the refusal must not clear
    // it.
    await expect.element(field).toHaveValue('7.50');
    await setFaults({});
    await saveButton.click();
    await expect.element(field).not.toBeInTheDocument();
    // The refused attempt must leave nothing behind, so the second press makes exactly one.
    expect(await timesStored()).toBe(1);
  });

  it('tells of a refusal also when the owner has tried to close the dialog meanwhile', async () => {
    await typeWeight();
    // The refusal takes 200 milliseconds, so Escape is pressed while the answer is still awaited.
    await setFaults({ ...REFUSAL, delay: 200 });
    await userEvent.keyboard('{Enter}{Escape}');
    await expect.element(page.getByRole('alert')).toHaveTextContent(NOT_SAVED);
    // The field is still there with its text, so the early Escape has not thrown the entry away.
    await expect.element(field).toHaveValue('7.50');
  });
});
