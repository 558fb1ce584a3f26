import { execFileSync } from 'node:child_process';
import type { Browser } from '@playwright/test';
import { startDemoServer } from '../../demo/server.ts';
import type { Measurement } from './bench.ts';
import { scriptingTime } from './scripting-time.ts';

const GALLERY = '.angular/gallery';
const CARDS = 200;
const RUNS = 9;

/** How long a long timeline keeps the page's scripts busy when it appears. */
export async function measureManyCards(browser: Browser): Promise<Measurement> {
  execFileSync('ng', ['build', 'gallery', '--optimization'], { stdio: 'ignore' });
  const server = await startDemoServer({ port: 0, application: GALLERY });
  const times: number[] = [];
  for (let run = 0; run < RUNS; run++) {
    times.push(await showCards(browser, `${server.url}/?bare&page=many-cards`));
  }
  await server.close();
  const median = times.sort((one, other) => one - other)[Math.floor(RUNS / 2)];
  return { what: `scripting for ${CARDS} cards`, value: median, unit: 'ms', limit: 100 };
}

/** Each run takes a new page, since the first time is the one that owners wait for. */
async function showCards(browser: Browser, url: string): Promise<number> {
  const page = await browser.newPage({ viewport: { width: 375, height: 740 } });
  await page.goto(url);
  await page.getByRole('button', { name: 'Show' }).waitFor();
  await page.waitForLoadState('networkidle');
  const time = await scriptingTime(page, () =>
    page.evaluate(async (cards) => {
      document.querySelector<HTMLElement>('#example button')?.click();
      while (document.querySelectorAll('kui-card').length < cards) {
        await new Promise((resolve) => requestAnimationFrame(resolve));
      }
    }, CARDS),
  );
  await page.close();
  return time;
}
