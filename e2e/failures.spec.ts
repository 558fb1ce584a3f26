import { expect, expectAccessible, fillLogin, logIn, setFaults, test } from './support/test';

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
  await expect(page.getByRole('heading', { name: 'Home' })).toBeVisible();
});

test('calls that fail together leave dialogs that can all be closed', async ({ page }) => {
  await logIn(page);
  await setFaults(page, { failingPath: '/api/*', failingStatus: 500 });
  await page.evaluate(() => (location.hash = '#/error'));
  await page.getByRole('button', { name: 'Go to the home page' }).click();

  const dialogs = page.getByRole('dialog');
  await expect(dialogs.first()).toBeVisible();
  while ((await dialogs.count()) > 0) await dialogs.last().getByRole('button').last().click();
  await setFaults(page, {});
  await page.getByRole('button', { name: 'Go to the home page' }).click();
  await expect(page.getByRole('heading', { name: 'Home' })).toBeVisible();
});
