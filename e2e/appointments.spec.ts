/*
 * Books, moves and cancels appointments as a logged-in owner, through the dialog that leads from
 * pet and practice to a time and its confirmation. The tests compare the outcome in the dialog
 * with the cards on the page behind it. They rely on slots and appointments of the demo data, and
 * pick times on a 12-hour clock that the page then shows on a 24-hour one, so 03:15 PM comes back
 * as 15:15.
 */
import type { Locator, Page } from '@playwright/test';
import { chooseConsultation, confirm, pickTime } from './support/booking';
import { openPet } from './support/pets';
import { button, dialog, next } from './support/screen';
import { expect, expectAccessible, logIn, test } from './support/test';

const cards = (page: Page) =>
  page.getByRole('main').getByRole('button', { name: /^Appointment on/ });

test('an owner books for two dogs, then moves and cancels one appointment', async ({ page }) => {
  await logIn(page);
  await page.goto('#/dashboard/appointment');
  await page.getByRole('button', { name: /^Upcoming/ }).click();
  // Until the tab has switched, the cards in view are today's.
  await expect(page.getByRole('button', { name: /^Upcoming/, pressed: true })).toBeVisible();
  await expect(cards(page).first()).toBeVisible();
  // Taken after the tab has switched and before the filter is set, so it counts the upcoming cards
  // of all pets.
  const before = await cards(page).count();
  await expectAccessible(page);
  // The booking is for others as well, and must show all the same.
  await page.getByRole('button', { name: 'Filter' }).click();
  await button(page, 'Rex').click();
  await button(page, 'OK').click();
  // Only Rex's earlier appointment passes the filter.
  await expect(cards(page)).toHaveCount(1);

  await page.getByRole('main').getByRole('button', { name: 'Add' }).click();
  await button(page, 'Bello').click();
  await button(page, 'Rex').click();
  await next(page);
  await button(page, 'Park Veterinary Practice').click();
  await next(page);
  await chooseConsultation(page);
  await expectAccessible(page);
  await next(page);
  await pickTime(page, '03:15 PM');
  await expectAccessible(page);
  await confirm(page);
  await expect(dialog(page)).toContainText(/is expecting Bello, Rex on .* at 15:15/);
  await expectAccessible(page);
  await button(page, 'Close').last().click();
  // One card more for each of the two dogs, measured against the unfiltered count: the filter no
  // longer hides anything.
  await expect(cards(page)).toHaveCount(before + 2);

  // The dogs get consecutive slots, Bello at 15:15 and Rex at 15:30, so this card is Rex's alone.
  await cards(page).filter({ hasText: '15:30' }).click();
  await expect(dialog(page)).toContainText('Rex');
  await expectAccessible(page);
  await button(page, 'Reschedule').click();
  await next(page);
  await pickTime(page, '09:45 AM');
  await confirm(page);
  await expect(dialog(page)).toContainText('Your appointment is booked');
  await button(page, 'Close').last().click();
  // Closing the booking uncovers the appointment's own dialog, which now names the old time next
  // to the new one.
  await expect(dialog(page)).toContainText(/Previously: .* 15:30/);
  await expect(cards(page).filter({ hasText: '15:30' })).toHaveCount(0);

  // Waiting begins before the click, so that a quick download is not missed.
  const download = page.waitForEvent('download');
  await button(page, 'Add to calendar').click();
  expect((await download).suggestedFilename()).toBe('Rex_Consultation.ics');

  await button(page, 'Cancel appointment').click();
  await button(page, 'Yes').click();
  await expect(dialog(page)).toContainText('This appointment has been cancelled.');
});

test('a practice link opens the booking, where a taken time can be replaced', async ({
  page,
  isMobile,
}) => {
  await logIn(page);
  // The link already names the practice and its branch, so the booking starts with the pet and
  // skips the choice of a practice.
  await page.goto('#/dashboard/appointment/make/eVet/city-clinic/greenwich');
  await button(page, 'Mimi').click();
  await next(page);
  await chooseConsultation(page);
  await page.getByRole('textbox', { name: 'Who would you like to see?' }).click();
  await button(page, 'Dr Ruth Adler').click();
  await next(page);
  // In the demo a caller always takes the first employee's ten o'clock slot.
  await pickTime(page, '10:00 AM');
  await confirm(page);
  await expect(dialog(page)).toContainText('has just been taken');
  if (isMobile) {
    // The step opens at its top, however quick the answer is.
    const title = dialog(page).getByText('Your appointment', { exact: true });
    await expect.poll(async () => (await title.boundingBox())?.y).toBeLessThan(130);
  }

  // Going back keeps what was chosen before: only the time is replaced, and the booking can be
  // confirmed again.
  await button(page, 'Back').click();
  await button(page, '10:15 AM').first().click();
  await confirm(page);
  await expect(dialog(page)).toContainText(/Greenwich is expecting Mimi on .* at 10:15/);
});

test('an appointment can be picked in a low window', async ({ page, isMobile }) => {
  await logIn(page);
  // A phone on its side, or a laptop that shows everything twice as large.
  await page.setViewportSize(isMobile ? { width: 844, height: 340 } : { width: 683, height: 325 });
  // Set after the window was made low, so the booking is laid out for the small height from the
  // start.
  await page.goto('#/dashboard/appointment/make/eVet/park-vets');
  await button(page, 'Mimi').click();
  await next(page);
  await chooseConsultation(page);
  await next(page);
  await pickTime(page, '03:15 PM');
  await confirm(page);
  const outcome = dialog(page).getByText(/is expecting Mimi on .* at 15:15/);
  await expect(outcome).toBeVisible();
  // The step's button stays in view, and covers what lies lower.
  const topOf = async (shown: Locator) => (await shown.boundingBox())?.y ?? NaN;
  // NaN from a missing element makes the comparison below fail, so the poll simply tries again.
  const close = button(page, 'Close').last();
  // The outcome has to start more than 24 pixels above the button. With tops at 200 and 230 it is
  // readable; with 200 and 220 the button would cover part of it.
  await expect.poll(async () => (await topOf(close)) - (await topOf(outcome))).toBeGreaterThan(24);
});

test('a pet’s page shows today’s appointments', async ({ page }) => {
  await logIn(page);
  await openPet(page, 'Downland flock');
  // The number in the label is the count of today's appointments, and the one card must be the
  // flock's at 17:30.
  await page.getByRole('button', { name: /^Appointments\s*1$/ }).click();
  await expect(cards(page)).toContainText('17:30');
  await expectAccessible(page);
});
