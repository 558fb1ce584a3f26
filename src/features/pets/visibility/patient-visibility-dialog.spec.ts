/*
 * Runs the visibility dialog in the started app against a failing request, then lets the same
 * dialog succeed.
 */
import { setFaults } from '#api/testing/demo-world';
import { button, dialog, NOT_SAVED, topDialog } from '#app/testing/screen';
import { startApp } from '#app/testing/start-app';
import PatientVisibilityDialogComponent from './patient-visibility-dialog';

it('asks again after a failure, once the error dialog above the question is closed', async () => {
  const app = await startApp();
  app.openDialog(PatientVisibilityDialogComponent, { patient: await app.patient('Bello') });
  await setFaults({ failingPath: '/api/patient/visibility*' });
  await button('Hide', topDialog).click();

  await button('OK', dialog('Sorry, that didn’t work')).click();
  // The question is on top again and still open, now with the alert that nothing was saved.
  await expect.element(topDialog.getByRole('alert')).toHaveTextContent(NOT_SAVED);
  // Ends the fault, so the second press can succeed and close the dialog.
  await setFaults({});
  await button('Hide', topDialog).click();
  await expect.element(topDialog).not.toBeInTheDocument();
});
