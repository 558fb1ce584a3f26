import type { Browser, Locator, Page } from '@playwright/test';
import { randomUUID } from 'node:crypto';
import { setTimeout as sleep } from 'node:timers/promises';
import { DEMO_PASSWORD } from '../../demo/data/owners.ts';
import { skipIntroduction } from '../../e2e/support/skip-introduction.ts';

export const PHONE = { width: 375, height: 740 };
export const DESKTOP = { width: 1280, height: 900 };
/** A backend that takes so many milliseconds is too slow for a screen to wait for it. */
export const SLOW_ANSWER = 1000;

const PHONE_SLOWDOWN = 4;

/** A phone-like page with demo data of its own, and nobody logged in. Addresses are relative. */
export async function openVisitorsPhone(
  browser: Browser,
  url: string,
  locale = 'en-GB',
): Promise<Page> {
  const baseURL = `${url}/worlds/${randomUUID()}/`;
  const page = await browser.newPage({ baseURL, locale, viewport: PHONE });
  await slowDownProcessor(page, PHONE_SLOWDOWN);
  return page;
}

/** A phone that shows the animals of an owner who has seen the introduction. */
export async function openPhone(
  browser: Browser,
  url: string,
  { locale, email = 'anna@example.org' }: { locale?: string; email?: string } = {},
): Promise<Page> {
  const page = await openVisitorsPhone(browser, url, locale);
  await skipIntroduction(page);
  await page.goto('#/dashboard/animals');
  await page.getByRole('textbox').first().fill(email);
  await page.getByRole('textbox').last().fill(DEMO_PASSWORD);
  await page.keyboard.press('Enter');
  await page.waitForURL(/#\/dashboard\/animals/);
  return page;
}

/** With the factor 1 the page has the processor's full speed. */
export async function slowDownProcessor(page: Page, factor: number): Promise<void> {
  const session = await page.context().newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', { rate: factor });
}

/** Loads the application anew, with an empty cache, while every request takes `latency` milliseconds longer. */
export async function coldStart(page: Page, address: string, latency: number): Promise<void> {
  await page.goto('about:blank');
  await page.unroute('**');
  // Routing also turns the browser's cache off.
  await page.route('**', async (route) => {
    await sleep(latency);
    await route.fallback();
  });
  await page.goto(address, { waitUntil: 'commit' });
}

/**
 * Milliseconds from the end of a tap until an element that matches `until` has been painted. Meanwhile
 * the backend takes `delay` for each answer.
 */
export async function timeTap(target: Locator, until: string, delay = 0): Promise<number> {
  const page = target.page();
  await target.waitFor();
  await page.waitForLoadState('networkidle');
  await page.request.post('demo/control', { data: { delay } });
  const painted = page.evaluate(
    (selector) =>
      new Promise<number>((resolve) => {
        const look = (tapped: number) =>
          requestAnimationFrame(() => {
            if (!document.querySelector(selector)) look(tapped);
            // This frame is painted before the next task.
            else setTimeout(() => resolve(performance.now() - tapped));
          });
        const options = { capture: true, once: true };
        document.addEventListener('pointerup', ({ timeStamp }) => look(timeStamp), options);
      }),
    until,
  );
  await target.click();
  const duration = await painted;
  await page.request.post('demo/control', { data: {} });
  return duration;
}

export async function medianOf(measure: () => Promise<number>, tries = 5): Promise<number> {
  const values: number[] = [];
  while (values.length < tries) values.push(await measure());
  return values.sort((a, b) => a - b)[Math.floor(tries / 2)];
}
