import { expect, expectAccessible, logIn, test } from './support/test';

test('an outdated application leads to the new one, and back', async ({ page }) => {
  await logIn(page);
  await page.route('**/api/version/info', (route) =>
    route.fulfill({ json: { activeVersions: [16], deprecatedVersions: [15] } }),
  );
  await page.reload();
  await expect(page.getByRole('heading', { name: 'Time for an update' })).toBeVisible();
  await expectAccessible(page);
  await page.getByRole('button', { name: 'Later' }).click();
  await expect(page.getByRole('heading', { name: 'Today' })).toBeVisible();
});
