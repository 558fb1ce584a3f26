/*
 * Walks an owner through the care tasks in the browser: recording doses, editing a plan, booking
 * from a vaccination or a treatment card, and passing midnight with the app open. Each test logs
 * in and gets its own data from the `test` fixture, so none relies on what another has changed.
 * `pageButton` reaches the page and `button` the topmost dialog, so dialogs have to be opened and
 * closed in the order of the steps. Both booking tests end in `finishBooking`, which has to be
 * called one step before the choice of a time.
 */
import type { Page } from '@playwright/test';
import { chooseConsultation, confirm, pickTime } from './support/booking';
import { openPet } from './support/pets';
import { button, dialog, field, next, pageButton } from './support/screen';
import { expect, expectAccessible, logIn, test, waitForIdleTime } from './support/test';

/**
 * The entry stands in the menu behind "More", so the pet's page has to be there first; `openPet`
 * waits for it.
 */
async function openHealthPassport(page: Page, entry: string): Promise<void> {
  await openPet(page, 'Bello');
  await page.locator('kui-button-card').getByRole('button', { name: 'More' }).click();
  await page.locator('kui-context-menu').getByRole('button', { name: entry }).click();
}

/** Takes a slot in the next month, and closes the booking dialog. */
async function finishBooking(page: Page, time: string): Promise<void> {
  await next(page);
  await pickTime(page, time);
  await confirm(page);
  await expect(dialog(page)).toContainText('Your appointment is booked');
  await button(page, 'Close').last().click();
}

test('an owner filters the tasks, and records a dose and a home care task', async ({ page }) => {
  await logIn(page);
  await page.goto('#/dashboard/assignments');
  await expect(pageButton(page, 'Confirm dose').first()).toBeVisible();
  await expectAccessible(page);

  await pageButton(page, 'Filter').click();
  await button(page, 'Bello').click();
  await expectAccessible(page);
  await button(page, 'OK').click();
  // With the filter on Bello, five tasks count for today. The anchors keep a count such as 50 from
  // passing.
  await expect(pageButton(page, /^Today ?5$/)).toBeVisible();

  await pageButton(page, 'Confirm dose').first().click();
  await button(page, 'Done').click();
  await expect(pageButton(page, 'Change dose status')).toBeVisible();

  await pageButton(page, /Change the dressing/).click();
  await expect(dialog(page)).toContainText('Planned for');
  await expectAccessible(page);
  await dialog(page).getByRole('group', { name: 'Still to do' }).getByRole('button').click();
  await button(page, 'Not done').click();
  await expect(dialog(page)).toContainText('Planned for');
  await button(page, 'Close').click();
  // Five tasks were counted before the dose and the dressing were recorded; four must be left
  // after both.
  await expect(pageButton(page, /^Today ?4$/)).toBeVisible();

  await pageButton(page, /Metamizole/)
    .first()
    .click();
  await expect(dialog(page)).toContainText('Given at');
});

test('an owner changes the times and reminders of a plan, and finds them after a reload', async ({
  page,
}) => {
  await logIn(page);
  await openHealthPassport(page, 'Health plans');
  await button(page, /Wound on the left front paw/).click();
  await expect(button(page, 'Change times')).toBeVisible();
  await expectAccessible(page);

  await button(page, 'Change times').click();
  await page.getByRole('textbox', { name: 'Change the dressing' }).fill('09:30');
  await expectAccessible(page);
  await button(page, 'Save').click();
  await button(page, 'Change reminders').click();
  await page.getByRole('spinbutton').fill('45');
  await expectAccessible(page);
  await button(page, 'Save').click();
  await expect(dialog(page)).toContainText('Reminder 45 minutes before');

  // A reload cuts off requests that are still under way, and an error logged for one of them would
  // fail the test in the `page` fixture.
  await waitForIdleTime(page);
  await page.reload();
  await pageButton(page, /^Tasks ?5$/).click();
  const card = page.locator('kal-assignment-widget kui-card', { hasText: 'Change the dressing' });
  await expect(card).toContainText('09:30');
  await expect(card).toContainText('Reminder 45 minutes before');
  await expectAccessible(page);
});

test('an owner books the appointment for a vaccination', async ({ page }) => {
  await logIn(page);
  await openHealthPassport(page, 'Vaccinations');
  await button(page, /Leptospirosis/).click();
  await expect(dialog(page)).toContainText('When we’ll remind you');
  await expectAccessible(page);

  await button(page, 'Book appointment').click();
  await expect(page.getByRole('textbox', { name: 'Reason for the visit' })).toHaveValue(
    'Vaccination',
  );
  await finishBooking(page, '11:30 AM');

  await button(page, /^Appointment on/).click();
  await expect(button(page, 'Reschedule')).toBeVisible();
  await button(page, 'Close').click();
  await button(page, 'Close').click();
  // Each Close took away one layer, so this looks at the dialog from which the vaccination was
  // opened. It must list two appointments now.
  await expect(button(page, /^Appointment on/)).toHaveCount(2);
});

test('an owner books the appointment for an overdue treatment from its card', async ({ page }) => {
  await logIn(page);
  await page.goto('#/dashboard/assignments');
  await pageButton(page, 'Filter').click();
  await dialog(page).getByText('Treatments', { exact: true }).click();
  await button(page, 'OK').click();
  await pageButton(page, /^Past/).click();
  await pageButton(page, 'Book appointment').click();
  await chooseConsultation(page);
  await finishBooking(page, '03:30 PM');

  await expect(pageButton(page, 'Book appointment')).toHaveCount(0);
  await pageButton(page, /^Appointment on/).click();
  await expect(dialog(page)).toContainText('Check the wound');
});

test('an app left open shows the next day’s doses, and disturbs nothing while it catches up', async ({
  page,
}) => {
  // `hasText` matches a part of the card's text, and the locator is resolved anew on each use. The
  // same call therefore finds the 07:00 dose of whichever day the list shows.
  const dose = (time: string, within = page) =>
    within.locator('kal-assignment-list kui-card', { hasText: `Dose at ${time}` });
  // Returns only once the card shows the recorded state, so that callers may reload or close the
  // tab afterwards.
  const record = async (time: string, within = page) => {
    await dose(time, within).getByRole('button', { name: 'Confirm dose' }).click();
    await button(within, 'Done').click();
    await expect(dose(time, within)).toContainText('Change dose status');
  };
  // The clock has to be replaced before the application loads, or it would start with the real
  // time. The test begins at 07:10, just after the first dose is due.
  await page.clock.install({ time: new Date().setHours(7, 10) });
  await logIn(page);
  await page.goto('#/dashboard/assignments');
  await record('07:00');
  // No request of the recording may still be on its way at midnight.
  await waitForIdleTime(page);
  await page.reload();
  await pageButton(page, 'Filter').click();
  await button(page, 'Bello').click();
  await button(page, 'OK').click();
  await expect(dose('07:00')).toContainText('Change dose status');

  // From 07:10, 24 hours and 25 minutes lead to 07:35 on the next day. The 07:00 dose is due again
  // there, so its card must offer "Confirm dose" once more.
  await page.clock.fastForward('24:25:00');
  await expect(dose('07:00')).toContainText('Confirm dose');

  await dose('15:00').getByRole('button', { name: 'Confirm dose' }).click();
  await field(page, 'Time').fill('15:05');
  // A second tab of the same context shares the local storage, and with it the session token, so
  // it needs no login.
  const otherDevice = await page.context().newPage();
  await otherDevice.goto('#/dashboard/assignments');
  await record('07:00', otherDevice);
  await otherDevice.close();
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
  // This has to come before the two checks of the field: only once the other tab's dose has
  // arrived do they prove that catching up kept the typed time and the focus.
  await expect(dose('07:00')).toContainText('Change dose status');
  await expect(field(page, 'Time')).toHaveValue('15:05');
  await expect(field(page, 'Time')).toBeFocused();

  await button(page, 'Done').click();
  await expect(dose('15:00')).toContainText('Change dose status');
  // The filter has ended with its day.
  await expect(page.locator('kal-assignment-list')).toContainText('Mimi');
});
