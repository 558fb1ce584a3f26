import type { Browser, Page } from '@playwright/test';
import type { Measurement } from './bench.ts';

const SLOWER_PROCESSOR = 4;
const SLOW_ANSWER = 1000;
const TRIES = 5;

const SKELETON = 'kal-page-skeleton';
const PET_PAGE = 'kal-patient-dashboard';

/** How soon a tap on an animal is answered, on a phone-like processor: first at all, then with the page. */
export async function measurePetPage(browser: Browser, url: string): Promise<Measurement[]> {
  const page = await browser.newPage({ viewport: { width: 375, height: 740 } });
  await logIn(page, url);
  const session = await page.context().newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', { rate: SLOWER_PROCESSOR });

  const answers: number[] = [];
  const pages: number[] = [];
  for (let turn = 0; turn < TRIES; turn++) {
    answers.push(await measureTap(page, url, { delay: SLOW_ANSWER, until: SKELETON }));
    pages.push(await measureTap(page, url, { delay: 0, until: PET_PAGE }));
  }
  await page.close();
  return [
    { what: 'answer to a tap on a pet', value: median(answers), unit: 'ms', limit: 200 },
    { what: 'page of the pet after the tap', value: median(pages), unit: 'ms' },
  ];
}

async function logIn(page: Page, url: string): Promise<void> {
  await page.goto(url);
  await page.getByRole('textbox').first().fill('anna@example.org');
  await page.getByRole('textbox').last().fill('Pfote-2026');
  await page.keyboard.press('Enter');
  await page.waitForURL(/dashboard/);
}

/** From the end of the tap until what was waited for has been painted. */
async function measureTap(
  page: Page,
  url: string,
  { delay, until }: { delay: number; until: string },
): Promise<number> {
  await page.goto(`${url}#/dashboard/animals`);
  const tile = page.locator('kui-tile').first();
  await tile.waitFor();
  await page.waitForLoadState('networkidle');
  await page.request.post(`${url}/demo/control`, { data: { delay } });
  const painted = page.evaluate(
    (selector) =>
      new Promise<number>((resolve) => {
        const look = (tapped: number) =>
          requestAnimationFrame(() => {
            if (!document.querySelector(selector)) look(tapped);
            // This frame is painted before the next task.
            else setTimeout(() => resolve(performance.now() - tapped));
          });
        const options = { capture: true, once: true };
        document.addEventListener('pointerup', ({ timeStamp }) => look(timeStamp), options);
      }),
    until,
  );
  await tile.click();
  const duration = await painted;
  await page.request.post(`${url}/demo/control`, { data: {} });
  await page.locator(PET_PAGE).waitFor();
  return duration;
}

const median = (values: number[]) => values.sort((a, b) => a - b)[Math.floor(values.length / 2)];
