/*
 * Runs the notification dialog against the demo world, from opening the account page to the saved
 * result in the panel. One switch is changed and saved twice, first with the request refused and
 * then with it let through.
 */
import { TestBed } from '@angular/core/testing';
import { refuse, setFaults } from '#api/testing/demo-world';
import { NOT_SAVED, topDialog } from '#app/testing/screen';
import { UserService } from '#core/contracts/user-service';
import {
  editPanel,
  expandPanel,
  openAccountPage,
  saveButton,
  switchedOff,
} from '../testing/account-screen';

describe('notification settings', () => {
  it('saves the flags alone, with the switched one changed, and shows them in the panel', async () => {
    await openAccountPage();
    const userService = TestBed.inject(UserService);
    const save = vi.spyOn(userService, 'saveUserSettings');
    const before = await userService.getUserSettings();
    const panel = await expandPanel('Notifications');
    await editPanel('Notifications');
    await topDialog
      .getByRole('group', { name: 'Invoices' })
      .getByRole('switch', { name: 'By e-mail' })
      .click();

    // While the request is refused, the dialog has to stay open with an alert and the panel has to
    // keep its old state.
    await refuse('/api/user/settings');
    await saveButton.click();
    await expect.element(topDialog.getByRole('alert')).toHaveTextContent(NOT_SAVED);
    expect(switchedOff(panel)).not.toContain('Invoices: By e-mail');

    // The second attempt reuses the open dialog, so it also proves that the edit survived the
    // failure.
    await setFaults({});
    await saveButton.click();
    await expect.poll(() => switchedOff(panel)).toContain('Invoices: By e-mail');
    expect(save).toHaveBeenLastCalledWith({
      ...before,
      notificationsForFinancesByEmail: false,
      usesPoundsInsteadOfKilograms: undefined,
    });
  });
});
