/*
 * Runs the whole app against the demo world and lets the server do its work while the answer gets
 * lost. The pages must then neither claim a failure nor leave the visitor stuck. Each test
 * prepares its link first, sets the fault for one path just before the request that it is meant
 * for, and then checks what the page says, and in some cases whether somebody is logged in.
 */
import { TestBed } from '@angular/core/testing';
import { page } from 'vitest/browser';
import { firstValueFrom } from 'rxjs';
import { readLink, setFaults } from '#api/testing/demo-world';
import { button, text } from '#app/testing/screen';
import { startApp } from '#app/testing/start-app';
import { AccountService } from '#core/contracts/account-service';
import { LoginService } from '#core/contracts/login-service';

describe('what was done although its answer was lost', () => {
  const heading = (name: RegExp) => page.getByRole('heading', { name });
  // Loses one answer only, so a second request to the same path gets through. The default 504 is a
  // gateway timeout, which leaves open whether the server has done the work.
  const loseAnswer = (failingPath: string, failingStatus = 504) =>
    setFaults({ failingPath, failingStatus, lostAnswers: 1 });
  async function choosePassword(): Promise<void> {
    await page.getByLabelText('Password', { exact: true }).fill('Tatze-2027');
    await page.getByLabelText('Repeat password').fill('Tatze-2027');
  }

  // On a broken connection the browser repeats the request by itself.
  it.each([0, 504])('tells that the account is deleted: %d', async (status) => {
    const app = await startApp('sanne@example.org');
    await firstValueFrom(TestBed.inject(AccountService).initiateAccountDeletion());
    const link = await readLink('sanne@example.org');
    // Set before the page opens, because no button is clicked here: opening the link is what
    // starts the deletion.
    await loseAnswer('/api/account/finish-delete-account', status);
    await app.openPage(`/signin/delete-account?emailLink=${link}`);
    await expect.element(heading(/has been deleted|is verwijderd/)).toBeVisible();
    expect(await TestBed.inject(LoginService).isLoggedIn()).toBe(false);
  });

  it('tells that a new password may hold already', async () => {
    const app = await startApp(null);
    await TestBed.inject(AccountService).resetPassword('anna@example.org');
    const link = await readLink('anna@example.org');
    await app.openPage(`/signin/verify-link/reset-password?emailLink=${link}`);
    await choosePassword();
    await loseAnswer('/api/account/reset-password-verification');
    await button('Save password').click();
    await expect.element(text('If so, log in with the new one')).toBeVisible();
  });

  // Goes through the invitation up to the last step, so that a test can set its fault or its spy
  // before it clicks Register.
  async function fillInvitation(): Promise<void> {
    const app = await startApp(null);
    const link = await readLink('tom@example.org');
    await app.openPage(`/signin/sign-up-invitation?emailLink=${link}`);
    await choosePassword();
    await button('Continue').click();
    for (const toggle of page.getByRole('switch').all()) await toggle.click();
  }

  it('tells an invited client who registers again that the account exists', async () => {
    await fillInvitation();
    await loseAnswer('/api/account/register-pms-verification');
    await button('Register').click();
    await expect.element(text('we don’t know whether that worked')).toBeVisible();
    // The same password is sent again to an account that the first click has already created. The
    // page is expected to take this as success and log the client in.
    await button('Register').click();
    await expect.element(heading(/Your account is ready/)).toBeVisible();
    expect(await TestBed.inject(LoginService).isLoggedIn()).toBe(true);
  });

  it('tells an invited client that a password is not stored when another device came first', async () => {
    await fillInvitation();
    const service = TestBed.inject(AccountService);
    // Keeps the real method before the spy replaces it, and bind keeps its this, which a bare
    // reference would lose.
    const register = service.verifyPmsRegistration.bind(service);
    vi.spyOn(service, 'verifyPmsRegistration').mockImplementationOnce(
      async (clientId, link, password, ...details) => {
        // Plays the other device: it registers the same link with a different password just before
        // the page's own request. That request then finds an account whose password isn't the one
        // typed here, so the page must say that the account exists instead of welcoming the
        // client.
        await register(clientId, link, 'Pfote-2026', ...details);
        return register(clientId, link, password, ...details);
      },
    );
    await button('Register').click();
    await expect.element(heading(/already have an account/)).toBeVisible();
  });
});
