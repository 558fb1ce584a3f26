import type { Browser, Page } from '@playwright/test';
import type { ActivityStreamDataModel } from '#api/activity-stream-records';
import type { Measurement } from './bench.ts';
import { medianOf, openPhone } from './phone.ts';

const SHOWN_BEFORE = 200;
const MINUTE = 60 * 1000;
const ENTRY = 'kal-timeline-entry-components';

/** How long the next page blocks a timeline that is long already, on a phone-like processor. */
export async function measureTimeline(browser: Browser, url: string): Promise<Measurement> {
  const page = await openPhone(browser, url);
  await repeatStreamEndlessly(page);
  await page.goto('#/dashboard');
  await page.locator(ENTRY).first().waitFor({ state: 'attached' });
  while ((await page.locator(ENTRY).count()) < SHOWN_BEFORE) await addPage(page);

  const value = await medianOf(() => addPage(page));
  await page.close();
  const what = `next timeline page after ${SHOWN_BEFORE} entries`;
  return { what, value, unit: 'ms', limit: 200 };
}

/** The demo's stream is too short, so its full pages come again and again, as ever older items. */
async function repeatStreamEndlessly(page: Page): Promise<void> {
  let cursor: number | undefined;
  let count = 0;
  await page.route(/\/api\/activitystream(\?|$)/, async (route) => {
    const [address] = route.request().url().split('?');
    const response = await route.fetch({
      url: cursor ? `${address}?lastChronologicalId=${cursor}` : address,
    });
    const json: ActivityStreamDataModel = await response.json();
    const oldest = json.activityStreamItems.at(-1)?.chronologicalId ?? 0;
    cursor = oldest > json.itemsOnPage ? oldest : undefined;
    for (const item of json.activityStreamItems) {
      item.id = `repeated-${++count}`;
      item.createdUtc = new Date(Date.now() - count * MINUTE).toISOString();
    }
    await route.fulfill({ json });
  });
}

/** Scrolls to the end, and gives the longest time without a frame until the new entries are painted. */
function addPage(page: Page): Promise<number> {
  return page.evaluate(async (selector) => {
    const entries = document.getElementsByTagName(selector);
    const before = entries.length;
    let count = before;
    const nextFrame = () =>
      new Promise<number>((resolve) => requestAnimationFrame(() => resolve(performance.now())));
    let last = await nextFrame();
    let longest = 0;
    scrollTo(0, document.documentElement.scrollHeight);
    for (let quietFrames = 0; count === before || quietFrames < 5;) {
      const now = await nextFrame();
      longest = Math.max(longest, now - last);
      last = now;
      quietFrames = entries.length > count ? 0 : quietFrames + 1;
      count = entries.length;
    }
    return longest;
  }, ENTRY);
}
