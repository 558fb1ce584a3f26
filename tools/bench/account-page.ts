import type { Browser } from '@playwright/test';
import type { Measurement } from './bench.ts';
import { medianOf, openPhone, timeTap } from './phone.ts';

const SLOW_ANSWER = 1000;
const PANEL = 'kal-account-page kui-accordion-item';

/** How soon a tap on the account is answered: first at all, then with the panels. Their data is slow. */
export async function measureAccountPage(browser: Browser, url: string): Promise<Measurement[]> {
  const page = await openPhone(browser, url);
  // The wide layout has the entry in the menu behind the owner's picture.
  await page.setViewportSize({ width: 1280, height: 900 });
  const tapAccount = async (until: string) => {
    await page.goto('#/dashboard/animals');
    await page.getByRole('button', { name: 'Anna', exact: true }).click();
    const entry = page.getByText('Account', { exact: true }).filter({ visible: true });
    const duration = await timeTap(entry, until, SLOW_ANSWER);
    await page.locator(PANEL).first().waitFor();
    return duration;
  };
  const answer = await medianOf(() => tapAccount('kal-account-page, kal-page-skeleton'));
  const whole = await medianOf(() => tapAccount(PANEL));
  await page.close();
  return [
    { what: 'answer to a tap on the account', value: answer, unit: 'ms', limit: 200 },
    { what: 'panels of the account after the tap', value: whole, unit: 'ms' },
  ];
}
