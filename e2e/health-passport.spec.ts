import type { Page } from '@playwright/test';
import { openPet } from './support/pets';
import { expect, expectAccessible, logIn, test } from './support/test';

/** By its exact name: the closed filter dialog's name contains that of the health record. */
const dialog = (page: Page, name: string) => page.getByRole('dialog', { name, exact: true });

async function openFromPassport(page: Page, entry: string): Promise<void> {
  await logIn(page);
  await openPet(page, 'Bello');
  await page.getByRole('button', { name: entry, exact: true }).click();
}

test('an owner reads a long PDF and an ECG of a health record', async ({ page }) => {
  await page.emulateMedia({ reducedMotion: 'reduce' });
  await openFromPassport(page, 'Health record');
  const records = dialog(page, 'Health record');
  await records.getByText('Heart check before the holiday').click();
  await expectAccessible(page);

  await records.getByRole('button', { name: 'Open picture' }).first().click();
  const pdf = dialog(page, 'Documents');
  await expect(pdf.getByText('Long-term ECG')).toBeInViewport();
  await pdf.getByRole('button', { name: 'Page list' }).click();
  await pdf.getByRole('button', { name: 'Page 15 of 20' }).click();
  await pdf.getByRole('button', { name: 'Zoom in' }).click({ clickCount: 2 });
  await expectAccessible(page);
  await expect(pdf.getByText('Heart rate in hour 14')).toBeInViewport();
  const download = page.waitForEvent('download');
  await pdf.getByRole('button', { name: 'Download' }).click();
  expect((await download).suggestedFilename()).toMatch(/^Bello Documents [\d-]{10}\.pdf$/);
  await pdf.getByRole('button', { name: 'Close' }).click();

  await records.getByRole('button', { name: 'Open picture' }).last().click();
  const frame = dialog(page, 'ECG').getByTitle('viewer');
  await expect(frame.contentFrame().locator('img')).toBeVisible();
  await expect(frame).toBeFocused();
});

test('an owner records an allergy', async ({ page }) => {
  await openFromPassport(page, 'Medical data');
  const view = dialog(page, 'Medical data');
  await expect(view).toContainText('Oat shampoo');
  await expectAccessible(page);
  await view.getByRole('button', { name: 'What a vet should know: Edit' }).click();

  const editor = dialog(page, 'What a vet should know');
  await expect(editor.getByText('Oat shampoo')).toBeVisible();
  await expectAccessible(page);
  await editor.getByRole('button', { name: 'Add entry' }).first().click();
  const form = dialog(page, 'Add intolerance or allergy');
  await form.getByRole('button', { name: /choose/i }).click();
  await dialog(page, 'Intolerance or allergy').getByText('Grass pollen').click();
  await expectAccessible(page);
  await form.getByRole('button', { name: 'Apply' }).click();
  await editor.getByRole('button', { name: 'Save' }).click();
  await expect(editor).toBeHidden();

  await page.reload();
  await page.getByRole('button', { name: 'Medical data', exact: true }).click();
  await expect(view).toContainText('Grass pollen');
});
