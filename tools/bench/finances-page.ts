/*
 * Measures the scripting time of the finances page with a long list of invoices. Each run opens a
 * page of its own, so that the list is shown for the first time every time, and the median of the
 * runs is reported.
 */
import type { Browser, Route } from '@playwright/test';
import type { FinanceInformationDto } from '#api/finances';
import type { Measurement } from './bench.ts';
import { medianOf, openPhone } from './phone.ts';
import { scriptingTime } from './scripting-time.ts';

const DOCUMENTS = 200;

/** How long the finances page keeps the scripts busy when it first shows a long list. */
export async function measureFinancesPage(browser: Browser, url: string): Promise<Measurement> {
  const value = await medianOf(async () => {
    const page = await openPhone(browser, url);
    await page.route('**/api/finance', repeatInvoices);
    // The callback runs in the page, where changing the hash starts the navigation.
    const time = await scriptingTime(page, () => (location.hash = '#/dashboard/finances'), {
      selector: 'kal-finances-item',
      count: DOCUMENTS,
    });
    await page.close();
    return time;
  });
  return { what: `scripting for ${DOCUMENTS} finance documents`, value, unit: 'ms', limit: 200 };
}

async function repeatInvoices(route: Route): Promise<void> {
  const demo: FinanceInformationDto = await (await route.fetch()).json();
  const invoices = Array.from({ length: DOCUMENTS }, (_, index) => {
    // Cycles through the demo invoices: with three of them, index 7 copies number 1. The copies
    // get new ids to stay distinct.
    const { mostRecent, all } = demo.invoices[index % demo.invoices.length];
    return { mostRecent: { ...mostRecent, id: `invoice-${index}` }, all };
  });
  // Without statements, the list holds exactly the expected number of documents.
  await route.fulfill({ json: { invoices, statements: [] } });
}
