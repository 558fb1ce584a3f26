/*
 * Runs the merge dialog in the browser against the demo backend, from picking duplicates through
 * choosing values to the merge itself. The tests look at what is stored afterwards, and at how the
 * dialog behaves when a request fails, when its answer is lost or when the user goes back.
 */
import { TestBed } from '@angular/core/testing';
import { page } from 'vitest/browser';
import { refuse, setFaults } from '#api/testing/demo-world';
import { startApp } from '#app/testing/start-app';
import { PatientService } from '#core/contracts/patient-service';
import { toPatientUpdateModel } from '#core/services/patients/to-patient-update-model';
import { WeightWidgetComponent } from '../weights/weight-widget/weight-widget';
import PatientMergeDialogComponent from './patient-merge-dialog';

describe('patient merge dialog', () => {
  // Exact, as "Bello" would otherwise also match "Bello Whitfield".
  const button = (name: string) =>
    page.getByRole('dialog').getByRole('button', { name, exact: true });
  const nameOption = (name: string) =>
    page.getByRole('radiogroup', { name: 'Name' }).getByRole('radio', { name, exact: true });

  it('keeps the choices through a refusal, and brings the duplicate’s weights along', async () => {
    const app = await startApp();
    const patient = await app.patient('Bello (Whitfield)');
    const weightsChanged = vi.fn();
    // The weight widget is on screen before the merge, so it has to notice by itself that the
    // survivor's weights have changed.
    app
      .show(WeightWidgetComponent, { patient })
      .instance.weightListChanged.subscribe(weightsChanged);
    app.openDialog(PatientMergeDialogComponent, { patient });
    // There is nothing to compare until a duplicate is picked.
    await expect.element(button('Next')).toBeDisabled();
    await button('Bello Whitfield').click();
    await button('Next').click();
    await nameOption('Bello Whitfield').click();

    await refuse('/api/patient/merge');
    await button('Merge').click();
    await expect.element(page.getByText(/couldn’t save/)).toBeVisible();
    await setFaults({});
    // Pressed again without choosing anew, so the name taken over below proves that the choices
    // outlived the refusal.
    await button('Merge').click();
    await expect.element(page.getByRole('dialog')).not.toBeInTheDocument();

    // The patient is found under the duplicate's name but has the survivor's id: the value was
    // taken over, not the record.
    expect((await app.patient('Bello Whitfield')).patientId).toBe(patient.patientId);
    // Polled, as the widget reports the new list some time after the dialog has closed.
    await expect.poll(() => weightsChanged.mock.lastCall?.[0]).toMatchObject([{ value: 18.1 }]);
  });

  it('ends like any other when only its answer was lost', async () => {
    const app = await startApp();
    app.openDialog(PatientMergeDialogComponent, {
      patient: await app.patient('Bello (Whitfield)'),
    });
    await button('Bello Whitfield').click();
    await button('Next').click();
    // The merge is carried out although the dialog receives a 504, so it has to end as a success
    // instead of showing an error.
    await setFaults({ failingPath: '/api/patient/merge', failingStatus: 504, lostAnswers: 1 });
    await button('Merge').click();
    await expect.element(page.getByRole('dialog')).not.toBeInTheDocument();
  });

  it('keeps what the practice has entered since the animal was shown', async () => {
    const app = await startApp();
    const patient = await app.patient('Bello');
    const { animalSpecificData, ...update } = toPatientUpdateModel(patient);
    // Stored behind the dialog's back: `patient` was read earlier and does not have this chip
    // number.
    const chipped = { ...animalSpecificData, chipNo: '276098100000042' };
    await TestBed.inject(PatientService).update(
      { ...update, animalSpecificData: chipped },
      patient.patientId,
    );
    app.openDialog(PatientMergeDialogComponent, { patient });
    await button('Rex').click();
    await button('Next').click();
    // Taking over the name makes the request carry all core data. If that came from the outdated
    // `patient`, it would erase the chip number.
    await nameOption('Rex').click();
    await button('Merge').click();
    await expect.element(page.getByRole('dialog')).not.toBeInTheDocument();
    const stored = await TestBed.inject(PatientService).getPatientWithPatientId(patient.patientId);
    expect(stored).toMatchObject({
      name: 'Rex',
      animalSpecificData: { chipNo: '276098100000042' },
    });
  });

  it('starts from the surviving animal’s values again after going back', async () => {
    const app = await startApp();
    app.openDialog(PatientMergeDialogComponent, { patient: await app.patient('Bello') });
    await button('Rex').click();
    await button('Next').click();
    await nameOption('Rex').click();
    await button('Back').click();
    // Picked in addition to Rex, so the second step must offer the names of both.
    await button('Oscar').click();
    await button('Next').click();
    // Waits for the rebuilt choices before the selection is checked.
    await expect.element(nameOption('Oscar')).toBeVisible();
    // Rex is still on offer, but the choice made before going back no longer counts.
    await expect.element(nameOption('Rex')).not.toBeChecked();
    await expect.element(nameOption('Bello')).toBeChecked();
  });

  it('tells a failed load from having no duplicates', async () => {
    const app = await startApp();
    const patient = await app.patient('Mimi');
    const noDuplicates = page.getByText(/no pet that can be merged/);
    // Makes the search for possible duplicates fail.
    await refuse('/api/patient/get-available*');
    app.openDialog(PatientMergeDialogComponent, { patient });
    await expect.element(page.getByText(/couldn’t load/)).toBeVisible();
    // "None found" would be a false answer here, as the search never succeeded; it may appear only
    // after the retry below.
    await expect.element(noDuplicates).not.toBeInTheDocument();
    await setFaults({});
    await button('Try again').click();
    await expect.element(noDuplicates).toBeVisible();
  });
});
