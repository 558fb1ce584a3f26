/*
 * Opens the add dialog on its own in the started app and checks that input survives a refused save
 * and that the form waits for its lists. Both tests go from failure to success within the same
 * open dialog: `refuse` makes a path fail, and an empty `setFaults` lifts that again.
 */
import { page } from 'vitest/browser';
import { refuse, setFaults } from '#api/testing/demo-world';
import { startApp } from '#app/testing/start-app';
import AddPatientDialogComponent from './add-patient-dialog';

describe('add patient dialog', () => {
  const nameField = page.getByRole('textbox', { name: 'Name' });
  const saveButton = page.getByRole('button', { name: 'Save' });

  it('keeps what was typed until the animal is stored, and then reports its id', async () => {
    const app = await startApp();
    const saved = vi.fn();
    app.openDialog(AddPatientDialogComponent).events.saved.subscribe(saved);
    await nameField.fill('Nala');
    await page.getByRole('textbox', { name: 'Date of birth' }).fill('02/03/2021');
    await refuse('/api/patient');
    await saveButton.click();
    await expect.element(page.getByText(/couldn’t save/)).toBeVisible();
    expect(saved).not.toHaveBeenCalled();

    // Nothing is filled in again before the second save, so the stored birth date below proves
    // that the input was kept.
    await setFaults({});
    await saveButton.click();
    await expect.element(nameField).not.toBeInTheDocument();
    const nala = await app.patient('Nala');
    // Exactly one call across both attempts: the refused one must not report an id.
    expect(saved).toHaveBeenCalledExactlyOnceWith(nala.patientId);
    expect(nala.animalSpecificData?.dateOfBirth).toEqual(new Date(2021, 2, 2));
  });

  it('shows the form only once the reference lists are there', async () => {
    const app = await startApp();
    // Set after the app has started but before the dialog opens, so it is the dialog's own loading
    // that fails.
    await refuse('/api/*');
    app.openDialog(AddPatientDialogComponent);
    await expect.element(page.getByText(/couldn’t load/)).toBeVisible();
    await expect.element(nameField).not.toBeInTheDocument();
    await expect.element(saveButton).toBeDisabled();

    await setFaults({});
    await page.getByRole('button', { name: 'Try again' }).click();
    await expect.element(nameField).toBeVisible();
  });
});
