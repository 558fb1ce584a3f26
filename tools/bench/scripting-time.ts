import type { Page } from '@playwright/test';
import { slowDownProcessor } from './phone.ts';

/**
 * Milliseconds that the page's scripts run, at the processor's full speed, from `start` until `count`
 * elements match the selector. `start` runs in the page, so that the test tool's scripts do not count.
 */
export async function scriptingTime(
  page: Page,
  start: () => void,
  until: { selector: string; count: number },
): Promise<number> {
  await page.waitForLoadState('networkidle');
  await slowDownProcessor(page, 1);
  const session = await page.context().newCDPSession(page);
  // The time that the processor spent on it, so that other work on the machine does not count.
  await session.send('Performance.enable', { timeDomain: 'threadTicks' });
  const scriptSeconds = async () => {
    const { metrics } = await session.send('Performance.getMetrics');
    return metrics.find(({ name }) => name === 'ScriptDuration')?.value ?? Number.NaN;
  };
  const before = await scriptSeconds();
  await page.evaluate(start);
  await page.evaluate(async ({ selector, count }) => {
    while (document.querySelectorAll(selector).length < count) {
      await new Promise((resolve) => requestAnimationFrame(resolve));
    }
  }, until);
  return ((await scriptSeconds()) - before) * 1000;
}
