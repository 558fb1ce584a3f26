/*
 * Fills in forms that several journeys share. The helpers expect their form to be open already and
 * find fields by their English labels, so they don't work in a German session.
 */
import type { Page } from '@playwright/test';
import { choose, dialog, field, press } from './screen';
import { expectAccessible } from './test';

/**
 * Leaves the form unsent, so that callers such as addCard can go on filling in the rest.
 */
export async function fillAddress(page: Page): Promise<void> {
  await field(page, 'Street and house number').fill('1 High Street');
  await field(page, 'Postcode').fill('BN1 1AA');
  await field(page, 'Town or city').fill('Brighton');
  await choose(page, 'Country', 'United Kingdom');
}

/** In the payment dialog: adds a card that ends in 4444. */
export async function addCard(page: Page, holder: string): Promise<void> {
  // Narrowed to the section for cards, so the Add button of another section can't be pressed.
  const cards = dialog(page).locator('section', { hasText: 'Cards' });
  await cards.getByRole('button', { name: 'Cards: Add' }).click();
  await field(page, 'Name on card').fill(holder);
  await fillAddress(page);
  await field(page, 'Card number').fill('5555 5555 5555 4444');
  await field(page, 'Expiry').fill('12 / 60');
  await field(page, 'Security code').fill('123');
  await expectAccessible(page);
  await press(page, 'Done');
}

/** In the reminder dialog: one tablet a day, until the package is empty. */
export async function fillDailyTablet(page: Page, tablets: number): Promise<void> {
  await choose(page, 'Form, e.g. tablets', 'tablets');
  await choose(page, 'How it’s given', 'by mouth');
  await field(page, 'Amount per dose').fill('1');
  // At one tablet a day, a package of 30 lasts 30 days.
  await field(page, 'In the package on the first day').fill(String(tablets));
  await field(page, 'Repeat every').fill('1');
}
