import type { Browser } from '@playwright/test';
import type { Measurement } from './bench.ts';
import { medianOf, openPhone, timeTap } from './phone.ts';

const SLOW_ANSWER = 1000;

/** How soon the emergency page shows its buttons, while the practices are slow to come. */
export async function measureEmergencyPage(browser: Browser, url: string): Promise<Measurement> {
  const page = await openPhone(browser, url);
  await page.setViewportSize({ width: 1280, height: 900 });
  const value = await medianOf(async () => {
    // The first tap after the start counts: a later one finds everything compiled and cached.
    await page.goto('#/dashboard/animals');
    await page.reload();
    const entry = page.getByRole('navigation').getByText('Emergency');
    return timeTap(entry, 'kal-emergency-overview kui-button', SLOW_ANSWER);
  });
  await page.close();
  return { what: 'emergency page after the first tap', value, unit: 'ms', limit: 200 };
}
