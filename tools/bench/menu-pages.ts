import type { Browser } from '@playwright/test';
import type { Measurement } from './bench.ts';
import { DESKTOP, medianOf, openPhone, SLOW_ANSWER, timeTap } from './phone.ts';

const EMERGENCY_BUTTON = 'kal-emergency-overview kui-button';
const ACCOUNT_PANEL = 'kal-account-page kui-accordion-item';

/** How soon the pages that wait for no request answer their menu entry, while their data is slow to come. */
export async function measureMenuPages(browser: Browser, url: string): Promise<Measurement[]> {
  const page = await openPhone(browser, url);
  // The wide layout has the emergency in the side menu, and the account behind the owner's picture.
  await page.setViewportSize(DESKTOP);
  const entry = (name: string) => page.getByText(name, { exact: true }).filter({ visible: true });

  const emergency = await medianOf(async () => {
    // The first tap after the start counts: a later one finds everything compiled and cached.
    await page.goto('#/dashboard/animals');
    await page.reload();
    return timeTap(entry('Emergency'), EMERGENCY_BUTTON, SLOW_ANSWER);
  });

  const tapAccount = async (until: string) => {
    await page.goto('#/dashboard/animals');
    await page.getByRole('button', { name: 'Anna', exact: true }).click();
    const duration = await timeTap(entry('Account'), until, SLOW_ANSWER);
    await page.locator(ACCOUNT_PANEL).first().waitFor();
    return duration;
  };
  const answer = await medianOf(() => tapAccount('kal-account-page, kal-page-skeleton'));
  const panels = await medianOf(() => tapAccount(ACCOUNT_PANEL));
  await page.close();
  return [
    { what: 'emergency page after the first tap', value: emergency, unit: 'ms', limit: 200 },
    { what: 'answer to a tap on the account', value: answer, unit: 'ms', limit: 200 },
    { what: 'panels of the account after the tap', value: panels, unit: 'ms' },
  ];
}
