/*
 * Checks what the app loads at start-up, for a returning owner and for a visitor who isn't logged
 * in. The first test holds back two answers and releases them one by one, comparing the API
 * requests made so far at each stage. The second searches the text of the loaded scripts for
 * component names.
 */
import type { Page } from '@playwright/test';
import { expect, logIn, test, waitForIdleTime } from './support/test';

/** Keeps the answers to these requests back until the returned function is called. */
async function holdBack(page: Page, url: string): Promise<() => void> {
  // The promise runs its callback at once, so release is assigned before it is returned.
  let release!: () => void;
  const released = new Promise<void>((resolve) => (release = resolve));
  await page.route(url, (route) => released.then(() => route.fallback()));
  return release;
}

test('a returning owner’s home is fetched ahead, and shows only once guards and resolvers have decided', async ({
  page,
}) => {
  await logIn(page);
  await waitForIdleTime(page);
  // Leaves the app but keeps the login, so that the next visit is a fresh start.
  await page.goto('about:blank');
  const releaseVersion = await holdBack(page, '**/api/version/info');
  const releaseProfile = await holdBack(page, '**/api/user');
  const requested: string[] = [];
  page.on('request', (request) => requested.push(request.url()));
  // Reduces each address to its API path without the query, so /api/version/info?x=1 gives
  // version/info. Other addresses drop out, and sorting makes the order of arrival irrelevant.
  const backendRequests = () =>
    requested.flatMap((url) => /\/api\/([^?]*)/.exec(url)?.[1] ?? []).sort();
  const guards = ['terms-of-use/terms-of-use-for-user', 'version/info'];
  const resolvers = ['user', 'user/feature-screen-set'];

  // Recognises the script by its content, whatever its file name.
  const codeOfHome = page.waitForResponse(
    async (response) =>
      response.url().endsWith('.js') && (await response.text()).includes('kal-user-dashboard'),
  );
  await page.goto('./');
  await codeOfHome;
  // With the version answer held back, the code of home has arrived but no resolver may have
  // started.
  await expect.poll(backendRequests).toEqual(guards);

  releaseVersion();
  await expect.poll(backendRequests).toEqual([...guards, ...resolvers].sort());
  await expect(page.locator('kal-dashboard')).toHaveCount(0);

  releaseProfile();
  await expect(page.locator('kal-timeline-entry-components').first()).toBeVisible();
  expect(backendRequests().filter((path) => path === 'user/feature-screen-set')).toHaveLength(1);
});

test('a visitor fetches nothing of home', async ({ page }) => {
  const requested: string[] = [];
  page.on('request', (request) => requested.push(request.url()));
  await page.goto('./');
  await waitForIdleTime(page);

  let code = '';
  for (const url of requested.filter((one) => one.endsWith('.js'))) {
    code += await (await page.request.get(url)).text();
  }
  const pages = ['kal-login-page', 'kal-user-dashboard'];
  expect(pages.filter((name) => code.includes(name))).toEqual(['kal-login-page']);
});
