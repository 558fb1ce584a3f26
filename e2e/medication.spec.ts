/*
 * Takes a dose from the dosage table into a reminder, records one dose as given, and deletes a
 * reminder while its doses are on the pet's page. Both tests reach the medication dialog through
 * the menu on the pet's card. They compare numbers before and after a step, so they depend on the
 * data that Bello starts with.
 */
import { openPet } from './support/pets';
import { button, press } from './support/screen';
import { expect, expectAccessible, logIn, test } from './support/test';

test('an owner sets a reminder from the dosage database, and records a dose', async ({ page }) => {
  // Looks for accessibility faults six times, which takes long on a busy machine.
  test.slow();
  // Hides the imported helper of the same name within this test. The last match is taken, since a
  // name can occur more than once on the page.
  const button = (name: string | RegExp) => page.getByRole('button', { name, exact: true }).last();
  const field = (name: string) => page.getByRole('textbox', { name, exact: true }).last();
  await logIn(page);
  await openPet(page, 'Bello');
  await page.locator('kui-button-card').getByRole('button', { name: 'More' }).click();
  await page.locator('kui-context-menu').getByRole('button', { name: 'Medication' }).click();
  await expect(button(/reserve pack/)).toBeVisible();
  await expectAccessible(page);

  await button(/reserve pack/).click();
  await field('What is it for?').click();
  await page.getByText('Joint pain').click();
  // The amount in this row is the one the reminder must offer below without being typed.
  await expect(page.getByRole('row', { name: /Bello: 18.400 kg/ })).toContainText('1.5 tablets');
  await expectAccessible(page);

  await button('Set reminder').click();
  await expect(field('Amount per dose')).toHaveValue('1.5');
  // 48 hours ahead is the day after tomorrow, written day first as the field expects. The new
  // doses therefore leave today's count alone.
  await field('First day').fill(new Date(Date.now() + 48 * 3_600_000).toLocaleDateString('en-GB'));
  await button('Add time').click();
  await expect(page.getByText('Doses in total: 10.')).toBeVisible();
  await expectAccessible(page);
  await button('Save').click();
  await button('Upcoming').click();
  // The total announced before saving must be the number of doses that are really listed.
  await expect(page.locator('kal-medication-assignment')).toHaveCount(10);

  await page.keyboard.press('Escape');
  // The lookahead refuses a name that goes on with a comma, so "Metamizole 500 mg, ..." is not
  // pressed.
  await button(/^Metamizole 500 mg(?!,)/).click();
  await expect(button('Today 3')).toBeVisible();
  await page.locator('kal-medication-assignment').first().click();
  await page.locator('kal-assignment-state').first().getByRole('button').click();
  await expect(button('Done')).toBeVisible();
  await expectAccessible(page);
  await button('Done').click();
  await expect(page.locator('kal-assignment-state').first()).toContainText('Given');
  await expectAccessible(page);
  await page.keyboard.press('Escape');
  // One of the three doses of today is given, which leaves two.
  await expect(button('Today 2')).toBeVisible();
});

test('the page asks for no more doses once their reminder is deleted', async ({ page }) => {
  await logIn(page);
  await openPet(page, 'Bello');
  // A locator searches anew at each use, so this one can count the doses before and after the
  // deletion.
  const due = page
    .locator('kal-timeline-entry')
    .filter({ hasText: 'Metamizole' })
    .filter({ hasText: 'Confirm dose' });
  // Without a dose in view first, a count of zero at the end would prove nothing.
  await expect(due.first()).toBeVisible();

  await page.locator('kui-button-card').getByRole('button', { name: 'More' }).click();
  await page.locator('kui-context-menu').getByRole('button', { name: 'Medication' }).click();
  await button(page, /^Metamizole 500 mg(?!,)/).click();
  await press(page, 'Delete reminder');
  await press(page, 'Delete');
  await expect(button(page, 'Set reminder')).toBeVisible();
  await expect(due).toHaveCount(0);
});
