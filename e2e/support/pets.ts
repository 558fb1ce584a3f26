import { expect, type Page } from '@playwright/test';

/** The topmost dialog, of that name if one is given. */
export const dialog = (page: Page, name?: string) =>
  page.getByRole('dialog', { name }).and(page.locator(':not([inert])')).last();
export const tile = (page: Page, name: string) =>
  page.getByRole('main').getByRole('button', { name, exact: true });

export async function openPet(page: Page, name: string): Promise<void> {
  await page.goto('#/dashboard/animals');
  await tile(page, name).click();
  await expect(page.getByRole('heading', { name, exact: true, level: 1 })).toBeVisible();
}
