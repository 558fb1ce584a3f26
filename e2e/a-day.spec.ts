/*
 * Follows one new owner through the browser, from a practice's link over booking, check-in,
 * prescription and reminder to the payment. The steps share one page and one backend state and
 * build on each other, so they cannot be reordered or run alone: the check-in fills the waiting
 * room, the treatment empties it and yields the tablets and the invoice that the last steps need.
 * The picked time is carried from the first step to the second, and a counter watches for page
 * reloads along the way.
 */
import type { Page } from '@playwright/test';
import { followLink, treatWaitingAnimals } from './support/demo-backend';
import { addCard, fillDailyTablet } from './support/forms';
import { checkInDog, chooseTimeAsNewcomer, NEWCOMER, reserveAndRegister } from './support/newcomer';
import { openPet } from './support/pets';
import { dialog, field, next, pageButton, press } from './support/screen';
import { expect, test } from './support/test';

/**
 * May match several entries. Playwright refuses to act on or read the text of more than one
 * element, so a caller needs a text that fits one entry, or has to pick one.
 */
const entry = (page: Page, hasText: string | RegExp) =>
  page.locator('kal-timeline-entry').filter({ hasText });
const invoice = (page: Page) => page.locator('kal-finances-item');

/** A change of the hash alone does not reload the application. */
async function open(page: Page, route: string): Promise<void> {
  await page.goto(`#/dashboard/${route}`);
}

/**
 * Waits for a button of the home page, so that what follows is not checked against the page that
 * was open before.
 */
async function openHome(page: Page): Promise<void> {
  await open(page, 'user-dashboard');
  await expect(pageButton(page, /^Finances/)).toBeVisible();
}

test('a newcomer’s day, from the practice’s link to the paid invoice', async ({ page }) => {
  // Triples the time limit, since the whole journey is a single test.
  test.slow();
  let reloads = 0;

  const time = await test.step('she reserves a time and registers', async () => {
    await page.goto('#/signin/appointment-registration-start/park-vets');
    // No demo slot at a quarter to the hour is contested.
    const picked = await chooseTimeAsNewcomer(page, /^\d\d:45/);
    await expect(dialog(page).locator('kal-appointment-reservation-summary')).toContainText(picked);
    await reserveAndRegister(page);
    await expect(dialog(page)).toContainText('Almost there');
    await followLink(page, NEWCOMER);
    await expect(page.getByRole('heading', { name: 'Your appointment is booked' })).toBeVisible();
    // Attached only now, because opening the application and following the mailed link may load
    // the page. From here on, routes change by their hash alone, and the count has to stay at 0.
    page.on('load', () => reloads++);
    return picked;
  });

  await test.step('the appointment shows everywhere, at the time that she picked', async () => {
    await page.getByRole('button', { name: 'Let’s go' }).click();
    await expect(entry(page, 'New appointment')).toContainText(time);
    await openPet(page, 'Toffee');
    await expect(entry(page, 'New appointment')).toContainText(time);
    await open(page, 'appointment');
    await pageButton(page, /^Upcoming/).click();
    await expect(pageButton(page, /^Appointment on/)).toContainText(time);
    await open(page, 'veterinarians');
    await expect(pageButton(page, 'Park Veterinary Practice')).toBeVisible();
  });

  await test.step('she checks in', async () => {
    await page.goto('#/signin/self-check-in-start/park-vets');
    await checkInDog(page);
    await expect(entry(page, 'New self check-in')).toContainText('Toffee');
    await openPet(page, 'Toffee');
    await expect(entry(page, 'New self check-in')).toBeVisible();
  });

  await test.step('the vet prescribes tablets, and she sets a reminder', async () => {
    // Happens in the backend, behind the page's back; going home afterwards is what brings the new
    // entries into view.
    await treatWaitingAnimals(page);
    await openHome(page);
    // Nothing is due before the reminder exists. Saving it turns the 0 into the 1 that the next
    // step clicks.
    await expect(pageButton(page, /^Tasks\s*0$/)).toBeDisabled();
    await entry(page, 'Probiotic').getByRole('button', { name: 'Set reminder' }).click();
    await fillDailyTablet(page, 7);
    // The British format puts the day first, as in 31/12/2030. Starting today makes one of the
    // seven doses due today.
    await field(page, 'First day').fill(new Date().toLocaleDateString('en-GB'));
    await field(page, 'Time').fill('20:00');
    await press(page, 'Save');
    await expect(entry(page, 'Probiotic')).toContainText('Edit reminder');
  });

  await test.step('she confirms today’s dose', async () => {
    await pageButton(page, /^Tasks\s*1$/).click();
    await pageButton(page, 'Confirm dose').click();
    await press(page, 'Done');
    await expect(pageButton(page, 'Change dose status')).toBeVisible();
    await openPet(page, 'Toffee');
    await expect(entry(page, 'Probiotic')).toContainText('Edit reminder');
    // Still 1 after the confirmation: a dose that was given today stays in the list, where its
    // status can be changed.
    await pageButton(page, /^Tasks\s*1$/).click();
    await expect(pageButton(page, 'Change dose status')).toBeVisible();
    await open(page, 'assignments');
    // Seven daily doses less today's leave six.
    await expect(pageButton(page, /^Upcoming\s*6$/)).toBeVisible();
    await expect(pageButton(page, 'Change dose status')).toBeVisible();
  });

  await test.step('she pays the invoice with a new card', async () => {
    await openHome(page);
    await pageButton(page, /^Finances\s*1$/).click();
    // The examination at 23.62 and the tablets at 14.90.
    await expect(invoice(page)).toContainText('€38.52');
    await entry(page, 'New invoice').getByRole('button', { name: 'Pay now' }).click();
    await addCard(page, 'Nora Field');
    await next(page);
    await press(page, 'Pay now');
    await expect(dialog(page)).toContainText('Thank you!');
    await press(page, 'Close');
    await expect(entry(page, 'Payment in progress').first()).toBeVisible();
    // A payment in progress is enough to take the invoice off the open ones; the finances page
    // below still lists it.
    await expect(pageButton(page, /^Finances\s*0$/)).toBeVisible();
    await expect(pageButton(page, 'Pay now')).toHaveCount(0);
    // The button that opened the payment is gone, but the focus is not lost.
    await expect(page.getByRole('main').locator(':focus')).toBeAttached();
    await open(page, 'finances');
    await expect(invoice(page)).toContainText('Payment in progress');
  });

  // Checked last, so that it covers all the steps since the listener was attached.
  expect(reloads).toBe(0);
});
