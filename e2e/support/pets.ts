/*
 * Opens a pet from the list, and returns once the heading shows exactly its name.
 */
import { expect, type Page } from '@playwright/test';
import { pageButton } from './screen';

export async function openPet(page: Page, name: string): Promise<void> {
  await page.goto('#/dashboard/animals');
  await pageButton(page, name).click();
  await expect(page.getByRole('heading', { name, exact: true, level: 1 })).toBeVisible();
}
