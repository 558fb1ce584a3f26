/*
 * Opens the login page as a visitor and reads what the browser itself has recorded about painting
 * and long tasks. The entries are read once the network is quiet and before the page is closed, as
 * they vanish with it.
 */
import type { Browser } from '@playwright/test';
import type { Measurement } from './bench.ts';
import { performanceEntries } from './performance-entries.ts';
import { openVisitorsPhone } from './phone.ts';

/** What a task takes beyond this, in milliseconds, counts as blocking. */
const SHORT_TASK = 50;

/** What a phone-like processor needs for the login page. */
export async function measureFirstScreen(browser: Browser, url: string): Promise<Measurement[]> {
  const page = await openVisitorsPhone(browser, url);
  await page.goto('./');
  await page.getByRole('textbox').first().waitFor();
  await page.waitForLoadState('networkidle');
  const paints = await performanceEntries(page, 'paint');
  // The browser adds an entry whenever a larger element is painted, so the last one is final.
  const largestPaints = await performanceEntries(page, 'largest-contentful-paint');
  const longTasks = await performanceEntries(page, 'longtask');
  await page.close();

  const first = paints.find(({ name }) => name === 'first-contentful-paint');
  // Tasks of 120 and 60 ms block for 70 + 10 = 80 ms.
  const blocked = longTasks.reduce((sum, { duration }) => sum + duration - SHORT_TASK, 0);
  return [
    { what: 'first contentful paint', value: first?.startTime ?? NaN, unit: 'ms' },
    { what: 'largest contentful paint', value: largestPaints.at(-1)?.startTime ?? NaN, unit: 'ms' },
    { what: 'blocking time', value: blocked, unit: 'ms' },
  ];
}
