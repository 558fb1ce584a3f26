/*
 * Tests the dialog of connected devices against the demo backend. The first test feeds in made-up
 * tokens to check order, names and dates; the second removes a device through the confirmation and
 * watches the dialog and the panel behind it together.
 */
import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';
import { page } from 'vitest/browser';
import { AccountBackendService } from '#api/account';
import { refuse, setFaults } from '#api/testing/demo-world';
import { NOT_SAVED, topDialog } from '#app/testing/screen';
import { startApp } from '#app/testing/start-app';
import { editPanel, expandPanel, openAccountPage } from '../testing/account-screen';
import UserEditActiveSessionsDialogComponent from './user-edit-active-sessions-dialog';

describe('connected devices', () => {
  it('lists this device first, then the others by last use, each by its known names', async () => {
    const app = await startApp();
    // The user agent doubles as the id, so it has to differ between tokens. The day must be a
    // single digit, because the template string already holds the leading zero.
    const token = (userAgent: string, day: number, tokenUsedForThisCall = false) => ({
      id: userAgent,
      userAgent,
      lastSeenDayUtc: `2026-03-0${day}T12:00:00.000Z`,
      tokenUsedForThisCall,
    });
    // Replaces the backend service below AccountService, so the code between the two still runs.
    // The device in use stands second in the answer and has the middle day, so neither the given
    // order nor the date could put it first.
    vi.spyOn(TestBed.inject(AccountBackendService), 'getTokens').mockReturnValue(
      of([
        token('', 1),
        token('Windows NT 10.0 Firefox/140.0', 2, true),
        token('Firefox/140.0', 3),
      ]),
    );
    app.openDialog(UserEditActiveSessionsDialogComponent);
    await expect
      .poll(() =>
        topDialog
          .getByRole('group')
          .elements()
          .map(({ ariaLabel }) => ariaLabel),
      )
      .toEqual(['Windows, Firefox', 'Firefox', 'Unknown device']);
    // The day comes first in this format: the token of 2 March is the one meant.
    await expect.element(topDialog.getByText('Last active on 02/03/2026')).toBeVisible();
  });

  it('drops a device from dialog and panel only once its session has ended', async () => {
    await openAccountPage();
    await expandPanel('Connected devices');
    await editPanel('Connected devices');
    // Searches the whole page, so a device counts twice: once in the panel and once in the dialog.
    const entries = page.getByText('Windows, Firefox');
    const remove = async (answer: string) => {
      await topDialog.getByRole('group', { name: 'Windows, Firefox' }).getByRole('button').click();
      await topDialog.getByRole('button', { name: answer }).click();
    };

    // Has no check of its own; the count of two further down would also fail if cancelling had
    // removed the device.
    await remove('Cancel');
    await refuse('/api/account/token');
    await remove('Log out');
    await expect.element(topDialog.getByRole('alert')).toHaveTextContent(NOT_SAVED);
    expect(entries).toHaveLength(2);

    await setFaults({});
    await remove('Log out');
    await expect.element(entries).toHaveLength(0);
    // Another device is still listed, so the count of zero does not come from a list that vanished
    // altogether.
    await expect.element(topDialog.getByText('iOS, Safari')).toBeVisible();
  });
});
