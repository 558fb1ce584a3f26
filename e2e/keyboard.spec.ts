import type { Locator, Page } from '@playwright/test';
import { button, dialog, field, pageButton } from './support/screen';
import { expect, logIn, test } from './support/test';

/** Leads to the element with Tab alone, and presses it. */
async function pressByKey(page: Page, target: Locator, atMost = 60): Promise<void> {
  await expect(target).toBeEnabled();
  for (let presses = 0; presses < atMost; presses++) {
    if (await target.evaluate((element) => element === document.activeElement)) break;
    await page.keyboard.press('Tab');
  }
  await expect(target).toBeFocused();
  await page.keyboard.press('Enter');
}

const said = (page: Page, text: string | RegExp) =>
  page.locator('[aria-live=polite]').filter({ hasText: text });

test('an owner gives a dose, books, pays and reads the signs of an emergency without a mouse', async ({
  page,
}) => {
  await logIn(page);
  await page.goto('#/dashboard/assignments');
  const dose = page
    .getByRole('list')
    .getByRole('listitem')
    .getByRole('group', { name: /^Bello, .*Metamizole/ })
    .first();
  await pressByKey(page, dose.getByRole('button', { name: 'Confirm dose' }));
  await expect(dialog(page)).toHaveAccessibleDescription(/^Bello, .*Metamizole/);
  await pressByKey(page, button(page, 'Done'));
  await expect(said(page, /^Given at/)).toBeAttached();
  await expect(dose.getByRole('button', { name: 'Change dose status' })).toBeFocused();

  await page.goto('#/dashboard/appointment');
  await pressByKey(page, pageButton(page, 'Appointments: Add'));
  await pressByKey(page, button(page, 'Mimi'));
  await pressByKey(page, button(page, 'Next'));
  await pressByKey(page, button(page, 'Park Veterinary Practice'));
  await pressByKey(page, button(page, 'Next'));
  await pressByKey(page, field(page, 'Reason for the visit'));
  await pressByKey(page, button(page, 'Consultation'));
  await pressByKey(page, button(page, 'Next'));
  await expect(dialog(page).locator('[aria-current=step]')).toBeFocused();
  await pressByKey(page, button(page, 'Next month'), 3);
  await pressByKey(page, button(page, /available appointments/).first());
  await page.keyboard.press('ArrowDown');
  await expect(page.locator(':focus')).toHaveText('09:15 AM');
  await page.keyboard.press('Enter');
  await pressByKey(page, button(page, 'Next'), 3);
  await pressByKey(page, button(page, 'Next'));
  await pressByKey(page, button(page, 'Book appointment'));
  await expect(
    dialog(page).getByRole('group', { name: /Your appointment is booked.*is expecting Mimi/ }),
  ).toBeFocused();

  await page.goto('#/dashboard/finances');
  const invoice = page.getByRole('group', { name: /-0431/ });
  await pressByKey(page, invoice.getByRole('button', { name: 'Pay now' }));
  await pressByKey(page, button(page, 'Next'));
  await pressByKey(page, button(page, 'Pay now'));
  await expect(dialog(page, 'Payment sent')).toBeFocused();
  await page.keyboard.press('Escape');
  await expect(page.getByRole('heading', { name: 'Finances', exact: true })).toBeFocused();

  await page.goto('#/dashboard/emergency');
  await pressByKey(page, pageButton(page, 'Next'));
  await expect(said(page, '2 of 8')).toHaveText(/See a vet at once/);
});
