import type { Page } from '@playwright/test';
import { openPet } from './support/pets';
import { button, dialog, pageButton } from './support/screen';
import { expect, expectAccessible, logIn, test } from './support/test';

async function openFromProfileMenu(page: Page, entry: string): Promise<void> {
  await page.getByRole('main').getByRole('button', { name: 'More' }).first().click();
  await page.getByRole('button', { name: entry }).click();
}

test('an owner adds a pet and completes its details', async ({ page }) => {
  await logIn(page);
  await page.goto('#/dashboard/animals');
  await pageButton(page, 'Add pet').click();
  await dialog(page).getByRole('textbox', { name: 'Name' }).fill('Nala');
  await dialog(page).getByRole('textbox', { name: 'Species' }).fill('Cat');
  await expectAccessible(page);
  await button(page, 'Save').click();
  await pageButton(page, 'Nala').click();
  await expect(page.getByRole('heading', { name: 'Nala', level: 1 })).toBeVisible();

  await openFromProfileMenu(page, 'Pet details');
  await expect(dialog(page)).toContainText('No emergency practice chosen yet');
  await expectAccessible(page);
  await button(page, 'Basic details: Edit').click();
  await dialog(page).getByRole('textbox', { name: 'Breed' }).fill('Siamese');
  await button(page, 'Save').click();
  await expect(dialog(page, 'Pet details')).toContainText('Siamese');
  await button(page, 'Close').click();
  await expect(page.getByRole('main').getByText('Siamese')).toBeVisible();
});

test('the header follows a picture that is cropped, saved and removed', async ({ page }) => {
  await logIn(page);
  await openPet(page, 'Rex');
  const uploaded = page.locator('kal-patient-profile-header img[src*="/uploads/"]');
  const picture = { name: 'meadow.png', mimeType: 'image/png', buffer: await page.screenshot() };

  await openFromProfileMenu(page, 'Change background picture');
  const chooser = page.waitForEvent('filechooser');
  await button(page, 'Choose a photo').click();
  await (await chooser).setFiles(picture);
  await expect(button(page, 'Done')).toBeEnabled();
  await expectAccessible(page);
  await button(page, 'Done').click();
  await expect(uploaded).toBeVisible();

  await openFromProfileMenu(page, 'Change profile picture');
  await button(page, 'Delete').click();
  await expect(dialog(page)).toContainText('No picture yet');
  await button(page, 'Close').click();
  await expect(page.locator('kal-patient-profile-header img[src*="guide-dog"]')).toHaveCount(0);
  await expect(uploaded).toBeVisible();
});

test('after a merge the page shows what was recorded for the duplicate', async ({ page }) => {
  await logIn(page);
  await openPet(page, 'Bello (Whitfield)');
  const widgetButton = (name: string) =>
    page.locator('kui-filter-group').getByRole('button', { name });
  const widgets = ['Tasks', 'Weight'];
  for (const name of widgets) await expect(widgetButton(name)).toBeDisabled();

  await openFromProfileMenu(page, 'Merge duplicate pet');
  await button(page, 'Bello').click();
  await expectAccessible(page);
  await button(page, 'Next').click();
  await dialog(page).getByRole('radiogroup', { name: 'Name' }).getByRole('radio').last().check();
  await expectAccessible(page);
  await button(page, 'Merge').click();

  await expect(page.getByRole('heading', { name: 'Bello', exact: true, level: 1 })).toBeVisible();
  for (const name of widgets) await expect(widgetButton(name)).toBeEnabled();
});
