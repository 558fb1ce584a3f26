/*
 * Checks that an open page catches up with changes made elsewhere. A second device is played
 * either by requests straight to the backend or by another browser page, so the first page does
 * not hear of the change by itself. It learns of it through a simulated return to the tab, or when
 * the backend refuses an action that rests on old data.
 */
import type { Page } from '@playwright/test';
import type { PlanDto } from '#api/plan';
import { confirm, pickTime } from './support/booking';
import { requestAs } from './support/demo-backend';
import { button, dialog, next } from './support/screen';
import { expect, logIn, test, waitForIdleTime } from './support/test';

const OWNER = 'anna@example.org';
/**
 * Limits the request for plans to a single plan type.
 */
const MEDICATION_PLAN = 'fe483e9d-4bec-410c-9d6d-5e6e24a18751';

/** As on a phone that lay in a pocket for a while. */
const comeBack = (page: Page) =>
  page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));

/**
 * Records the doses one after the other, all with the same time, and leaves out those already
 * handled.
 */
async function recordAllDosesOnAnotherDevice(page: Page): Promise<void> {
  const path = `api/plan?planTypeIds=${MEDICATION_PLAN}`;
  const plans = (await requestAs(page, OWNER, 'GET', path)) as PlanDto[];
  const time = `performedDateUtc=${new Date().toISOString()}`;
  for (const { id, handled } of plans.flatMap(({ assignments }) => assignments)) {
    if (!handled) await requestAs(page, OWNER, 'PATCH', `api/assignment/${id}/perform?${time}`);
  }
}

test('home and an open dose show what a partner has given, once the owner comes back', async ({
  page,
}) => {
  await logIn(page, OWNER);
  // Evaluated anew at each use: it finds the open doses at first, and has to find none at the end.
  const due = page.locator('kal-timeline-entry').filter({ hasText: 'Confirm dose' });
  await due.first().getByRole('button').first().click();
  await expect(dialog(page)).toContainText(/Due today|Not confirmed yet/);
  // Lets the first loading finish, so that the dose shown as given can only come from the return.
  await waitForIdleTime(page);

  await recordAllDosesOnAnotherDevice(page);
  await comeBack(page);
  await expect(dialog(page)).toContainText('Given');
  await expect(dialog(page)).not.toContainText(/Due today|Not confirmed yet/);
  await page.keyboard.press('Escape');
  await expect(due).toHaveCount(0);
});

test('a return keeps the place in a long timeline, and loads what is in view again', async ({
  page,
}) => {
  await logIn(page, OWNER);
  const card = page.locator('kal-timeline-entry').nth(25);
  // The twenty-sixth entry is not there at first, as the timeline loads more while scrolling. Each
  // attempt scrolls to the present end and gives the card 200 ms to appear, for up to 40 seconds
  // in all.
  await expect(async () => {
    await page.evaluate(() => scrollTo(0, document.documentElement.scrollHeight));
    await expect(card).toBeAttached({ timeout: 200 });
  }).toPass({ intervals: [0], timeout: 40_000 });
  await waitForIdleTime(page);
  await card.evaluate((element) => element.scrollIntoView({ block: 'center' }));
  await waitForIdleTime(page);
  const place = await card.boundingBox();

  // Registered before the return, because the answer might otherwise arrive before anyone waits
  // for it.
  const loadedAgain = page.waitForResponse(/api\/activitystream\?/);
  await comeBack(page);
  await loadedAgain;
  await waitForIdleTime(page);
  // Compares position and size, so entries that move by a single pixel fail the test.
  expect(await card.boundingBox()).toEqual(place);
});

test('a refused cancellation shows where another device has moved the appointment', async ({
  page,
}) => {
  // Takes the page as a parameter, so that both devices open the same appointment.
  const openTomorrows = async (device: Page) => {
    await device.goto('#/dashboard/appointment');
    await device.getByRole('button', { name: /^Upcoming/ }).click();
    await device
      .getByRole('main')
      .getByRole('button', { name: /^Appointment on .* 09:15/ })
      .first()
      .click();
  };
  await logIn(page, OWNER);
  await openTomorrows(page);
  await expect(button(page, 'Cancel appointment')).toBeVisible();

  // A page of the same browser context shares its storage, so the second device needs no login.
  const otherDevice = await page.context().newPage();
  await openTomorrows(otherDevice);
  await button(otherDevice, 'Reschedule').click();
  await next(otherDevice);
  await pickTime(otherDevice, '10:45 AM');
  await confirm(otherDevice);
  await expect(dialog(otherDevice)).toContainText('Your appointment is booked');
  await otherDevice.close();

  // This page still shows 09:15 although the appointment is now at 10:45, and the backend refuses
  // to cancel on that basis.
  await button(page, 'Cancel appointment').click();
  await button(page, 'Yes').click();
  await expect(dialog(page)).toContainText('may have been changed in the meantime');
  await button(page, 'No').click();
  await expect(dialog(page)).toContainText(/Previously: .* 09:15/);
});
