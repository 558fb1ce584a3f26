/*
 * Follows the timeline of home and of a pet, and acts on its cards: recording, paying, cancelling,
 * booking and setting reminders. The timeline loads more as it is scrolled, so the tests reach
 * most cards through `findCard`, which scrolls until the text turns up. It returns a locator and
 * not a fixed element, so a card whose matched text changes has to be looked up by something that
 * stays. After an action, the tests expect the card, or a new one, to show the result.
 */
import type { Page } from '@playwright/test';
import { confirm, pickTime } from './support/booking';
import { fillDailyTablet } from './support/forms';
import { dialog, field, next, press } from './support/screen';
import { expect, expectAccessible, logIn, test } from './support/test';

const cards = (page: Page) => page.locator('kal-timeline-entry, kui-timeline-entry-special');

/** Scrolls page by page until a card with the text has come. */
async function findCard(page: Page, hasText: string | RegExp) {
  // The locator is resolved on each use. If the text goes away after an action, the same locator
  // points to the next card that has it, or to none.
  const card = cards(page).filter({ hasText }).first();
  // Each round scrolls to the present end and gives the card 200 ms to appear. The next round
  // starts at once, as the end has moved if more cards have loaded, until 40 seconds are over.
  await expect(async () => {
    await page.evaluate(() => scrollTo(0, document.documentElement.scrollHeight));
    await expect(card).toBeAttached({ timeout: 200 });
  }).toPass({ intervals: [0], timeout: 40_000 });
  return card;
}

test.describe('on a new device', () => {
  test.use({ showsIntroduction: true });

  test('home shows the introduction once, then today and the visit', async ({ page }) => {
    await logIn(page);
    // Four presses, for slides 1 to 4, lead to the last slide, which has "Let’s go" instead.
    for (let slide = 1; slide < 5; slide++)
      await page.getByRole('button', { name: 'Next' }).click();
    await expectAccessible(page);
    // The wait starts before the click, or a fast response could pass unnoticed. It is awaited
    // before the reload, which might otherwise cut the request off and leave the slides unseen.
    const recorded = page.waitForResponse(/feature-screen-set/);
    await page.getByRole('button', { name: 'Let’s go' }).click();
    await recorded;

    await page.reload();
    await page.getByRole('button', { name: /^Tasks\s*\d/ }).click();
    await expect(page.locator('kal-assignment-widget kui-card').first()).toBeVisible();
    await expect(cards(page).filter({ hasText: 'Your turn' })).toContainText('in room B2');
    await expect(cards(page).filter({ hasText: 'Digital waiting room' })).toContainText('Mimi');
    // This stands after the checks of the content, as it would also pass on a page that has not
    // loaded yet.
    await expect(page.getByRole('dialog')).toHaveCount(0);
    await expectAccessible(page);
  });
});

test('an owner records a dose and a task, and sets a reminder, from their cards', async ({
  page,
}) => {
  await logIn(page);
  for (const [action, recorded] of [
    ['Confirm dose', 'Change dose status'],
    ['Mark as done', 'Change status'],
  ]) {
    const open = await findCard(page, action);
    // The header is read before recording, to know the card again afterwards. From "Dose at 08:00
    // Not confirmed yet Metamizole", the pattern takes "Dose at 08:00" as the title and
    // "Metamizole" as the name.
    const header = await open.getByRole('button').first().textContent();
    // Recording changes the state, which stands between the time and the name.
    const [, title, name] =
      /(.*\d\d:\d\d)\s+(?:(?:Due today|Not confirmed yet)\s+)?(.*\S)/.exec(header ?? '') ?? [];
    await open.getByRole('button', { name: action }).click();
    await press(page, 'Done');
    // `open` looks for the action's text, which recording replaces, so the card is found by its
    // title and name here.
    const card = cards(page).filter({ hasText: title }).filter({ hasText: name });
    await expect(card).toContainText(recorded);
    await page.reload();
    await expect(await findCard(page, title)).toContainText(recorded);
  }

  const medication = await findCard(page, /New medication\s*Amoxicillin/);
  await expect(medication).toContainText('We found this medication in a document');
  await medication.getByRole('button', { name: 'Set reminder' }).click();
  await fillDailyTablet(page, 14);
  // Two days from now, written day first: on 30 April the field gets 02/05 and the year.
  await field(page, 'First day').fill(
    new Date(Date.now() + 48 * 3_600_000).toLocaleDateString('en-GB'),
  );
  await page.getByRole('button', { name: 'Save' }).click();
  await expect(medication.getByRole('button', { name: 'Edit reminder' })).toBeVisible();
});

test('a medication document names the earlier one, and opens its file', async ({ page }) => {
  await logIn(page);
  await (await findCard(page, 'New directions for use')).getByRole('button').first().click();
  await expect(dialog(page)).toContainText('Metamizole 500 mg');
  await expect(dialog(page)).toContainText(/already included.*Prescription/);
  await expectAccessible(page);
  await press(page, 'Open PDF');
  await expect(dialog(page).locator('canvas').first()).toBeVisible();
});

test('the timeline follows a payment and a cancellation', async ({ page }) => {
  await logIn(page);
  const invoice = await findCard(page, 'Invoice partly paid');
  await invoice.getByRole('button', { name: 'Pay now' }).click();
  await press(page, 'Next');
  // `press` keeps to the topmost dialog, so it cannot hit the button of the same name on the card
  // beneath.
  await press(page, 'Pay now');
  await expect(page.getByRole('dialog', { name: 'Payment sent' })).toBeVisible();
  await press(page, 'Close');
  await expect(await findCard(page, /Payment in progress.*-0418/)).toBeVisible();
  await expect(await findCard(page, 'Invoice partly paid')).not.toContainText('Pay now');

  const cancelled = cards(page).filter({ hasText: 'Appointment cancelled' });
  const moved = cards(page).filter({ hasText: 'Appointment rescheduled' });
  await moved.getByRole('button', { name: 'Cancel appointment' }).click();
  await press(page, 'Yes');
  await expect(cancelled.first()).toContainText('Rex');
});

test('a pet’s timeline runs to its birth, and leads to the booking', async ({ page }) => {
  await logIn(page);
  await page.goto('#/dashboard/animals');
  await page.getByRole('main').getByRole('button', { name: 'Rex', exact: true }).click();
  // Reaching the birth loads the whole timeline. Without it, the count of zero below would say
  // nothing about cards that had yet to come.
  await findCard(page, 'Welcome to the world, Rex!');
  await expect(cards(page).filter({ hasText: /Bello|invoice/ })).toHaveCount(0);
  await expectAccessible(page);

  const finished = cards(page).filter({ hasText: 'Home care tasks finished' });
  await finished.getByRole('button', { name: 'Book appointment' }).click();
  await expect(page.getByRole('textbox', { name: 'Reason for the visit' })).toBeVisible();
});

test('an owner moves an appointment and books a repeat prescription, from their cards', async ({
  page,
}) => {
  await logIn(page);
  const bookAt = async (time: string) => {
    await next(page);
    await pickTime(page, time);
    await confirm(page);
    await expect(dialog(page)).toContainText('Your appointment is booked');
    await press(page, 'Close');
  };

  const moved = await findCard(page, 'Appointment rescheduled');
  // Without `exact`, the name would match any part in any case, and so also a header button with
  // "Appointment rescheduled" in it.
  await moved.getByRole('button', { name: 'Reschedule', exact: true }).click();
  await bookAt('09:45 AM');
  // The picker names times with AM and PM, the cards by 24 hours: "05:15 PM" below comes back as
  // 17:15. The moved appointment must head the timeline, with its old time before the new one.
  await expect(cards(page).first()).toContainText(/rescheduled.*15:00.*New appointment.*09:45/);

  const finished = await findCard(page, 'Medication finished');
  await finished.getByRole('button', { name: 'Book appointment' }).click();
  await bookAt('05:15 PM');
  await expect(await findCard(page, 'Medication finished')).toContainText(/Appointment on.*17:15/);
});
