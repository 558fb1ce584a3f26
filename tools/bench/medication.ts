/*
 * Times the reminder form for a very long schedule, and then the details of a medication whose
 * plan has many doses. The second part needs the plan that is saved after the first, so the two
 * cannot change places.
 */
import type { Browser } from '@playwright/test';
import type { Measurement } from './bench.ts';
import { medianOf, openPhone, timeTap } from './phone.ts';

/** The other pack of the same medication has a longer name. */
const WITH_PLAN = /^Metamizole 500 mg(?!,)/;

/** The longest schedule that is allowed, and the details of a medication with a long plan. */
export async function measureMedication(browser: Browser, url: string): Promise<Measurement[]> {
  const page = await openPhone(browser, url);
  const button = (name: string | RegExp) =>
    page.getByRole('dialog').getByRole('button', { name }).last();
  await page.locator('kui-tile', { hasText: 'Bello' }).first().click();
  await page.locator('kui-button-card').getByRole('button', { name: 'More' }).click();
  await page.getByText('Medication', { exact: true }).last().click();
  await button(WITH_PLAN).click();
  await button('Edit reminder').click();

  // Measures from the input until the total appears. The number must differ from the one before,
  // or the text would already be there.
  const plan = async (doses: number) => {
    const start = performance.now();
    await page.getByLabel('In the package on the first day').fill(`${doses}`);
    await page.getByText(`Doses in total: ${doses}.`).waitFor();
    return performance.now() - start;
  };
  const schedule = await medianOf(async () => {
    // Goes back to 1,000 untimed, so that each run has to compute the 5,000 again.
    await plan(1000);
    return plan(5000);
  });

  // Stores the plan of 1,000 doses that the details show next.
  await plan(1000);
  await button('Save').click();
  await page.locator('kal-medication-plan').waitFor({ state: 'detached' });
  const details = await medianOf(async () => {
    // Closes details that are still open, which would otherwise satisfy the timed selector before
    // the tap.
    await page.keyboard.press('Escape');
    await page.locator('kal-medication-details').waitFor({ state: 'detached' });
    return timeTap(button(WITH_PLAN), 'kal-medication-details kal-medication-assignment');
  });
  await page.close();
  return [
    { what: 'schedule of 5,000 doses', value: schedule, unit: 'ms', limit: 500 },
    { what: 'details of a plan with 1,000 doses', value: details, unit: 'ms', limit: 500 },
  ];
}
