/*
 * Walks through the ways to get or regain an account: registering afresh, completing an invited
 * account, agreeing to changed terms and replacing a password. The tests act through the pages,
 * take links from the demo mailbox, and where the result isn't visible they check the request sent
 * or ask the API in a separate session. Several journeys depend on what earlier steps left behind,
 * such as typed values, pressed switches or a used link, so their steps can't be reordered.
 */
import type { Page } from '@playwright/test';
import { followLink, requestAs } from './support/demo-backend';
import { field } from './support/screen';
import { expect, expectAccessible, fillLogin, logIn, setFaults, test } from './support/test';

// Whole journeys, some of them through many pages.
test.describe.configure({ timeout: 90_000 });

/** Presses both switches the way somebody without a mouse does. */
async function agreeByKeyboard(page: Page): Promise<void> {
  const toggles = page.getByRole('switch');
  // Waits for both switches, since all() takes whatever is there at that moment and would loop
  // over nothing on a page still loading.
  await expect(toggles).toHaveCount(2);
  for (const toggle of await toggles.all()) {
    await toggle.focus();
    await page.keyboard.press('Space');
    await expect(toggle).toBeChecked();
  }
}

// One zone on each side of UTC, to catch a date of birth that shifts by a day. Local midnight of
// 31 December 1990 is 15:00 UTC on the 30th in Tokyo and 05:00 UTC on the 31st in New York, yet
// both runs expect exactly midnight UTC on the 31st.
for (const timezoneId of ['Asia/Tokyo', 'America/New_York']) {
  test.describe(`in ${timezoneId}`, () => {
    test.use({ locale: 'de-DE', timezoneId });

    test('a newcomer registers, and the link of the e-mail signs in', async ({ page }) => {
      const next = page.getByRole('button', { name: 'Weiter' });
      const register = page.getByRole('button', { name: 'Registrieren' });

      await page.goto('#/signin/sign-up-registration');
      await field(page, 'Vorname').fill('Nora');
      await field(page, 'Nachname').fill('Kent');
      await field(page, 'E-Mail-Adresse').fill(' anna@example.org ');
      await field(page, 'Passwort').fill('Pfote-2026');
      await field(page, 'Passwort wiederholen').fill('Pfote-2026');
      await expect(next).toBeEnabled();
      // The form was complete without a date of birth, so the impossible day 32 alone disables the
      // button.
      await field(page, 'Geburtsdatum').fill('32.13.1990');
      await expect(next).toBeDisabled();
      await field(page, 'Geburtsdatum').fill('31.12.1990');
      await expectAccessible(page);
      await next.click();

      // Focus has to move to the heading of the new step, so that keyboard and screen reader users
      // start at its top.
      await expect(page.getByRole('heading', { level: 1 })).toBeFocused();
      await expect(register).toBeDisabled();
      await agreeByKeyboard(page);
      await expectAccessible(page);
      await register.click();

      // The address belongs to Anna: back to the field, with all that has been typed.
      await expect(page.getByText('Dann öffne den Link in der E-Mail')).toBeInViewport();
      await expect(field(page, 'E-Mail-Adresse')).toBeFocused();
      await expect(field(page, 'Passwort wiederholen')).toHaveValue('Pfote-2026');
      await expect(field(page, 'Geburtsdatum')).toHaveValue('31.12.1990');
      // Typed with spaces around it; the request below must carry the address without them.
      await field(page, 'E-Mail-Adresse').fill(' nora@example.org ');
      await next.click();
      // The consent given before the detour is still there. Calling agreeByKeyboard again would
      // switch it off.
      await expect(page.getByRole('switch').last()).toBeChecked();

      // Starts listening before the click, as a request already sent would be missed. Both clicks
      // then happen in one evaluate call, with no round trip between them in which the button
      // could be disabled.
      const request = page.waitForRequest('**/api/account/register');
      // A second request would find the address in use.
      await register.evaluate((button: HTMLElement) => [button.click(), button.click()]);
      expect((await request).postDataJSON()).toMatchObject({
        email: 'nora@example.org',
        dateOfBirth: '1990-12-31T00:00:00.000Z',
        culture: 'de-DE',
        eula: 'eula-4',
        privacyPolicy: 'privacy-7',
      });
      await expect(page.getByText('nora@example.org')).toBeVisible();
      await expectAccessible(page);

      await followLink(page, 'nora@example.org');
      await expect(page.getByRole('heading', { name: 'Schön, dass du da bist' })).toBeVisible();
      await expectAccessible(page);
      await page.getByRole('button', { name: 'Los geht’s' }).click();
      await expect(page).toHaveURL(/#\/dashboard/);
    });
  });
}

test.describe('in America/New_York', () => {
  // West of UTC, midnight UTC on 31 December is still 19:00 on the 30th. A prepared date of birth
  // that went through local time would come back a day early.
  test.use({ locale: 'de-DE', timezoneId: 'America/New_York' });

  test('an invited client completes the account that the practice has prepared', async ({
    page,
  }) => {
    await followLink(page, 'tom@example.org');
    await field(page, 'Passwort').fill('Pfote-2026');
    await field(page, 'Passwort wiederholen').fill('Pfote-2026');
    await expectAccessible(page);
    await page.getByRole('button', { name: 'Weiter' }).click();
    await agreeByKeyboard(page);
    await page.getByRole('button', { name: 'Registrieren' }).click();
    await expect(page.getByRole('heading', { name: 'Dein Konto ist bereit' })).toBeVisible();
    await expectAccessible(page);
    // requestAs logs in with a fixed password, so this works only because the same one was typed
    // above.
    expect(await requestAs(page, 'tom@example.org', 'GET', 'api/user')).toMatchObject({
      firstName: 'Tom',
      dateOfBirth: '1990-12-31T00:00:00.000Z',
    });
  });
});

test('an invited client adds the address that the practice does not know', async ({ page }) => {
  const next = page.getByRole('button', { name: 'Continue' });
  const done = page.getByRole('button', { name: 'Done' });
  await followLink(page, 'lucy@example.org');
  await field(page, 'Password').fill('Pfote-2026');
  await field(page, 'Repeat password').fill('Pfote-2026');
  await expect(page.getByText('Some details are still missing.')).toBeVisible();
  // The passwords match, so it is the missing address that blocks the way on.
  await expect(next).toBeDisabled();

  await page.getByRole('button', { name: 'Edit' }).last().click();
  await expect(done).toBeDisabled();
  await field(page, 'Street and house number').fill('4 Mill Lane');
  await field(page, 'Postcode').fill('BN7 1PY');
  await field(page, 'Town or city').fill('Lewes');
  // Three of the four address fields are filled; the country is required as well.
  await expect(done).toBeDisabled();
  await field(page, 'Country').click();
  await page.getByRole('button', { name: 'United Kingdom' }).click();
  await expectAccessible(page);
  await done.click();

  await next.click();
  await agreeByKeyboard(page);
  await page.getByRole('button', { name: 'Register' }).click();
  await page.getByRole('button', { name: 'Let’s go' }).click();
  await expect(page).toHaveURL(/#\/dashboard/);
  expect(await requestAs(page, 'lucy@example.org', 'GET', 'api/user/address')).toMatchObject({
    city: 'Lewes',
  });
});

test('an owner agrees to a new privacy policy and reaches the page first asked for', async ({
  page,
}) => {
  await page.goto('#/dashboard/animals');
  await fillLogin(page, 'jonas@example.org');

  // The terms are already agreed to and just the privacy policy is open, so a single switch is
  // pressed here. Agree stays disabled until then.
  const [terms, privacy] = [page.getByRole('switch').first(), page.getByRole('switch').last()];
  await expect(terms).toBeChecked();
  await expect(page.getByRole('button', { name: 'Agree' })).toBeDisabled();
  await privacy.focus();
  await page.keyboard.press('Space');
  await expectAccessible(page);
  await page.getByRole('button', { name: 'Agree' }).click();
  await expect(page).toHaveURL(/#\/dashboard\/animals$/);
});

test('an owner replaces a forgotten password', async ({ page }) => {
  // Locators look the element up on each use, so this one finds the field on the login page and
  // again on the page for the forgotten password.
  const email = page.getByRole('textbox', { name: 'E-mail address' });
  await page.goto('#/signin/login');
  await email.fill('nobody@example.org');
  await page.getByRole('button', { name: 'Forgot your password?' }).click();
  await expect(email).toHaveValue('nobody@example.org');
  await page.getByRole('button', { name: 'Send me the link' }).click();
  await expect(page.getByRole('alert')).toContainText('no account with this e-mail address');
  await email.fill('anna@example.org');
  await expect(page.getByRole('alert')).toBeHidden();
  await expectAccessible(page);
  await email.press('Enter');
  await expect(page.getByRole('heading', { name: 'Check your inbox' })).toBeVisible();
  await expectAccessible(page);

  await followLink(page, 'anna@example.org');
  // Exact, because "Password" would otherwise match the "Repeat password" field too.
  const password = page.getByRole('textbox', { name: 'Password', exact: true });
  const repeated = page.getByRole('textbox', { name: 'Repeat password' });
  await password.fill('Kralle-2027');
  await repeated.fill('Kralle-2026');
  await expect(page.getByRole('button', { name: 'Save password' })).toBeDisabled();
  await repeated.fill('Kralle-2027');
  await expectAccessible(page);
  // Makes the first attempt fail with a 503. After the fault is cleared, the button is pressed
  // without typing anything again, so both the entries and the link must have survived the
  // failure.
  await setFaults(page, {
    failingPath: '/api/account/reset-password-verification',
    failingStatus: 503,
  });
  await repeated.press('Enter');
  await expect(page.getByText('Something went wrong')).toBeVisible();
  await setFaults(page, {});
  await page.getByRole('button', { name: 'Save password' }).click();
  await expect(page).toHaveURL(/#\/dashboard/);

  // The link is used now.
  await followLink(page, 'anna@example.org');
  await password.fill('Kralle-2028');
  await repeated.fill('Kralle-2028');
  await repeated.press('Enter');
  await expect(page.getByText('This link is no longer valid')).toBeVisible();
  // The successful reset has signed the owner in, so the session has to end before the login can
  // be tried.
  await page.goto('#/dashboard/logout');
  await expect(page).toHaveURL(/#\/signin\/login/);
  // Logs in with the password from the first use of the link, which shows that the refused second
  // attempt with Kralle-2028 changed nothing.
  await logIn(page, 'anna@example.org', 'Kralle-2027');
});
