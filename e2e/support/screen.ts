import { expect, type Page } from '@playwright/test';

/** The topmost dialog, of that name if one is given. */
export const dialog = (page: Page, name?: string) =>
  page.getByRole('dialog', { name }).and(page.locator(':not([inert])')).last();

/** A button of the topmost dialog. */
export const button = (page: Page, name: string | RegExp) =>
  dialog(page).getByRole('button', { name, exact: true });

/** A button of the page beneath the dialogs. */
export const pageButton = (page: Page, name: string | RegExp) =>
  page.getByRole('main').getByRole('button', { name, exact: true });

export const field = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true });

/** Presses a button of the topmost dialog: of two "Close" buttons, the one below the content. */
export const press = (page: Page, name: string | RegExp) => button(page, name).last().click();

export const next = (page: Page) => press(page, 'Next');

/** Picks an item of a select field. */
export async function choose(page: Page, select: string, item: string | RegExp): Promise<void> {
  await field(page, select).click();
  await button(page, item).click();
}

/** A key comes at once, unlike a click: without the wait, a second one would still be for the layer that is closing. */
export async function pressEscape(page: Page): Promise<void> {
  await page.evaluate(
    () => new Promise((done) => requestAnimationFrame(() => requestAnimationFrame(done))),
  );
  await page.keyboard.press('Escape');
}

/**
 * Presses Back as on Android, for the topmost layer. To the browser it is the same request as Escape, but the page sees
 * no key.
 */
export async function pressBack(page: Page): Promise<void> {
  await page.evaluate(() =>
    addEventListener('keydown', (event) => event.stopImmediatePropagation(), {
      capture: true,
      once: true,
    }),
  );
  await pressEscape(page);
}

/** Presses Back as in other browsers, for the topmost layer. They show the former address until the page takes over. */
export async function goBackInPage(page: Page): Promise<void> {
  const address = page.url();
  await page.goBack();
  await expect(page).toHaveURL(address);
}
