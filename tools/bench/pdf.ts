import type { Browser } from '@playwright/test';
import type { Measurement } from './bench.ts';
import { medianOf, openPhone, timeTap } from './phone.ts';

/** How soon the first page of a PDF of 20 pages shows, while the PDF library has yet to be loaded. */
export async function measurePdf(browser: Browser, url: string): Promise<Measurement> {
  const value = await medianOf(async () => {
    const page = await openPhone(browser, url);
    await page.getByRole('main').getByRole('button', { name: 'Bello', exact: true }).click();
    await page.getByRole('button', { name: 'Health record', exact: true }).click();
    await page.getByRole('dialog').getByText('Heart check before the holiday').click();
    const thumbnail = page.getByRole('dialog').locator('kui-thumbnail').first();
    const duration = await timeTap(thumbnail, 'kal-pdf-page:first-child canvas');
    await page.close();
    return duration;
  });
  return { what: 'first page of a long PDF', value, unit: 'ms', limit: 2000 };
}
