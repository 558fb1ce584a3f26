/*
 * Runs the deletion dialog inside the started app and checks when the delete button is enabled and
 * what the owner is told. Pending activities are either given by a spy or made to fail at the demo
 * backend. The last test goes through a failed attempt, a successful one and the closing of the
 * dialog, in that order.
 */
import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';
import { readLink, refuse, setFaults } from '#api/testing/demo-world';
import { NOT_SAVED, topDialog } from '#app/testing/screen';
import { startApp } from '#app/testing/start-app';
import { AccountService } from '#core/contracts/account-service';
import UserDeleteAccountDialogComponent from './user-delete-account-dialog';

describe('account deletion dialog', () => {
  const deleteButton = topDialog.getByRole('button', { name: 'Delete account' });

  async function open(pendingAppointments: object[], pendingInvoices: object[]): Promise<void> {
    const app = await startApp();
    // Set up before the dialog opens, because the dialog requests the activities itself. Empty
    // objects will do as entries, since the dialog class looks only at the lengths of the lists.
    vi.spyOn(TestBed.inject(AccountService), 'getPendingAccountActivities').mockReturnValue(
      of({ pendingAppointments, pendingInvoices }),
    );
    app.openDialog(UserDeleteAccountDialogComponent);
  }

  it.each([
    ['an appointment', [{}], []],
    ['an invoice', [], [{}]],
  ])('refuses while %s is open', async (_, appointments, invoices) => {
    await open(appointments, invoices);
    await expect
      .element(topDialog.getByText('You still have appointments or open invoices.'))
      .toBeVisible();
    await expect.element(deleteButton).toBeDisabled();
  });

  it('neither offers nor refuses the deletion while it does not know what is open', async () => {
    const app = await startApp();
    await refuse('/api/account/pending-activities');
    app.openDialog(UserDeleteAccountDialogComponent);
    await expect.element(topDialog.getByRole('button', { name: 'Try again' })).toBeVisible();
    // Not knowing also disables the button, as an open invoice would, but the owner must not be
    // told that something stands in the way.
    await expect.element(topDialog.getByText(/can’t be deleted/)).not.toBeVisible();
    await expect.element(deleteButton).toBeDisabled();
  });

  it('announces the e-mail only once it is sent', async () => {
    await open([], []);
    await expect.element(deleteButton).toBeEnabled();
    // Set after the button is enabled, so that the failure hits the request for the deletion and
    // not the opening of the dialog.
    await refuse('/api/account/initiate-delete-account');
    await deleteButton.click();
    await expect.element(topDialog.getByText(NOT_SAVED)).toBeVisible();

    // Lifts the fault; the same button then has to work without the dialog being opened again.
    await setFaults({});
    await deleteButton.click();
    await expect.element(topDialog.getByText('Almost done')).toBeVisible();
    // The announcement alone does not prove a mail, so the demo mailbox of the signed-in account
    // is read as well.
    expect(await readLink('anna@example.org')).not.toBe('');
    await topDialog.getByRole('button', { name: 'OK' }).click();
    await expect.element(topDialog).not.toBeInTheDocument();
  });
});
