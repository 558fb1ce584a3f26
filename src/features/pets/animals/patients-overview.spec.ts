/*
 * Drives the animals page in a browser through the started app and checks which tiles are in view
 * after an animal was added or hidden, or after time has passed. `startAdding` brings a test to a
 * filled but unsaved dialog. Faults and spies are set after that point, so the first list has
 * loaded normally and just the save and later reads are hit.
 */
import { TestBed } from '@angular/core/testing';
import { firstValueFrom, throwError } from 'rxjs';
import { page, userEvent } from 'vitest/browser';
import { PatientBackendService } from '#api/patient';
import { setFaults } from '#api/testing/demo-world';
import { comeBackAfter } from '#app/testing/passing-time';
import { field } from '#app/testing/screen';
import { startApp } from '#app/testing/start-app';
import { BackendSession } from '#core/services/backend-session';

describe('animals list', () => {
  // The exact name keeps out buttons whose name merely contains the text.
  const tile = (name: string) => page.getByRole('main').getByRole('button', { name, exact: true });
  const saveButton = page.getByRole('button', { name: 'Save' });

  async function startAdding(name: string) {
    const app = await startApp();
    await app.openPage('/dashboard/animals');
    await tile('Add pet').click();
    await field('Name').fill(name);
    return app;
  }

  it('adds a livestock group, whatever the fields of a single animal hold', async () => {
    const app = await startAdding('Hill flock');
    // 26 digits make the animal tab invalid. The save below works only if that leftover no longer
    // counts once the flock tab hides the field.
    await field('Microchip number').fill('1'.repeat(26));
    await page.getByText('Herd or flock').click();
    await expect.element(field('Microchip number')).not.toBeInTheDocument();
    await field('Date of birth').fill('02/03/2021');
    await saveButton.click();

    await expect.element(tile('Hill flock')).toBeVisible();
    // The text is read day first, and months of a `Date` count from 0: 02/03/2021 is 2 March, so
    // `new Date(2021, 2, 2)`.
    expect(await app.patient('Hill flock')).toMatchObject({
      isAnimal: false,
      livestockSpecificData: { averageDateOfBirth: new Date(2021, 2, 2) },
    });
  });

  it('shows a new animal also while the list cannot be read', async () => {
    await startAdding('Nala');
    const read = vi.spyOn(TestBed.inject(PatientBackendService), 'getPatients');
    // This holds for all further calls, so the new tile cannot come from reading the list again.
    // Bello shows that a failed read does not empty what was already there.
    read.mockReturnValue(throwError(() => new Error('no connection')));
    await saveButton.click();
    await expect.element(tile('Nala')).toBeVisible();
    await expect.element(tile('Bello')).toBeVisible();
  });

  it('shows a new animal also when no answer has told of it', async () => {
    await startAdding('Nala');
    await setFaults({ failingPath: '/api/patient', failingStatus: 504, lostAnswers: 1 });
    const read = vi.spyOn(TestBed.inject(PatientBackendService), 'getPatients');
    // Fails one read only; a later one gets through. The save itself ends in an alert, yet the
    // animal has to appear, since a 504 does not tell whether the record was stored.
    read.mockReturnValueOnce(throwError(() => new Error('no connection')));
    await saveButton.click();
    await expect.element(page.getByRole('alert')).toBeVisible();
    await userEvent.keyboard('{Escape}');
    await expect.element(tile('Nala')).toBeVisible();
  });

  it('follows another device when the owner comes back, without a change of the filter', async () => {
    const app = await startApp();
    await app.openPage('/dashboard/animals');
    await page.getByRole('button', { name: 'Filter' }).click();
    await page.getByText('Hidden pets').click();
    await page.getByRole('button', { name: 'OK' }).click();
    await expect.element(tile('Coco')).toBeVisible();
    await page.getByRole('button', { name: 'Filter' }).click();
    // This choice is left with Close instead of OK, so the hidden filter stays in force. Had it
    // been taken over, Rex would show at the end.
    await page.getByText('All pets').click();
    await page.getByRole('button', { name: 'Close' }).click();

    const { patientId } = await app.patient('Bello');
    // Hides Bello through the backend service directly, so the app's own `PatientService` is not
    // the one making the change. `stream` supplies the session arguments.
    await firstValueFrom(
      TestBed.inject(BackendSession).stream((...session) =>
        TestBed.inject(PatientBackendService).markAsHidden(patientId ?? '', ...session, true),
      ),
    );
    // Stands for the owner's return to the page; nothing else in the test prompts a new read.
    document.dispatchEvent(new Event('visibilitychange'));
    await expect.element(tile('Bello')).toBeVisible();
    await expect.element(tile('Rex')).not.toBeInTheDocument();
  });

  it('shows a new animal also when the owner was looking at the hidden ones', async () => {
    const app = await startApp();
    await app.openPage('/dashboard/animals');
    await page.getByRole('button', { name: 'Filter' }).click();
    await page.getByText('Hidden pets').click();
    await page.getByRole('button', { name: 'OK' }).click();
    // Waits until the filter is in effect. Otherwise Nala could be found in a list that was not
    // yet narrowed.
    await expect.element(tile('Rex')).not.toBeInTheDocument();
    await tile('Add pet').click();
    await field('Name').fill('Nala');
    await saveButton.click();
    await expect.element(tile('Nala')).toBeVisible();
  });

  it('shows the active animals again on the next day', async () => {
    const app = await startApp();
    await app.openPage('/dashboard/animals');
    await page.getByRole('button', { name: 'Filter' }).click();
    await page.getByText('Hidden pets').click();
    await page.getByRole('button', { name: 'OK' }).click();
    await expect.element(tile('Rex')).not.toBeInTheDocument();
    await expect.element(page.getByText('Hidden pets')).not.toBeInTheDocument();
    comeBackAfter(1);
    await expect.element(tile('Rex')).toBeVisible();
    // Coco is a hidden animal, so its absence tells the active filter from the one for all.
    // `query` looks once without waiting, which is enough after Rex has appeared.
    expect(tile('Coco').query()).toBeNull();
  });

  it('shows a new animal whose dialog was closed during the save', async () => {
    await startAdding('Nala');
    // Holds the answer back, so that Escape arrives while the save is still running.
    await setFaults({ delay: 400 });
    await saveButton.click();
    await userEvent.keyboard('{Escape}');
    await expect.element(tile('Nala')).toBeVisible();
  });
});
