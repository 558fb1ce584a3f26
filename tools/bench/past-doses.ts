/*
 * Times the tap on the tab of past tasks after one plan in the server's answer has been filled
 * with a thousand finished doses. The answer is altered before the tasks page is opened, and each
 * run first returns to today's tab.
 */
import type { Browser, Page } from '@playwright/test';
import type { PlanDto } from '#api/plan';
import { daysFromNow } from '../../demo/world/clock.ts';
import { PlanId } from '../../demo/world/identifiers.ts';
import type { Measurement } from './bench.ts';
import { medianOf, openPhone, timeTap } from './phone.ts';

const DOSES = 1000;

/** How soon the tab "Past" of the tasks page shows its cards when it holds years of doses. */
export async function measurePastDoses(browser: Browser, url: string): Promise<Measurement> {
  const page = await openPhone(browser, url);
  await addPastDoses(page);
  await page.goto('#/dashboard/assignments');
  const value = await medianOf(async () => {
    await page.getByRole('button', { name: /^Today/ }).click();
    // Waits for a count of four digits, which shows that the added doses have arrived.
    const past = page.getByRole('button', { name: /^Past ?\d{4}$/ });
    return timeTap(past, 'main:has(kui-tab-button:last-child [aria-pressed=true]) kui-card');
  });
  await page.close();
  return { what: 'past tasks with 1,000 doses after the tap', value, unit: 'ms', limit: 200 };
}

async function addPastDoses(page: Page): Promise<void> {
  await page.route(/\/api\/plan\?/, async (route) => {
    const plans: PlanDto[] = await (await route.fetch()).json();
    // This is the plan's own array, so the doses pushed below are part of the answer sent back.
    const doses = plans.find(({ id }) => id === PlanId.painkiller)?.assignments ?? [];
    for (let day = 1; day <= DOSES; day++) {
      // Day 1 is yesterday and day 1,000 lies almost three years back.
      const dateUtc = daysFromNow(-day);
      doses.push({ ...doses[0], id: `dose-${day}`, dateUtc, performedDateUtc: dateUtc });
    }
    await route.fulfill({ json: plans });
  });
}
