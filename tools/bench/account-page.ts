import type { Browser } from '@playwright/test';
import type { Measurement } from './bench.ts';
import { medianOf, openPhone, timeTap } from './phone.ts';

const SLOW_ANSWER = 1000;

/** How soon the account page shows its panels, while their data is slow to come. */
export async function measureAccountPage(browser: Browser, url: string): Promise<Measurement> {
  const page = await openPhone(browser, url);
  await page.setViewportSize({ width: 1280, height: 900 });
  const value = await medianOf(async () => {
    await page.goto('#/dashboard/animals');
    await page.getByRole('button', { name: 'Anna', exact: true }).click();
    const entry = page.getByText('Account', { exact: true }).filter({ visible: true });
    return timeTap(entry, 'kal-account-page kui-accordion-item', SLOW_ANSWER);
  });
  await page.close();
  return { what: 'account page after the tap', value, unit: 'ms', limit: 200 };
}
