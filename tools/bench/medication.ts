import type { Browser } from '@playwright/test';
import { TimeUnit } from '#core/models/type-identifiers/time-unit';
import { planDoses } from '#features/plans/medication/plan-dialog/schedule/planned-doses';
import { MAX_DOSES } from '#features/plans/medication/plan-dialog/schedule/schedule';
import type { Measurement } from './bench.ts';
import { medianOf, openPhone, timeTap } from './phone.ts';

/** The other pack of the same medication has a longer name. */
const WITH_PLAN = /^Metamizole 500 mg(?!,)/;

/** The longest schedule that is allowed, and the details of a medication with a long plan. */
export async function measureMedication(browser: Browser, url: string): Promise<Measurement[]> {
  return [
    { what: 'schedule of 5,000 doses', value: await medianOf(timeSchedule), unit: 'ms', limit: 50 },
    {
      what: 'details of a plan with 1,000 doses',
      value: await timeDetails(browser, url),
      unit: 'ms',
      limit: 500,
    },
  ];
}

async function timeSchedule(): Promise<number> {
  const start = performance.now();
  const now = new Date();
  const { sent, past } = planDoses(
    {
      firstDay: now,
      times: [8 * 60],
      interval: { length: 1, unit: TimeUnit.Day },
      lastDay: null,
      content: MAX_DOSES,
      amount: 1,
    },
    { now, given: [], notDone: [], overdue: [], open: [], hadPlan: () => false },
  );
  if (sent.length + past !== MAX_DOSES) throw new Error(`${sent.length} doses`);
  return performance.now() - start;
}

async function timeDetails(browser: Browser, url: string): Promise<number> {
  const page = await openPhone(browser, url);
  const button = (name: string | RegExp) =>
    page.getByRole('dialog').getByRole('button', { name }).last();
  await page.locator('kui-tile', { hasText: 'Bello' }).first().click();
  await page.locator('kui-button-card').getByRole('button', { name: 'More' }).click();
  await page.getByText('Medication', { exact: true }).last().click();
  await button(WITH_PLAN).click();
  await button('Edit reminder').click();
  await page.getByLabel('In the package on the first day').fill('1000');
  await page.getByText('Doses in total: 1000.').waitFor();
  await button('Save').click();
  await page.locator('kal-medication-plan').waitFor({ state: 'detached' });

  const time = await medianOf(async () => {
    await page.keyboard.press('Escape');
    await page.locator('kal-medication-details').waitFor({ state: 'detached' });
    return timeTap(button(WITH_PLAN), 'kal-medication-details kal-medication-assignment');
  });
  await page.close();
  return time;
}
