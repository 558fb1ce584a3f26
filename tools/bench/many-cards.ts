import { execFileSync } from 'node:child_process';
import type { Browser } from '@playwright/test';
import { startDemoServer } from '../../demo/server.ts';
import type { Measurement } from './bench.ts';
import { medianOf, openVisitorsPhone } from './phone.ts';
import { scriptingTime } from './scripting-time.ts';

const GALLERY = '.angular/gallery';
const CARDS = 200;
const TRIES = 9;

/** How long a long timeline keeps the page's scripts busy when it appears. */
export async function measureManyCards(browser: Browser): Promise<Measurement> {
  execFileSync('ng', ['build', 'gallery', '--optimization'], { stdio: 'ignore' });
  const server = await startDemoServer({ port: 0, application: GALLERY });
  const value = await medianOf(() => showCards(browser, server.url), TRIES);
  await server.close();
  return { what: `scripting for ${CARDS} cards`, value, unit: 'ms', limit: 100 };
}

/** Each run takes a new page, since the first time is the one that owners wait for. */
async function showCards(browser: Browser, url: string): Promise<number> {
  const page = await openVisitorsPhone(browser, url);
  await page.goto('?bare&page=many-cards');
  await page.getByRole('button', { name: 'Show' }).waitFor();
  const time = await scriptingTime(
    page,
    () => document.querySelector<HTMLElement>('#example button')?.click(),
    { selector: 'kui-card', count: CARDS },
  );
  await page.close();
  return time;
}
