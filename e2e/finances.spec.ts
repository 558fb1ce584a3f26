import type { Page } from '@playwright/test';
import { addCard, fillAddress } from './support/forms';
import { dialog, field, goBackInPage, press } from './support/screen';
import { expect, expectAccessible, logIn, test } from './support/test';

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
  await addCard(page, 'Anna Whitfield');

  await expect(dialog(page).getByRole('radio', { name: /4444/ })).toBeChecked();
  await press(page, 'Next');
  await press(page, 'Pay now');
  await expect(dialog(page)).toContainText('Thank you!');
  await press(page, 'Close');
  await expect(card(page, '-0402')).toContainText('Payment in progress');
  await expect(card(page, '-0402')).toBeInViewport();
});

test('the browser’s Back closes the dialogs one by one, but no running payment', async ({
  page,
}) => {
  await card(page, '-0431').getByRole('button').first().click();
  await dialog(page).getByRole('button', { name: 'Pay now' }).click();
  await expect(dialog(page).getByRole('radio', { name: /3184/ })).toBeVisible();
  await goBackInPage(page);
  await expect(dialog(page)).toHaveAccessibleName('Invoice');
  await goBackInPage(page);
  await expect(dialog(page)).toHaveCount(0);
  await page.goBack();
  await expect(page).toHaveURL(/user-dashboard/);

  await page.goForward();
  await card(page, '-0431').getByRole('button', { name: 'Pay now' }).click();
  await dialog(page).getByRole('radio', { name: /3184/ }).check();
  await dialog(page).getByRole('button', { name: 'Next' }).click();
  await dialog(page).getByRole('button', { name: 'Pay now' }).click();
  const confirmAtBank = page.getByRole('button', { name: 'Confirm', exact: true });
  await expect(confirmAtBank).toBeVisible();
  await goBackInPage(page);
  await confirmAtBank.click();
  await expect(dialog(page)).toContainText('Thank you!');
});

test('an owner reads a statement and opens its PDF', async ({ page }) => {
  await card(page, 'Statement').getByRole('button').first().click();
  await expect(dialog(page).locator('kui-text-block', { hasText: 'Payments' })).toContainText(
    '-€42.32',
  );
  await press(page, 'Open PDF');
  await expect(page.getByText('Statement of account')).toBeAttached();
});

test('an owner adds a bank account as her favourite, removes a card, and pays from home', async ({
  page,
}) => {
  await page.goto('#/dashboard/account');
  await page.getByRole('group', { name: 'Payment methods' }).getByRole('button').first().click();
  await dialog(page).getByRole('button', { name: 'Add' }).first().click();
  await field(page, 'Account holder').fill('Ada Byron');
  await fillAddress(page);
  await field(page, 'IBAN').fill('NL91 ABNA 0417 1643 00');
  await press(page, 'Done');

  const source = (name: string) => dialog(page).getByRole('group', { name });
  await source('Ada Byron').getByRole('button', { name: 'Show more' }).click();
  await press(page, 'Set as default');
  await expect(
    dialog(page).locator('kui-info-box', { hasText: '4300' }).locator('use[href$="star"]'),
  ).toBeAttached();
  await expectAccessible(page);
  await source('amex').getByRole('button', { name: 'Delete' }).click();
  await press(page, 'Remove');
  await expect(source('visa').first()).toBeVisible();
  await expect(source('amex')).toBeHidden();
  await press(page, 'Close');

  await page.goto('#/dashboard/user-dashboard');
  await page.getByRole('main').getByRole('button', { name: 'Finances' }).click();
  await card(page, '-0266').getByRole('button', { name: 'Pay now' }).click();
  await expect(dialog(page).getByRole('radio', { name: /4300/ })).toBeChecked();
  await press(page, 'Next');
  await expect(dialog(page)).toContainText('you authorise Park Veterinary Practice');
  await press(page, 'Pay now');
  await expect(dialog(page)).toContainText('Thank you!');
  await press(page, 'Close');
  await expect(card(page, '-0266')).toBeHidden();
  await expect(card(page, '-0431')).toBeVisible();
});
