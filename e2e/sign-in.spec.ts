/*
 * Checks the login page from the outside: where a login leads, what it sends, how failures are
 * told apart and what is shown while answers are pending. Request listeners record traffic, while
 * faults, delays and replaced answers stand in for a backend in trouble. These are set up before
 * the step they are meant to affect, because they don't reach back to earlier requests.
 */
import type { Request } from '@playwright/test';
import {
  delayResponse,
  expect,
  expectAccessible,
  expectHome,
  fillLogin,
  setFaults,
  test,
} from './support/test';

/**
 * The wanted page travels in the address in encoded form, and the closing $ rules out further
 * parameters.
 */
const LOGIN_FOR_ANIMALS = /#\/signin\/login\?destinationUrl=%2Fdashboard%2Fanimals$/;

test('an owner signs in, stays signed in over a reload, and signs out', async ({ page }) => {
  // Both lists fill up over the whole test, so by the end logins holds one request from before the
  // sign-out and one from after it.
  const logins: Request[] = [];
  const farewells: Request[] = [];
  page.on('request', (request) => {
    if (request.url().endsWith('/api/account/login')) logins.push(request);
    if (request.url().endsWith('/api/account/token')) farewells.push(request);
  });

  await page.goto('#/dashboard/animals');
  await expect(page).toHaveURL(LOGIN_FOR_ANIMALS);
  await expect(page).toHaveTitle('Log in – kalmio');
  await expectAccessible(page);

  await page.getByRole('textbox', { name: 'E-mail address' }).fill(' anna@example.org ');
  await page.getByRole('textbox', { name: 'Password' }).fill('Pfote-2026');
  await page.keyboard.press('Enter');
  await expect(page).toHaveURL(/#\/dashboard\/animals$/);
  await expect(page).toHaveTitle('Your pets – kalmio');
  await expectAccessible(page);

  await page.reload();
  await expect(page).toHaveURL(/#\/dashboard\/animals$/);

  await page.goto('#/dashboard/logout');
  await expect(page).toHaveURL(/#\/signin\/login/);
  // Polls, because the login page can show before the request that ends the session has been
  // recorded.
  await expect.poll(() => farewells.length).toBe(1);
  const token = farewells[0].headers()['authorization'];
  // Reuses the token of the ended session. The 401 shows that the backend has dropped it, not
  // merely that the page has forgotten it.
  const answer = await page.request.get('api/user', {
    headers: { 'api-version': '15', authorization: token },
  });
  expect(answer.status()).toBe(401);

  await fillLogin(page);
  await expectHome(page);
  // The client id must be the same in both logins, so signing out may not discard it. The first
  // e-mail address was typed with spaces and must arrive without them.
  const [first, second] = logins.map((request) => request.postDataJSON());
  expect(Object.keys(first).sort()).toEqual(['clientId', 'email', 'password', 'whiteLabelId']);
  expect(first.email).toBe('anna@example.org');
  expect(second.clientId).toBe(first.clientId);
  expect(logins[0].headers()).toMatchObject({ 'api-version': '15' });
});

// Each message is looked for in an alert of its own, so the locked account may show two at once.
// The const assertion keeps the rows as tuples, which gives each destructured part its own type.
for (const [account, email, password, messages] of [
  ['a wrong password', 'anna@example.org', 'guess', [/couldn’t log you in/]],
  ['a locked account', 'locked@example.org', 'Pfote-2026', [/15 minutes/, /couldn’t log you in/]],
  ['an unconfirmed account', 'unconfirmed@example.org', 'Pfote-2026', [/link/i]],
] as const) {
  test(`${account} is told apart`, async ({ page }) => {
    await page.goto('#/signin/login');
    await page.getByRole('textbox', { name: 'E-mail address' }).fill(email);
    await page.getByRole('textbox', { name: 'Password' }).fill(password);
    await page.getByRole('button', { name: 'Log in' }).click();
    for (const message of messages) {
      await expect(page.getByRole('alert').filter({ hasText: message })).toBeVisible();
    }
    await expectAccessible(page);
  });
}

test('a dialog that is closed with Enter does not log in again', async ({ page }) => {
  const logins: Request[] = [];
  await page.goto('#/signin/login');
  // Waits for the page to finish showing before answers are cut off, so that the fault hits the
  // login.
  await expect(page.getByRole('button', { name: 'Privacy policy' })).toBeVisible();
  await setFaults(page, { noAnswer: true });
  page.on('request', (request) => {
    if (request.url().endsWith('/api/account/login')) logins.push(request);
  });
  await fillLogin(page);
  // The form behind the dialog listens to Enter too. Closing the dialog with that key must not
  // submit it.
  await page.getByRole('dialog').getByRole('button', { name: 'OK' }).press('Enter');
  await expect(page.getByRole('dialog')).toBeHidden();
  await expect(page.getByRole('alert')).toBeVisible();
  // Takes the focus out of the fields; Enter must still log in from here.
  await page.getByRole('heading', { name: 'Log in' }).click();
  await page.keyboard.press('Enter');
  await expect(page.getByRole('dialog')).toBeVisible();
  // One login comes from fillLogin and one from the last Enter. A third would mean that closing
  // the dialog had submitted the form.
  expect(logins).toHaveLength(2);
});

// Awkward destinations that must all end at the home page. A lone % can't be decoded a second
// time, and an open bracket is an invalid regular expression. encodeURIComponent leaves brackets
// alone, hence the replacement: /a(b becomes %2Fa%28b.
for (const destination of ['/', '/%', '/a(b']) {
  test(`a login with the destination ${destination} opens the dashboard`, async ({ page }) => {
    await page.goto(
      `#/signin/login?destinationUrl=${encodeURIComponent(destination).replace('(', '%28')}`,
    );
    await fillLogin(page);
    await expect(page).toHaveURL(/#\/dashboard\/user-dashboard$/);
  });
}

test('of two destinations, a login opens the first one', async ({ page }) => {
  const [first, second] = ['/dashboard/animals', '/dashboard/finances'];
  await page.goto(`#/signin/login?destinationUrl=${first}&destinationUrl=${second}`);
  await fillLogin(page);
  await expect(page).toHaveURL(/#\/dashboard\/animals$/);
});

test('an answer about the terms that lacks its fields asks for consent', async ({ page }) => {
  // An empty object has no word on consent, and that has to count as not agreed.
  await page.route('**/api/terms-of-use/terms-of-use-for-user', (route) =>
    route.fulfill({ json: {} }),
  );
  await page.goto('#/signin/login');
  await fillLogin(page);
  await expect(page.getByRole('switch').first()).not.toBeChecked();
  await expect(page).toHaveURL(/#\/signin\/terms-of-use/);
});

test('the login form fits a phone that is held sideways', async ({ page }) => {
  await page.setViewportSize({ width: 640, height: 360 });
  await page.goto('#/signin/login');
  await expect(page.getByRole('heading', { name: 'Log in' })).toBeInViewport({ ratio: 1 });
  // Content wider than its box would give a positive difference, which means scrolling sideways.
  expect(await page.getByRole('main').evaluate((main) => main.scrollWidth - main.clientWidth)).toBe(
    0,
  );
});

test('the waiting overlay of a slow login stays until the first page shows', async ({ page }) => {
  const overlay = page.getByRole('dialog', { name: 'Loading' });
  await page.goto('#/signin/login');
  const answerLogin = await delayResponse(page, '**/api/account/login');
  const answerProfile = await delayResponse(page, '**/api/user');
  await fillLogin(page);
  await expect(overlay).toBeVisible();
  // Registered before the login is answered, or the request could slip by. Waiting for it places
  // the next check between the two answers, where the overlay must not flicker away.
  const profileRequest = page.waitForRequest('**/api/user');
  answerLogin();
  await profileRequest;
  await expect(overlay).toBeVisible();
  answerProfile();
  await expect(page).toHaveURL(/#\/dashboard\/user-dashboard$/);
  await expect(overlay).toBeHidden();
});
