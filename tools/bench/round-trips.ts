import type { Browser, Page } from '@playwright/test';
import type { Measurement } from './bench.ts';
import { coldStart, openVisitorsPhone, openPhone, slowDownProcessor } from './phone.ts';

const LATENCY = 400;
const TRIES = 3;
const LOGIN_FORM = 'kal-login-page input';
const TIMELINE_ENTRY = 'kal-timeline-entry-components kui-card';

/** How many requests wait one for the other, the document's included, when the application is opened. */
export async function measureRoundTrips(browser: Browser, url: string): Promise<Measurement[]> {
  const login = await countTrips(await openVisitorsPhone(browser, url), LOGIN_FORM);
  const home = await countTrips(await openPhone(browser, url), TIMELINE_ENTRY);
  // Only the profile says which texts the owner needs.
  const abroad = await countTrips(
    await openPhone(browser, url, { locale: 'de-DE' }),
    TIMELINE_ENTRY,
  );
  return [
    { what: 'to the login form', value: login, unit: 'trips', limit: 3 },
    { what: "to home's first timeline entry", value: home, unit: 'trips', limit: 7 },
    { what: 'the same on a device in another language', value: abroad, unit: 'trips', limit: 7 },
  ];
}

/** Doubling the latency adds it once more for each round trip, while all other work stays the same. */
async function countTrips(page: Page, until: string): Promise<number> {
  await slowDownProcessor(page, 1);
  const single: number[] = [];
  const double: number[] = [];
  while (single.length < TRIES) {
    single.push(await timeStart(page, until, LATENCY));
    double.push(await timeStart(page, until, 2 * LATENCY));
  }
  await page.close();
  // The fastest tries count, because other work on the machine only ever adds time.
  return Math.round((Math.min(...double) - Math.min(...single)) / LATENCY);
}

async function timeStart(page: Page, until: string, latency: number): Promise<number> {
  await coldStart(page, './', latency);
  const shownAt = await page.waitForFunction(
    (selector) => document.querySelector(selector) && performance.now(),
    until,
  );
  return Number(await shownAt.jsonValue());
}
