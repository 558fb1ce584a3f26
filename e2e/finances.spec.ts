import type { Page } from '@playwright/test';
import { expect, expectAccessible, logIn, test } from './support/test';

const dialog = (page: Page) => page.getByRole('dialog').filter({ visible: true }).last();
const press = (page: Page, name: string) =>
  dialog(page).getByRole('button', { name, exact: true }).click();
const card = (page: Page, text: string) =>
  page.locator('kal-finances-item').filter({ hasText: text });

test.beforeEach(async ({ page }) => {
  await logIn(page);
  await page.goto('#/dashboard/finances');
});

test('an owner reads an invoice and pays it from its details, confirming at the bank', async ({
  page,
}) => {
  await expect(card(page, '-0431')).toBeVisible();
  await expectAccessible(page);
  await card(page, '-0431').getByRole('button').first().click();
  await expect(dialog(page).getByText('Bello')).toBeVisible();
  await expectAccessible(page);

  await press(page, 'Pay now');
  await dialog(page).getByRole('radio', { name: /3184/ }).check();
  await expectAccessible(page);
  await press(page, 'Next');
  await expect(dialog(page)).toContainText('€86.40');
  await expect(page.locator('#kal-stripe-script')).not.toBeAttached();
  await press(page, 'Pay now');
  await press(page, 'Confirm');
  await expect(dialog(page)).toContainText('Thank you!');
  await expectAccessible(page);
  await press(page, 'Close');

  await expect(dialog(page).getByRole('button', { name: 'Open PDF' })).toBeVisible();
  await expect(dialog(page).getByRole('button', { name: 'Pay now' })).toBeHidden();
  await press(page, 'Close');
  await expect(card(page, '-0431')).toContainText('Payment in progress');
});

test('an owner adds a card while paying, and pays with it', async ({ page }) => {
  await card(page, '-0402').getByRole('button', { name: 'Pay now' }).click();
  await dialog(page)
    .locator('section', { hasText: 'Cards' })
    .getByRole('button', { name: 'Add' })
    .click();
  const field = (name: string) => dialog(page).getByRole('textbox', { name });
  await field('Name on card').fill('Anna Whitfield');
  await field('Street and house number').fill('12 Orchard Road');
  await field('Postcode').fill('BN1 4GH');
  await field('Town or city').fill('Brighton');
  await field('Country').click();
  await dialog(page).getByText('United Kingdom').click();
  await field('Card number').fill('5555 5555 5555 4444');
  await field('Expiry').fill('12 / 60');
  await field('Security code').fill('123');
  await expectAccessible(page);
  await press(page, 'Done');

  await expect(dialog(page).getByRole('radio', { name: /4444/ })).toBeChecked();
  await press(page, 'Next');
  await press(page, 'Pay now');
  await expect(dialog(page)).toContainText('Thank you!');
  await press(page, 'Close');
  await expect(card(page, '-0402')).toContainText('Payment in progress');
  await expect(card(page, '-0402')).toBeInViewport();
});

test('an owner reads a statement and opens its PDF', async ({ page }) => {
  await card(page, 'Statement').getByRole('button').first().click();
  await expect(dialog(page).locator('kui-text-block', { hasText: 'Payments' })).toContainText(
    '-€42.32',
  );
  await press(page, 'Open PDF');
  await expect(page.getByText('Statement of account')).toBeAttached();
});
