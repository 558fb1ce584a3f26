/*
 * Tests the e-mail and password dialogs against the demo backend: when the save button is enabled,
 * what exactly is sent, and which message each refusal or failure produces. Spies on the account
 * service count the requests, and in one test hold the answer back. Faults are set just before the
 * step that should meet them.
 */
import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { page, userEvent } from 'vitest/browser';
import type { PasswordUpdateResponseModel } from '#api/account';
import { logIn, readLink, refuse, setFaults } from '#api/testing/demo-world';
import { NOT_SAVED, topDialog } from '#app/testing/screen';
import { startApp } from '#app/testing/start-app';
import { AccountService } from '#core/contracts/account-service';
import { saveButton } from '../testing/account-screen';
import UserEditEmailDialogComponent from './email/user-edit-email-dialog';
import UserEditPasswordDialogComponent from './password/user-edit-password-dialog';

/**
 * An exact match is needed because "New password" is also part of "Repeat new password".
 */
const field = (name: string) => topDialog.getByRole('textbox', { name, exact: true });
/**
 * Reads the texts afresh on each call, so expect.poll can repeat it until the messages have
 * changed.
 */
const alerts = () =>
  topDialog
    .getByRole('alert')
    .elements()
    .map(({ textContent }) => textContent.trim());

describe('e-mail dialog', () => {
  it('keeps the address after a refusal or failure, and sends it once without blanks', async () => {
    (await startApp()).openDialog(UserEditEmailDialogComponent);
    // A plain spy records the calls and still lets them through to the service.
    const updateEmail = vi.spyOn(TestBed.inject(AccountService), 'updateEmail');
    await expect.element(field('Current e-mail address')).toHaveValue('anna@example.org');
    await expect.element(saveButton).toBeDisabled();

    await field('New e-mail address').fill('jonas@example.org');
    await saveButton.click();
    await expect.poll(alerts).toEqual(['There’s already an account with this e-mail address.']);

    // An address without a dot in its domain already fails in the form, so it is never sent.
    await field('New e-mail address').fill('anna@example');
    await expect.element(saveButton).toBeDisabled();
    // The form's pattern allows this address; the backend does not.
    await field('New e-mail address').fill('anna@example.1');
    await saveButton.click();
    await expect.poll(alerts).toEqual(['This e-mail address isn’t valid. Please check it again.']);

    await field('New e-mail address').fill('  anna.new@example.org ');
    await refuse('/api/account/update-email');
    await saveButton.click();
    await expect.poll(alerts).toEqual([NOT_SAVED]);

    // The delay keeps the first request under way while the second Enter arrives.
    await setFaults({ delay: 100 });
    // Forgets the earlier saves, so that the count below covers only the two key presses.
    updateEmail.mockClear();
    await field('New e-mail address').click();
    await userEvent.keyboard('{Enter}{Enter}');
    await expect.element(topDialog).not.toBeInTheDocument();
    // Two presses of Enter lead to a single call, and the blanks around the address are gone.
    expect(updateEmail.mock.calls).toEqual([['anna.new@example.org']]);
    expect(await readLink('anna.new@example.org')).not.toBe('');
  });

  it('does not send again when Enter closes the error dialog above it', async () => {
    (await startApp()).openDialog(UserEditEmailDialogComponent);
    const updateEmail = vi.spyOn(TestBed.inject(AccountService), 'updateEmail');
    await field('New e-mail address').fill('anna.new@example.org');
    // This failure is reported in a dialog of its own, not as an alert inside the form.
    await setFaults({ failingPath: '/api/account/update-email', failingStatus: 500 });
    await userEvent.keyboard('{Enter}');
    const errorDialog = page.getByRole('dialog', { name: 'Sorry, that didn’t work' });
    await expect.element(errorDialog).toHaveFocus();

    // The focus returns to the field while the key is still down.
    errorDialog.getByRole('button', { name: 'OK' }).element().focus();
    // The > keeps the key down: the press closes the error dialog, and the release follows as a
    // separate step.
    await userEvent.keyboard('{Enter>}');
    await expect.element(field('New e-mail address')).toHaveFocus();
    // The release now lands on the e-mail field, which must not take it for a new request to save.
    await userEvent.keyboard('{/Enter}');
    expect(updateEmail).toHaveBeenCalledOnce();
  });
});

describe('password dialog', () => {
  const WRONG_PASSWORD =
    'The current password isn’t correct. Have you just changed it? Then log in with the new one.';

  // The refusal is set after the app has started and before the dialog opens, so it can hit what
  // the dialog loads without disturbing the start.
  async function open(failingPath = ''): Promise<void> {
    const app = await startApp();
    await refuse(failingPath);
    app.openDialog(UserEditPasswordDialogComponent);
  }

  // Fills both new fields alike; a test that needs a mismatch changes one of them afterwards.
  async function type(current: string, chosen: string): Promise<void> {
    await field('Current password').fill(current);
    await field('New password').fill(chosen);
    await field('Repeat new password').fill(chosen);
  }

  it('takes only a repeated password of a valid length, and sends it as typed', async () => {
    await open();
    await type('Pfote-2026', 'x');
    await expect.element(saveButton).toBeDisabled();
    // The blanks at both ends belong to the password, unlike those around an e-mail address.
    await type('Pfote-2026', ' Tatze-2027 ');
    await expect.element(saveButton).toBeEnabled();
    // Only one of the two fields changes, so the repetition no longer matches.
    await field('New password').fill('Tatze-2028');
    await expect.element(saveButton).toBeDisabled();

    await field('New password').fill(' Tatze-2027 ');
    await saveButton.click();
    await expect.element(topDialog).not.toBeInTheDocument();
    // Logging in with the blanks proves that they were stored and not trimmed.
    expect(await logIn('anna@example.org', ' Tatze-2027 ')).toBeTruthy();
  });

  // Without the rules the form cannot judge the length, so even "x" may be sent. The backend then
  // refuses both passwords in one answer, and both messages must appear.
  it('leaves the length to the backend without the rules, and shows each refusal', async () => {
    await open('/api/common/password-rules');
    await type('wrong', 'x');
    await saveButton.click();
    await expect
      .poll(alerts)
      .toEqual([
        WRONG_PASSWORD,
        'The new password doesn’t meet the requirements. Please choose another one.',
      ]);
  });

  it('stays open until the answer has arrived, and reports a refusal', async () => {
    await open();
    await type('wrong', 'Tatze-2027');
    // The subject lets the test decide when the answer arrives.
    const answer = new Subject<PasswordUpdateResponseModel>();
    vi.spyOn(TestBed.inject(AccountService), 'updatePassword').mockReturnValue(answer);
    // Escape comes while the request is still open. Had it closed the dialog, the refusal below
    // would have nowhere to appear.
    await userEvent.keyboard('{Enter}{Escape}');
    answer.next({ passwordInvalid: true, newPasswordInvalid: false });
    await expect.poll(alerts).toEqual([WRONG_PASSWORD]);
  });

  it('says which password holds when the answer to the change was lost', async () => {
    await open();
    await type('Pfote-2026', 'Tatze-2027');
    const failingPath = '/api/account/update-password';
    // The first save does change the password, but its answer is lost and the dialog sees a 504.
    // The second save sends the old password as the current one and is therefore refused.
    await setFaults({ failingPath, failingStatus: 504, lostAnswers: 1 });
    await saveButton.click();
    await expect.poll(alerts).toEqual([expect.stringContaining('If so, log in with the new one.')]);
    await saveButton.click();
    await expect.poll(alerts).toEqual([WRONG_PASSWORD]);
  });

  it('reveals one field at a time', async () => {
    await open();
    // Counting starts at 0, so this is the button of the second field, the new password.
    await topDialog.getByRole('button', { name: /^Show/ }).nth(1).click();
    await expect.element(field('New password')).toHaveAttribute('type', 'text');
    await expect.element(field('Current password')).toHaveAttribute('type', 'password');
    await expect.element(field('Repeat new password')).toHaveAttribute('type', 'password');
  });
});
