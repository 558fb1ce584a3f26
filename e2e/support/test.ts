import { AxeBuilder } from '@axe-core/playwright';
import { expect, type Page, test as base } from '@playwright/test';
import { DEMO_PASSWORD } from '../../demo/data/owners.ts';
import type { Faults } from '../../demo/world/faults.ts';
import { moveClock } from './clock.ts';
import { skipIntroduction } from './skip-introduction.ts';

const API_VERSION = { 'api-version': '15' };

/**
 * A test with its own application and data. It fails on any error that the page logs or throws, on any question of
 * the browser that the test has not taken from `questions`, and on what the demo backend's judge has found.
 */
export const test = base.extend<{ showsIntroduction: boolean; questions: string[] }>({
  /** Every test is a new device, on which the slides would cover home. */
  showsIntroduction: [false, { option: true }],
  // eslint-disable-next-line no-empty-pattern -- the test tool reads the names in the pattern
  baseURL: async ({}, use, { testId, retry, project }) => {
    // The backend may answer in more than one way, and every test has to pass with both.
    const worlds = project.name === 'phone' ? 'other-worlds' : 'worlds';
    await use(`${process.env['PRODUCT_URL']}/${worlds}/${testId}-${retry}/`);
  },
  context: async ({ context }, use) => {
    await context.addInitScript(moveClock, Number(process.env['CLOCK_MOVED_BY']));
    await use(context);
  },
  /** What the browser has asked in any tab, such as "beforeunload" for "Leave site?". The answer is always no. */
  questions: async ({ context }, use) => {
    const questions: string[] = [];
    // Without a listener, they would be answered with yes.
    context.on('dialog', (question) => {
      questions.push(question.type());
      void question.dismiss();
    });
    await use(questions);
    expect(questions).toEqual([]);
  },
  page: async ({ page, showsIntroduction, questions: _ }, use) => {
    if (!showsIntroduction) await skipIntroduction(page);
    const complaints: string[] = [];
    page.on('pageerror', (error) => complaints.push(error.message));
    page.on('console', (message) => {
      // The browser logs every failed request as an error, but tests provoke such failures on purpose.
      const isRefusal = message.text().startsWith('Failed to load resource');
      if (message.type() === 'error' && !isRefusal) complaints.push(message.text());
    });
    await use(page);
    expect(complaints).toEqual([]);
    const findings = await page.request.get('demo/findings');
    expect(await findings.json()).toEqual([]);
  },
});

/** Expects no accessibility violations, once the page's animations have ended. */
export async function expectAccessible(page: Page): Promise<void> {
  let violations = await findViolations(page);
  // A dialog that has opened during the look was still fading in.
  if (violations.length) violations = await findViolations(page);
  expect(violations).toEqual([]);
}

async function findViolations(page: Page): Promise<string[]> {
  // A colour that is still fading in has too little contrast.
  await page.waitForFunction(() =>
    document
      .getAnimations()
      .every((one) => one.playState === 'finished' || !(one instanceof CSSTransition)),
  );
  const { violations } = await new AxeBuilder({ page })
    .withTags(['wcag2a', 'wcag2aa', 'wcag21aa', 'wcag22aa', 'best-practice'])
    .analyze();
  return violations.map(({ id, nodes }) => `${id}: ${nodes.map(({ html }) => html).join(' | ')}`);
}

/** Starts at home with a session, as a returning owner does. */
export async function logIn(
  page: Page,
  email = 'anna@example.org',
  password = DEMO_PASSWORD,
): Promise<void> {
  const token = await startSession(page, email, password);
  await page.goto('demo/control');
  await page.evaluate((value) => localStorage.setItem('token', value), token);
  await page.goto('#/dashboard');
  await expectHome(page);
}

/**
 * Waits until home is there. A login that follows a logout loads the application afresh; Chromium may never close a page
 * that it is asked to close at that moment.
 */
export async function expectHome(page: Page): Promise<void> {
  await expect(page.getByRole('navigation').first()).toBeAttached();
}

async function startSession(page: Page, email: string, password: string): Promise<string> {
  const anyId = '00000000-0000-4000-8000-000000000000';
  const login = await page.request.post('api/account/login', {
    headers: API_VERSION,
    data: { email, password, clientId: anyId, whiteLabelId: anyId },
  });
  const { token } = await login.json();
  expect(token, `a session for ${email}`).toBeTruthy();
  return token;
}

/** Holds back the response to the next such request, until the returned function is called. */
export async function delayResponse(page: Page, url: string): Promise<VoidFunction> {
  const { promise, resolve } = Promise.withResolvers();
  await page.route(
    url,
    async (route) => {
      await promise;
      // The page may have cancelled the request by now.
      await route.fallback().catch(() => undefined);
    },
    { times: 1 },
  );
  return () => resolve(null);
}

/** Logs in on the login page that is in view. */
export async function fillLogin(
  page: Page,
  email = 'anna@example.org',
  password = DEMO_PASSWORD,
): Promise<void> {
  await page.getByRole('textbox', { name: 'E-mail address' }).fill(email);
  await page.getByRole('textbox', { name: 'Password' }).fill(password);
  await page.getByRole('button', { name: 'Log in' }).click();
}

/** Waits for the code that the frame loads in idle time; cutting those requests off would log errors. */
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
  const token = await startSession(page, email, DEMO_PASSWORD);
  const terms = await page.request.get('api/terms-of-use/current-terms-of-use', {
    headers: API_VERSION,
  });
  const { eula, privacyPolicy } = await terms.json();
  await page.request.put('api/terms-of-use/terms-of-use', {
    headers: { ...API_VERSION, authorization: token },
    params: { eula: eula.version, privacyPolicy: privacyPolicy.version },
  });
}

export { expect };
