/*
 * Changes a pet through the dialogs of its profile page and checks that the page behind them
 * follows: details, pictures, a death that is taken back, and a merge. openFromProfileMenu is the
 * shared way into these dialogs. Expectations about absence are paired with an earlier look at the
 * same thing being there, so that an empty page can't satisfy them.
 */
import type { Page } from '@playwright/test';
import { openPet } from './support/pets';
import { button, dialog, pageButton } from './support/screen';
import { expect, expectAccessible, logIn, test } from './support/test';

/**
 * More is also the name of a button on the pet's card, so the position decides: the profile's menu
 * has to stay the first one in the main area.
 */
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
  // Saving leads back to the details, which must show the new breed before they are closed. The
  // page itself is checked after that.
  await expect(dialog(page, 'Pet details')).toContainText('Siamese');
  await button(page, 'Close').click();
  await expect(page.getByRole('main').getByText('Siamese')).toBeVisible();
});

test('the header follows a picture that is cropped, saved and removed', async ({ page }) => {
  await logIn(page);
  await openPet(page, 'Rex');
  // Matches by the address of the picture, so supplied pictures don't count. It is used again at
  // the end, when the profile picture is gone and the background must remain.
  const uploaded = page.locator('kal-patient-profile-header img[src*="/uploads/"]');
  // A screenshot provides the bytes of a real PNG, so the test needs no picture file.
  const picture = { name: 'meadow.png', mimeType: 'image/png', buffer: await page.screenshot() };

  await openFromProfileMenu(page, 'Change background picture');
  // The wait starts before the click and is awaited after it. Awaiting it here would block the
  // test, as nothing would open the chooser.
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

test('nothing is due for a pet that has died, until the owner takes that back', async ({
  page,
}) => {
  // The three labels that ask the owner to do something. The anchors keep out longer names that
  // merely contain one of them.
  const offers = page
    .getByRole('main')
    .getByRole('button', { name: /^(Confirm dose|Mark as done|Book appointment)$/ });
  // A dose that is already recorded is history, and stays in view after the death.
  const given = pageButton(page, 'Change dose status').first();
  // Clicks the switch rather than setting it, so the same steps mark the pet as deceased and later
  // undo that.
  const switchDeceased = async () => {
    await openFromProfileMenu(page, 'Pet details');
    await button(page, 'Basic details: Edit').click();
    await dialog(page).getByRole('switch', { name: 'Passed away' }).click();
    await button(page, 'Save').click();
    await button(page, 'Close').click();
  };
  await logIn(page);
  const otherDevice = await page.context().newPage();
  await otherDevice.goto('#/dashboard');
  // Seven tasks for the owner's pets together, five of them Bello's. The space is optional, so
  // "Tasks 7" and "Tasks7" both match.
  await expect(pageButton(otherDevice, /^Tasks ?7$/)).toBeVisible();
  await openPet(page, 'Bello');
  await expect(pageButton(page, /^Tasks ?5$/)).toBeVisible();
  await expect(offers).not.toHaveCount(0);

  await switchDeceased();
  await expect(pageButton(page, /^Tasks ?0$/)).toBeDisabled();
  await expect(given).toBeVisible();
  await expect(offers).toHaveCount(0);
  await page.locator('kui-button-card').getByRole('button', { name: 'More' }).click();
  const menu = page.locator('kui-context-menu');
  // Finding Medication first shows that the menu is open. A missing entry in a closed menu would
  // mean nothing.
  await expect(menu.getByRole('button', { name: 'Medication' })).toBeVisible();
  await expect(menu.getByRole('button', { name: 'Book appointment' })).toHaveCount(0);
  await page.keyboard.press('Escape');
  // The other pets' tasks stay.
  await otherDevice.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
  // The event above tells the second page that its visibility changed, upon which it must catch
  // up: 7 tasks less Bello's 5 leaves 2.
  await expect(pageButton(otherDevice, /^Tasks ?2$/)).toBeVisible();

  await switchDeceased();
  await expect(pageButton(page, /^Tasks ?5$/)).toBeVisible();
  await expect(offers).not.toHaveCount(0);
});

test('after a merge the page shows what was recorded for the duplicate', async ({ page }) => {
  await logIn(page);
  await openPet(page, 'Bello (Whitfield)');
  const widgetButton = (name: string) =>
    page.locator('kui-filter-group').getByRole('button', { name });
  const widgets = ['Tasks', 'Weight'];
  // Nothing is recorded for the duplicate yet. The same two buttons must be enabled after the
  // merge.
  for (const name of widgets) await expect(widgetButton(name)).toBeDisabled();

  await openFromProfileMenu(page, 'Merge duplicate pet');
  await button(page, 'Bello').click();
  await expectAccessible(page);
  await button(page, 'Next').click();
  // Picks which of the names survives. The heading below is matched exactly, because "Bello
  // (Whitfield)" contains "Bello" as well.
  await dialog(page).getByRole('radiogroup', { name: 'Name' }).getByRole('radio').last().check();
  await expectAccessible(page);
  await button(page, 'Merge').click();

  await expect(page.getByRole('heading', { name: 'Bello', exact: true, level: 1 })).toBeVisible();
  for (const name of widgets) await expect(widgetButton(name)).toBeEnabled();
});
