import type { Browser } from '@playwright/test';
import type { Measurement } from './bench.ts';

const SLOWER_PROCESSOR = 4;

interface PageTimes {
  firstPaint: number;
  largestPaint: number;
  blocked: number;
  shifted: number;
}

/** What a phone-like processor needs for the login page. */
export async function measureFirstScreen(browser: Browser, url: string): Promise<Measurement[]> {
  const page = await browser.newPage({ viewport: { width: 375, height: 740 } });
  const session = await page.context().newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', { rate: SLOWER_PROCESSOR });

  await page.addInitScript(() => {
    const times = { firstPaint: 0, largestPaint: 0, blocked: 0, shifted: 0 };
    Object.assign(globalThis, { times });
    const observe = (type: string, note: (entry: PerformanceEntry) => void) =>
      new PerformanceObserver((list) => list.getEntries().forEach(note)).observe({
        type,
        buffered: true,
      });
    observe('paint', (entry) => {
      if (entry.name === 'first-contentful-paint') times.firstPaint = entry.startTime;
    });
    observe('largest-contentful-paint', (entry) => (times.largestPaint = entry.startTime));
    observe('longtask', (entry) => (times.blocked += Math.max(0, entry.duration - 50)));
    observe(
      'layout-shift',
      (entry) => (times.shifted += (entry as unknown as { value: number }).value),
    );
  });
  await page.goto(url);
  await page.getByRole('textbox').first().waitFor();
  await page.waitForLoadState('networkidle');
  const times = await page.evaluate(() => (globalThis as unknown as { times: PageTimes }).times);
  await page.close();

  return [
    { what: 'first contentful paint', value: times.firstPaint, unit: 'ms' },
    { what: 'largest contentful paint', value: times.largestPaint, unit: 'ms' },
    { what: 'blocking time', value: times.blocked, unit: 'ms' },
    { what: 'layout shift', value: times.shifted, unit: '', limit: 0.1 },
  ];
}
