/*
 * Follows pets and their weights through the list, the pet's page and the dialogs, in the units of
 * an English and a German owner. setFaults makes the server slow or failing for a stretch of a
 * test, and a call with an empty object ends that. The order matters: a fault is set right before
 * the step it is meant for and lifted before the rest goes on.
 */
import type { Page } from '@playwright/test';
import { openPet } from './support/pets';
import { dialog, pageButton } from './support/screen';
import { acceptTerms, expect, expectAccessible, logIn, setFaults, test } from './support/test';

/** The button that shows and hides the weights on the pet's page. */
const weights = (page: Page, name = 'Weight') =>
  page.locator('kui-filter-group').getByRole('button', { name });

test('an owner finds a pet, hides it and brings it back', async ({ page, isMobile }) => {
  await logIn(page);
  await page.goto('#/dashboard/animals');
  await expect(pageButton(page, 'Bello')).toBeVisible();
  // Coco starts out hidden and Bello visible, which lets the filter show a difference in both
  // directions.
  await expect(pageButton(page, 'Coco')).toBeHidden();
  await expectAccessible(page);

  // Sets the filter to one status. The dialog is checked for accessibility while it is still open,
  // and OK then applies the choice.
  const choose = async (status: string) => {
    await page.getByRole('button', { name: 'Filter' }).click();
    await dialog(page).getByText(status).click();
    await expectAccessible(page);
    await dialog(page).getByRole('button', { name: 'OK' }).click();
  };
  await choose('Hidden pets');
  await expect(pageButton(page, 'Coco')).toBeVisible();
  await expect(pageButton(page, 'Bello')).toBeHidden();
  await choose('All pets');
  await expect(pageButton(page, 'Coco')).toBeVisible();

  // Slows the answers down so that the loading message stays long enough to be seen.
  await setFaults(page, { delay: 700 });
  await pageButton(page, 'Bello').click();
  await expect(page.getByRole('status')).toHaveText('Loading…');
  // Whoever cannot see the new page is led to it.
  await expect(page.getByRole('heading', { name: 'Bello', level: 1 })).toBeFocused();
  await setFaults(page, {});
  await expect(page.getByText('Border Collie')).toBeVisible();
  await expect(weights(page)).toBeEnabled();
  await expectAccessible(page);

  // The exact name keeps this apart from "Bello (Whitfield)". On a phone the button is not
  // expected to be visible, hence the two conditions below.
  const avatar = page.getByRole('button', { name: 'Bello', exact: true });
  const menu = page.getByRole('main').getByRole('button', { name: 'More' }).first();
  if (!isMobile) await expect(avatar).toBeVisible();
  await menu.click();
  const entry = page.getByRole('button', { name: 'Hide pet' });
  // The entry must appear below the button that opened the menu. A box is null when its element is
  // not visible. Number then gives NaN, and no comparison with NaN succeeds, so a missing button
  // fails the test too.
  const [button, opened] = [await menu.boundingBox(), await entry.boundingBox()];
  expect(opened?.y).toBeGreaterThan(Number(button?.y));
  await entry.click();
  await dialog(page, 'Hide pet').getByRole('button', { name: 'Hide' }).click();
  await expect(avatar).toBeHidden();
  await menu.click();
  await page.getByRole('button', { name: 'Show pet again' }).click();
  await dialog(page, 'Show pet again').getByRole('button', { name: 'Show again' }).click();
  if (!isMobile) await expect(avatar).toBeVisible();
});

test('an English owner keeps the first weight of a pet in pounds', async ({ page }) => {
  await logIn(page);
  await openPet(page, 'Mimi');
  // Without a weight there is nothing to show. The test ends in this state again, after the weight
  // has been deleted.
  await expect(weights(page)).toHaveAttribute('aria-disabled', 'true');

  const passport = page.locator('kui-button-card');
  await passport.getByRole('button', { name: 'More' }).click();
  await page.locator('kui-context-menu').getByRole('button', { name: 'Weight' }).click();
  await expect(dialog(page)).toContainText('No weight recorded yet');
  await dialog(page).getByRole('button', { name: 'Add weight' }).click();
  await expect(dialog(page)).toContainText('lb');
  await expectAccessible(page);
  await dialog(page).getByRole('textbox', { name: 'Weight' }).fill('9.5');
  await dialog(page).getByRole('button', { name: 'Save' }).click();
  // 9.5 is shown with two decimals in pounds, and the bracket shows that something follows it.
  await expect(dialog(page)).toContainText('9.50 lb (');
  await expectAccessible(page);
  await dialog(page).getByRole('button', { name: 'Close' }).click();

  await weights(page).click();
  await expect(page.locator('kal-weight-widget')).toContainText('9.50 lb (');
  await page.getByRole('button', { name: 'All weights' }).click();
  await dialog(page).getByRole('button', { name: 'Delete' }).click();
  // The list behind the question has a Delete button as well, so the second press is limited to
  // the dialog with this title.
  const question = dialog(page, 'Delete weight');
  await expect(question).toContainText('9.50 lb');
  await question.getByRole('button', { name: 'Delete' }).click();
  await expect(dialog(page)).toContainText('No weight recorded yet');
  await dialog(page).getByRole('button', { name: 'Close' }).click();
  await expect(weights(page)).toHaveAttribute('aria-disabled', 'true');
});

test('a German owner weighs in kilograms', async ({ page }) => {
  await acceptTerms(page, 'jonas@example.org');
  await logIn(page, 'jonas@example.org');
  await openPet(page, 'Luna');
  await weights(page, 'Gewicht').click();
  await page.getByRole('button', { name: 'Gewicht eintragen' }).click();

  const field = dialog(page).getByRole('textbox', { name: 'Gewicht' });
  const save = dialog(page).getByRole('button', { name: 'Speichern' });
  // German writes decimals with a comma. The point is not reinterpreted: the text stays as typed
  // and can't be saved.
  await field.fill('0.5');
  await field.blur();
  await expect(field).toHaveValue('0.5');
  await expect(save).toBeDisabled();
  // Leaving the field rounds to three decimals, so 12,3456 becomes 12,346.
  await field.fill('12,3456');
  await field.blur();
  await expect(field).toHaveValue('12,346');

  // Catches the next POST from here on, so it has to stand directly before the save.
  const sent = page.waitForRequest((request) => request.method() === 'POST');
  await save.click();
  // The rounded number is sent, not the text with the comma. Further fields in the request are
  // ignored by this comparison.
  expect((await sent).postDataJSON()).toMatchObject({
    weight: 12.346,
    estimated: false,
    usesPoundsInsteadOfKilograms: false,
  });
  await expect(page.locator('kal-weight-widget')).toContainText('12,346 kg (');
});

test('a weight that is refused can be sent again', async ({ page }) => {
  await logIn(page);
  await openPet(page, 'Rex');
  await weights(page).click();
  await page.getByRole('button', { name: 'Add weight' }).click();
  const field = dialog(page).getByRole('textbox', { name: 'Weight' });
  await field.fill('68');
  // Set after the form has opened, so that the refusal meets the save.
  await setFaults(page, { failingPath: '/api/patient/weights', failingStatus: 400 });
  await dialog(page).getByRole('button', { name: 'Save' }).click();
  await expect(dialog(page).getByRole('alert')).toContainText('couldn’t save');
  // The refused entry must still be there, formatted from 68 to 68.00, so that the owner need not
  // type it again.
  await expect(field).toHaveValue('68.00');
  await expectAccessible(page);

  await setFaults(page, {});
  await dialog(page).getByRole('button', { name: 'Save' }).click();
  await expect(field).toBeHidden();
  await expect(page.locator('kal-weight-widget')).toContainText('68.00 lb (');
});

test('what is late stays with its pet', async ({ page }) => {
  await logIn(page);
  await openPet(page, 'Rex');
  // Kept so that the test can go straight to Rex later, while Bello's save is still under way.
  const rexPage = page.url();
  await openPet(page, 'Bello');
  await weights(page).click();
  await page.getByRole('button', { name: 'Add weight' }).click();
  await dialog(page).getByRole('textbox', { name: 'Weight' }).fill('99');
  // The save is sent under the delay, which ends as soon as the request is out. Rex's page is then
  // not slowed down along with it.
  await setFaults(page, { delay: 2000 });
  const sent = page.waitForRequest((request) => request.method() === 'POST');
  await dialog(page).getByRole('button', { name: 'Save' }).click();
  // Holds the promise of the response without waiting for it. It is awaited further down, once
  // Rex's page is open.
  const answer = (await sent).response();
  await setFaults(page, {});

  await page.goto(rexPage);
  await expect(page.getByRole('heading', { name: 'Rex', level: 1 })).toBeVisible();
  await weights(page).click();
  const widget = page.locator('kal-weight-widget');
  // Looked at before and after the late answer: Rex's own weight has to stay the same both times.
  await expect(widget).toContainText('31.200 kg (');
  await answer;
  await expect(page.getByRole('dialog').filter({ visible: true })).toHaveCount(0);
  await expect(widget).toContainText('31.200 kg (');
  await expect(page.getByText('99.00')).toHaveCount(0);

  await openPet(page, 'Bello');
  await weights(page).click();
  // The weight was not lost, it belongs to Bello.
  await expect(widget).toContainText('99.00 lb (');
});
