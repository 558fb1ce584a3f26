/*
 * Plays an application that the backend no longer fully supports, by answering the request for
 * version information in its place. A deprecated version may be put off, while one that is not
 * listed at all has to be updated.
 */
import { expect, expectAccessible, logIn, test } from './support/test';

test('an outdated application leads to the new one, and back', async ({ page }) => {
  await logIn(page);
  await page.route('**/api/version/info', (route) =>
    route.fulfill({ json: { activeVersions: [16], deprecatedVersions: [15] } }),
  );
  // The changed answer takes effect when the application starts again.
  await page.reload();
  await expect(page.getByRole('heading', { name: 'Time for an update' })).toBeVisible();
  await expectAccessible(page);
  await page.getByRole('button', { name: 'Later' }).click();
  await expect(page.getByRole('heading', { name: 'Today' })).toBeVisible();
});

test('an outdated application in the browser is loaded afresh, and goes on where the owner was going', async ({
  page,
}) => {
  const heading = page.getByRole('heading', { name: 'Please update kalmio' });
  const update = page.getByRole('button', { name: 'Update now' });
  const versionInfo = '**/api/version/info';
  await logIn(page);
  await page.route(versionInfo, (route) => route.fulfill({ json: { activeVersions: [16] } }));
  await page.goto('#/dashboard/animals');
  await page.reload();
  await expect(heading).toBeVisible();
  const loaded = page.waitForEvent('load');
  await update.click();
  await loaded;
  // The faked answer is still in place, so the fresh load ends at the same page. Only after it is
  // withdrawn does the update lead on to the animals.
  await expect(heading).toBeVisible();

  await page.unroute(versionInfo);
  await update.click();
  await expect(page).toHaveURL(/#\/dashboard\/animals$/);
});
