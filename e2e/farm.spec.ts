import { chooseConsultation, confirm } from './support/booking';
import { button, dialog, next, pageButton, press } from './support/screen';
import { expect, logIn, test } from './support/test';

test('a day on a farm with 300 cattle', async ({ page }) => {
  test.slow();
  await logIn(page, 'rose@example.org');

  await test.step('she records a dose of one of the ill animals', async () => {
    await page.goto('#/dashboard/assignments');
    const tasks = page.locator('kal-assignment-list');
    await tasks.getByRole('button', { name: 'Confirm dose' }).first().click();
    await press(page, 'Done');
    await expect(tasks).toContainText(/Given at/);
  });

  await test.step('she books an appointment for twenty animals', async () => {
    await page.goto('#/dashboard/appointment');
    await pageButton(page, 'Appointments: Add').click();
    const animals = dialog(page).locator('kui-select-tile').getByRole('button');
    for (let index = 0; index < 20; index++) await animals.nth(index).click();
    // The header stays in view, and would cover "Next" if it listed them all.
    const header = await dialog(page).locator('[aria-current=step]').boundingBox();
    expect(header?.height).toBeLessThan(130);
    await next(page);
    await button(page, 'South Downs Farm Vets').click();
    await next(page);
    await chooseConsultation(page);
    await next(page);
    await button(page, 'Next month').click();
    await button(page, /available appointments/)
      .nth(10)
      .click();
    await button(page, /^\d\d:\d\d/)
      .first()
      .click();
    await confirm(page);
    await expect(dialog(page)).toContainText('Your appointment is booked');
    await press(page, 'Close');
    await expect(pageButton(page, /^Upcoming\s*32$/)).toBeVisible();
  });

  await test.step('she reads on in her invoices', async () => {
    await page.goto('#/dashboard/finances');
    const invoices = page.locator('kal-finances-item');
    const last = invoices.filter({ hasText: 'F-2281' });
    while (!(await last.isVisible())) await invoices.last().scrollIntoViewIfNeeded();
    await last.getByRole('button').first().click();
    await expect(dialog(page)).toContainText('F-2281');
  });
});
