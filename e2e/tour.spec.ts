/*
 * Plays two long visits from start to end: an owner who records, books, reads, pays and
 * calculates, and a newcomer who registers and has her dog treated. The steps of a test share one
 * page and one set of data, so they build on each other and cannot be reordered freely. Each step
 * has to leave no dialog open that would cover what the next one presses.
 */
import type { Page } from '@playwright/test';
import { chooseConsultation, confirm, pickTime } from './support/booking';
import { followLink, followPracticeLink, treatWaitingAnimals } from './support/demo-backend';
import { addCard } from './support/forms';
import { checkInDog, chooseTimeAsNewcomer, NEWCOMER, reserveAndRegister } from './support/newcomer';
import { openPet } from './support/pets';
import {
  button,
  choose,
  dialog,
  field,
  next,
  pageButton,
  press,
  pressEscape,
} from './support/screen';
import { expect, logIn, test } from './support/test';

/** On a phone the last shortcuts of the health passport stand behind "…". */
async function openFromPassport(page: Page, name: string): Promise<void> {
  const passport = page.locator('kui-button-card');
  const shortcut = passport.getByRole('button', { name, exact: true });
  // `isVisible` answers at once instead of waiting, so the pet's page has to be in view before
  // this is called.
  if (!(await shortcut.isVisible())) await passport.getByRole('button', { name: 'More' }).click();
  // Either the shortcut or the menu's entry will do. If both are in the document, `last` takes the
  // later one, as a click on two matches would fail.
  await shortcut.or(page.locator('kui-context-menu').getByRole('button', { name })).last().click();
}

test('the tour of the README, as the owner of a dog that limps', async ({ page }) => {
  // Triples the time limit, as one test runs through all the steps.
  test.slow();
  await logIn(page, 'emma@example.org');

  await test.step('she records a dose', async () => {
    await pageButton(page, /^Tasks\s*3$/).click();
    const tasks = page.locator('kal-assignment-widget');
    await tasks.getByRole('button', { name: 'Confirm dose' }).first().click();
    await press(page, 'Done');
    await expect(tasks).toContainText(/Given at/);
  });

  await test.step('she books an appointment, and moves it', async () => {
    await openPet(page, 'Ruby');
    await openFromPassport(page, 'Book appointment');
    await next(page);
    await button(page, 'Willow Road Vets').click();
    await next(page);
    await chooseConsultation(page);
    await next(page);
    await pickTime(page, '03:15 PM');
    await confirm(page);
    await press(page, 'Close');
    await page.goto('#/dashboard/appointment');
    await pageButton(page, /^Upcoming/).click();
    // The slot chosen as "03:15 PM" is listed as 15:15, which tells this appointment from others.
    await pageButton(page, /^Appointment on.*15:15/).click();
    await press(page, 'Reschedule');
    // Rescheduling needs a single Next before the times; the practice and the consultation are not
    // chosen again.
    await next(page);
    await pickTime(page, '09:45 AM');
    await confirm(page);
    await expect(dialog(page)).toContainText('Your appointment is booked');
    await press(page, 'Close');
    // Close ended the booking; Escape then closes the appointment that was opened from the list.
    await pressEscape(page);
  });

  await test.step('she opens the X-ray, and the reminder for the tablets', async () => {
    await openPet(page, 'Ruby');
    await openFromPassport(page, 'Health record');
    await button(page, 'Show more').click();
    await expect(dialog(page)).toContainText('X-ray: no fracture');
    // Two layers are open, the health record and what "Show more" opened, and each Escape closes
    // one. The passport beneath can be used only after both.
    await pressEscape(page);
    await pressEscape(page);
    await openFromPassport(page, 'Medication');
    await button(page, /Carprofen/).click();
    await press(page, 'Edit reminder');
    await expect(dialog(page).getByRole('textbox', { name: 'Time' }).first()).toHaveValue('08:00');
    // Three layers this time: the medication list, Carprofen and its reminder.
    await pressEscape(page);
    await pressEscape(page);
    await pressEscape(page);
  });

  await test.step('she pays with a new card', async () => {
    await page.goto('#/dashboard/finances');
    await pageButton(page, 'Pay now').click();
    await addCard(page, 'Emma Kearney');
    await next(page);
    await press(page, 'Pay now');
    await expect(dialog(page)).toContainText('Thank you!');
    await press(page, 'Close');
  });

  await test.step('she learns how dangerous a bar of chocolate is', async () => {
    await page.goto('#/dashboard/emergency');
    await pageButton(page, 'Chocolate calculator').click();
    // The weight is there without being typed. The pattern fixes only its start, so 29 passes as
    // well as 29.4.
    await expect(field(page, 'Dog’s weight')).toHaveValue(/^29/);
    await field(page, 'Amount eaten').fill('100');
    await choose(page, 'Kind of chocolate', /^Milk/);
    await press(page, 'Calculate');
    await expect(dialog(page)).toContainText('Even this amount can harm your dog');
  });
});

test('the tour of the README, as a newcomer', async ({ page }) => {
  test.slow();
  await logIn(page, 'emma@example.org');
  await page.goto('#/dashboard/logout');
  // Waits for the logout to end, so that the practice's link is followed without Emma's session.
  await expect(page.getByRole('button', { name: 'Log in' })).toBeVisible();

  await test.step('she reserves a time, and registers', async () => {
    await followPracticeLink(page, 'Willow Road Vets', 'Book an appointment');
    // Takes a time at a quarter to any hour, such as 09:45, as the free hours may differ.
    await chooseTimeAsNewcomer(page, /^\d\d:45/);
    await reserveAndRegister(page);
    await expect(dialog(page)).toContainText('Almost there');
    await followLink(page, NEWCOMER);
    await page.getByRole('button', { name: 'Let’s go' }).click();
    const entries = page.locator('kal-timeline-entry');
    await expect(entries.first()).toContainText('New appointment');
  });

  await test.step('she checks in, and her dog is treated', async () => {
    await followPracticeLink(page, 'Willow Road Vets', 'check in');
    await checkInDog(page);
    await treatWaitingAnimals(page);
    // The treatment happens outside this page, so a reload fetches the entries that it has added.
    await page.reload();
    const entries = page.locator('kal-timeline-entry');
    await expect(entries.filter({ hasText: 'New medication' })).toContainText('Probiotic');
    await expect(entries.filter({ hasText: 'New invoice' })).toBeVisible();
  });
});
