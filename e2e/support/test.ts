import { AxeBuilder } from '@axe-core/playwright';
import { expect, type Page, test as base } from '@playwright/test';
import type { Faults } from '../../demo/world/faults.ts';

/** A test with application and data to itself. Whatever the page complains about fails it. */
export const test = base.extend({
  // eslint-disable-next-line no-empty-pattern -- the test tool reads the names in the pattern
  baseURL: async ({}, use, { testId, retry }) => {
    await use(`${process.env['PRODUCT_URL']}/worlds/${testId}-${retry}/`);
  },
  page: async ({ page }, use) => {
    const complaints: string[] = [];
    page.on('pageerror', (error) => complaints.push(error.message));
    page.on('console', (message) => {
      // The browser reports each refused request itself; refusals are part of what is tested.
      const isRefusal = message.text().startsWith('Failed to load resource');
      if (message.type() === 'error' && !isRefusal) complaints.push(message.text());
    });
    await use(page);
    expect(complaints).toEqual([]);
  },
});

/** Expects the page to be usable by everyone, once it has come to rest. */
export async function expectAccessible(page: Page): Promise<void> {
  // A colour that is still fading in has too little contrast.
  await page.waitForFunction(() =>
    document
      .getAnimations()
      .every((one) => one.playState === 'finished' || !(one instanceof CSSTransition)),
  );
  const { violations } = await new AxeBuilder({ page })
    .withTags(['wcag2a', 'wcag2aa', 'wcag21aa', 'wcag22aa'])
    .analyze();
  expect(
    violations.map(({ id, nodes }) => `${id}: ${nodes.map(({ html }) => html).join(' | ')}`),
  ).toEqual([]);
}

export async function logIn(page: Page, email?: string, password?: string): Promise<void> {
  await page.goto('#/signin/login');
  await fillLogin(page, email, password);
  await expect(page).toHaveURL(/#\/dashboard/);
}

/** Logs in on the login page that is in view. */
export async function fillLogin(
  page: Page,
  email = 'anna@example.org',
  password = 'Pfote-2026',
): Promise<void> {
  await page.getByRole('textbox', { name: 'E-mail address' }).fill(email);
  await page.getByRole('textbox', { name: 'Password' }).fill(password);
  await page.getByRole('button', { name: 'Log in' }).click();
}

/** The frame fetches some of its code in idle time, and would complain when that is cut off. */
export async function waitForIdleTime(page: Page): Promise<void> {
  await expect(page.locator('kal-push-notification')).toBeAttached();
  await page.waitForLoadState('networkidle');
}

/** Sets the switches of the demo backend's control page; those that are not named are off. */
export async function setFaults(page: Page, faults: Partial<Faults>): Promise<void> {
  await page.request.post('demo/control', { data: faults });
}

/** Accepts the present terms, as the owner would on the page that asks for it. */
export async function acceptTerms(page: Page, email: string): Promise<void> {
  const headers = { 'api-version': '15' };
  const anyId = '00000000-0000-4000-8000-000000000000';
  const login = await page.request.post('api/account/login', {
    headers,
    data: { email, password: 'Pfote-2026', clientId: anyId, whiteLabelId: anyId },
  });
  const { token } = await login.json();
  const terms = await page.request.get('api/terms-of-use/current-terms-of-use', { headers });
  const { eula, privacyPolicy } = await terms.json();
  await page.request.put('api/terms-of-use/terms-of-use', {
    headers: { ...headers, authorization: token },
    params: { eula: eula.version, privacyPolicy: privacyPolicy.version },
  });
}

export { expect };
