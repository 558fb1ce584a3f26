import type { Browser, Locator, Page } from '@playwright/test';
import { randomUUID } from 'node:crypto';
import { DEMO_PASSWORD } from '../../demo/data/owners.ts';

const SLOWER_PROCESSOR = 4;
const TRIES = 5;

/** A phone-like page with demo data of its own, and nobody logged in. Addresses are relative. */
export async function openVisitorsPhone(browser: Browser, url: string): Promise<Page> {
  const baseURL = `${url}/worlds/${randomUUID()}/`;
  const page = await browser.newPage({ baseURL, viewport: { width: 375, height: 740 } });
  const session = await page.context().newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', { rate: SLOWER_PROCESSOR });
  return page;
}

/** The same with the English owner logged in. */
export async function openPhone(browser: Browser, url: string): Promise<Page> {
  const page = await openVisitorsPhone(browser, url);
  await page.goto('#/dashboard/animals');
  await page.getByRole('textbox').first().fill('anna@example.org');
  await page.getByRole('textbox').last().fill(DEMO_PASSWORD);
  await page.keyboard.press('Enter');
  await page.waitForURL(/#\/dashboard\/animals/);
  return page;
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

export async function medianOf(measure: () => Promise<number>): Promise<number> {
  const values: number[] = [];
  while (values.length < TRIES) values.push(await measure());
  return values.sort((a, b) => a - b)[Math.floor(TRIES / 2)];
}
