import {
  expect,
  expectAccessible,
  fillLogin,
  logIn,
  setFaults,
  test,
  waitForIdleTime,
} from './support/test';

test('a backend that is down at the start leaves a way to try again', async ({ page }) => {
  await logIn(page);
  await setFaults(page, { noAnswer: true });
  await page.goto('#/dashboard/animals');
  await page.reload();

  const tryAgain = page.getByRole('button', { name: 'Try again' });
  await expect(tryAgain).toBeVisible();
  await expect(page).toHaveURL(/#\/dashboard\/animals$/);
  await expectAccessible(page);

  await setFaults(page, {});
  await tryAgain.click();
  await expect(page.getByRole('heading', { name: 'Your pets' })).toBeVisible();
  await expect(page).toHaveURL(/#\/dashboard\/animals$/);
});

test('an address that leads nowhere offers the way back', async ({ page }) => {
  await page.goto('#/no/such/page');
  await expect(page.getByRole('heading', { name: /couldn’t find this page/ })).toBeVisible();
  await expectAccessible(page);
  await page.getByRole('button', { name: 'Go to login' }).click();
  await expect(page).toHaveURL(/#\/signin\/login/);

  await fillLogin(page);
  await expect(page).toHaveURL(/#\/dashboard/);
  await page.goto('#/dashboard/patient/no-such-pet');
  await expect(page.getByRole('heading', { name: /couldn’t find this page/ })).toBeVisible();
  await page.getByRole('button', { name: 'Go to the home page' }).click();
  await expect(page.getByRole('heading', { name: 'Today' })).toBeVisible();
});

test('calls that fail together leave dialogs that can all be closed', async ({ page }) => {
  await logIn(page);
  await waitForIdleTime(page);
  await setFaults(page, { failingPath: '/api/*', failingStatus: 500 });
  await page.evaluate(() => (location.hash = '#/error'));
  await page.getByRole('button', { name: 'Go to the home page' }).click();

  const dialogs = page.getByRole('dialog');
  await expect(dialogs.first()).toBeVisible();
  // A dialog is still counted for a moment after its button was pressed, so a click may find none.
  await expect(async () => {
    if (await dialogs.count()) {
      await dialogs.last().getByRole('button').last().click({ timeout: 2_000 });
    }
    expect(await dialogs.count()).toBe(0);
  }).toPass({ timeout: 30_000 });
  await setFaults(page, {});
  await page.getByRole('button', { name: 'Go to the home page' }).click();
  await expect(page.getByRole('heading', { name: 'Today' })).toBeVisible();
});

test('a slow backend is waited for in sight', async ({ page }) => {
  await logIn(page);
  await setFaults(page, { delay: 1000 });
  await page.reload();
  await expect(page.getByRole('status')).toHaveText('Loading…');
  await expect(page.getByRole('heading', { name: 'Today' })).toBeVisible();
  await expect(page.getByRole('status')).toHaveCount(0);
});

test('a lost connection leaves the page in view, and says so', async ({ page, context }) => {
  await logIn(page);
  await waitForIdleTime(page);
  await context.setOffline(true);
  await page.evaluate(() => (location.hash = '#/dashboard/help'));
  await page.getByRole('dialog').getByRole('button', { name: 'OK' }).click();
  await expect(page.getByRole('heading', { name: 'Today' })).toBeVisible();
  await expect(page).toHaveURL(/#\/dashboard\/user-dashboard$/);

  await context.setOffline(false);
  await page.evaluate(() => (location.hash = '#/dashboard/help'));
  await expect(page.getByRole('heading', { name: 'Help and contact' })).toBeVisible();
});

test('the practices’ numbers are there without a connection', async ({ page }) => {
  const numbersLoaded = page.waitForResponse('**/api/veterinarians/list*');
  await logIn(page);
  await (await numbersLoaded).finished();
  await waitForIdleTime(page);
  // The code stays within reach, as on a phone.
  await setFaults(page, { noAnswer: true });
  await page.evaluate(() => (location.hash = '#/dashboard/emergency'));
  await expect(page.locator('a[href^="tel:"]').first()).toBeVisible();
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

test('a page whose code is gone from the server comes with a reload', async ({ page }) => {
  await logIn(page);
  await waitForIdleTime(page);
  await page.route('**/*.js', (route) => route.fulfill({ status: 404 }));
  await page.evaluate(() => (location.hash = '#/dashboard/help'));
  const tryAgain = page.getByRole('button', { name: 'Try again' });
  await expect(tryAgain).toBeVisible();
  await expect(page).toHaveURL(/#\/dashboard\/help$/);

  await page.unroute('**/*.js');
  await tryAgain.click();
  await expect(page.getByRole('heading', { name: 'Help and contact' })).toBeVisible();
});

test('a start without the code of any page says so once, in the owner’s language', async ({
  page,
}) => {
  const pages = /kal-(login-page|general-error)/;
  let attempts = 0;
  await page.route('**/*.js', async (route) => {
    const response = await route.fetch();
    if (!pages.test(await response.text())) return route.fulfill({ response });
    attempts += 1;
    return route.abort();
  });
  await page.goto('#/signin/login');
  await expect(page.getByText('check your internet connection')).toBeVisible();
  // The login page as a preload and as an import, then the error page.
  expect(attempts).toBeLessThanOrEqual(3);
  await page.unrouteAll({ behavior: 'ignoreErrors' });
});
