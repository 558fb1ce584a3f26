import type { Page } from '@playwright/test';
import { chooseConsultation, confirm, next, pickTime } from './support/booking';
import { expect, expectAccessible, logIn, test, waitForIdleTime } from './support/test';

const dialog = (page: Page) => page.getByRole('dialog').filter({ visible: true }).last();
const inDialog = (page: Page, name: string | RegExp) =>
  dialog(page).getByRole('button', { name, exact: true });
const onPage = (page: Page, name: string | RegExp) =>
  page.getByRole('main').getByRole('button', { name, exact: true });

async function openHealthPassport(page: Page, entry: string): Promise<void> {
  await page.goto('#/dashboard/animals');
  await onPage(page, 'Bello').click();
  await page.locator('kui-button-card').getByRole('button', { name: 'More' }).click();
  await page.locator('kui-context-menu').getByRole('button', { name: entry }).click();
}

/** Takes a slot in the next month, and closes the booking dialog. */
async function finishBooking(page: Page): Promise<void> {
  await next(page);
  await pickTime(page, /^\d\d:\d\d/);
  await confirm(page);
  await expect(dialog(page)).toContainText('Your appointment is booked');
  await inDialog(page, 'Close').last().click();
}

test('an owner filters the tasks, and records a dose and a home care task', async ({ page }) => {
  await logIn(page);
  await page.goto('#/dashboard/assignments');
  await expect(onPage(page, 'Confirm dose').first()).toBeVisible();
  await expectAccessible(page);

  await onPage(page, 'Filter').click();
  await inDialog(page, 'Bello').click();
  await expectAccessible(page);
  await inDialog(page, 'OK').click();
  await expect(onPage(page, /^Today ?5$/)).toBeVisible();

  await onPage(page, 'Confirm dose').first().click();
  await inDialog(page, 'Done').click();
  await expect(onPage(page, 'Change dose status')).toBeVisible();

  await onPage(page, /Change the dressing/).click();
  await expect(dialog(page)).toContainText('Planned for');
  await expectAccessible(page);
  await dialog(page).getByRole('group', { name: 'Still to do' }).getByRole('button').click();
  await inDialog(page, 'Not done').click();
  await expect(dialog(page)).toContainText('Planned for');
  await inDialog(page, 'Close').click();
  await expect(onPage(page, /^Today ?4$/)).toBeVisible();

  await onPage(page, /Metamizole/)
    .first()
    .click();
  await expect(dialog(page)).toContainText('Done on');
});

test('an owner changes the times and reminders of a plan, and finds them after a reload', async ({
  page,
}) => {
  await logIn(page);
  await openHealthPassport(page, 'Health plans');
  await inDialog(page, /Wound on the left front paw/).click();
  await expect(inDialog(page, 'Change times')).toBeVisible();
  await expectAccessible(page);

  await inDialog(page, 'Change times').click();
  await page.getByRole('textbox', { name: 'Change the dressing' }).fill('09:30');
  await expectAccessible(page);
  await inDialog(page, 'Save').click();
  await inDialog(page, 'Change reminders').click();
  await page.getByRole('spinbutton').fill('45');
  await expectAccessible(page);
  await inDialog(page, 'Save').click();
  await expect(dialog(page)).toContainText('Reminder 45 minute(s) before');

  await waitForIdleTime(page);
  await page.reload();
  await onPage(page, /^Tasks ?5$/).click();
  const card = page.locator('kal-assignment-widget kui-card', { hasText: 'Change the dressing' });
  await expect(card).toContainText('09:30');
  await expect(card).toContainText('Reminder 45 minute(s) before');
  await expectAccessible(page);
});

test('an owner books the appointment for a vaccination', async ({ page }) => {
  await logIn(page);
  await openHealthPassport(page, 'Vaccinations');
  await inDialog(page, /Leptospirosis/).click();
  await expect(dialog(page)).toContainText('When we’ll remind you');
  await expectAccessible(page);

  await inDialog(page, 'Book appointment').click();
  await expect(page.getByRole('textbox', { name: 'Reason for the visit' })).toHaveValue(
    'Vaccination',
  );
  await finishBooking(page);

  await inDialog(page, /^Appointment on/).click();
  await expect(inDialog(page, 'Reschedule')).toBeVisible();
  await inDialog(page, 'Close').click();
  await inDialog(page, 'Close').click();
  await expect(inDialog(page, /^Appointment on/)).toHaveCount(2);
});

test('an owner books the appointment for an overdue treatment from its card', async ({ page }) => {
  await logIn(page);
  await page.goto('#/dashboard/assignments');
  await onPage(page, 'Filter').click();
  await dialog(page).getByText('Treatments', { exact: true }).click();
  await inDialog(page, 'OK').click();
  await onPage(page, /^Past/).click();
  await onPage(page, 'Book appointment').click();
  await chooseConsultation(page);
  await finishBooking(page);

  await expect(onPage(page, 'Book appointment')).toHaveCount(0);
  await onPage(page, /^Appointment on/).click();
  await expect(dialog(page)).toContainText('Check the wound');
});
