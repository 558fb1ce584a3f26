import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';
import { readLink, setFaults } from '#api/testing/demo-world';
import { startApp } from '#app/testing/start-app';
import { AccountService } from '#core/contracts/account-service';
import { dialog, NOT_SAVED, refuse } from '../testing/account-screen';
import { UserDeleteAccountDialogComponent } from './user-delete-account-dialog';

describe('account deletion dialog', () => {
  const deleteButton = dialog.getByRole('button', { name: 'Delete account' });

  async function open(pendingAppointments: object[], pendingInvoices: object[]): Promise<void> {
    const app = await startApp();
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
      .element(dialog.getByText('You still have appointments or open invoices.'))
      .toBeVisible();
    await expect.element(deleteButton).toBeDisabled();
  });

  it('neither offers nor refuses the deletion while it does not know what is open', async () => {
    const app = await startApp();
    await refuse('/api/account/pending-activities');
    app.openDialog(UserDeleteAccountDialogComponent);
    await expect.element(dialog.getByRole('button', { name: 'Try again' })).toBeVisible();
    await expect.element(dialog.getByText(/can’t be deleted/)).not.toBeVisible();
    await expect.element(deleteButton).toBeDisabled();
  });

  it('announces the e-mail only once it is sent', async () => {
    await open([], []);
    await expect.element(deleteButton).toBeEnabled();
    await refuse('/api/account/initiate-delete-account');
    await deleteButton.click();
    await expect.element(dialog.getByText(NOT_SAVED)).toBeVisible();

    await setFaults({});
    await deleteButton.click();
    await expect.element(dialog.getByText('Almost done')).toBeVisible();
    expect(await readLink('anna@example.org')).not.toBe('');
    await dialog.getByRole('button', { name: 'OK' }).click();
    await expect.element(dialog).not.toBeInTheDocument();
  });
});
