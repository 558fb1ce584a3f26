import { type Locator, page } from 'vitest/browser';

/** The message of `kal-saving-failed`. */
export const NOT_SAVED = 'We couldn’t save this. Please try again.';

export const dialog = (name: string) => page.getByRole('dialog', { name });
export const topDialog = page.getByRole('dialog').last();
export const button = (name: string | RegExp, within: Pick<Locator, 'getByRole'> = page) =>
  within.getByRole('button', { name });
export const field = (name: string) => page.getByRole('textbox', { name });
/** Matches part of a text; the other locators match a whole name. */
export const text = (part: string) => page.getByText(part, { exact: false });

/** Picks an item of a `kui-select`. `position` tells selects with the same label apart. */
export async function choose(select: string, item: string, position = 0): Promise<void> {
  await field(select).nth(position).click();
  await topDialog.getByText(item).click();
}
