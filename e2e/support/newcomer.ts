import type { Page } from '@playwright/test';
import { DEMO_PASSWORD } from '../../demo/data/owners.ts';
import { chooseConsultation, pickTime } from './booking';
import { fillAddress } from './forms';
import { choose, dialog, field, next, press } from './screen';
import { expect, expectAccessible } from './test';

export const NEWCOMER = 'nora@example.org';

/** From the page of a practice's link to the step that offers to reserve the time, which it returns. */
export async function chooseTimeAsNewcomer(page: Page, time: string | RegExp): Promise<string> {
  await page.getByRole('button', { name: 'Reserve an appointment' }).click();
  await next(page);
  await chooseConsultation(page);
  await next(page);
  const picked = await pickTime(page, time);
  await next(page);
  return picked;
}

export async function enterPersonAndDog(page: Page): Promise<void> {
  await choose(page, 'Salutation', 'Ms');
  await field(page, 'First name').fill('Nora');
  await field(page, 'Last name').fill('Field');
  await field(page, 'Mobile phone').fill('07700 900123');
  await fillAddress(page);
  await next(page);
  await field(page, 'Name').fill('Toffee');
  await field(page, 'Species').fill('Dog');
  await field(page, 'Breed').fill('Beagle');
  await field(page, 'Date of birth').fill('01/05/2020');
  await choose(page, 'Sex', 'Male');
  await next(page);
}

/** The steps that a check-in and a reservation share, from the personal data to the agreed terms. */
export async function enterNewcomer(page: Page): Promise<void> {
  await enterPersonAndDog(page);
  await field(page, 'E-mail address').fill(NEWCOMER);
  await field(page, 'Password').fill(DEMO_PASSWORD);
  await field(page, 'Repeat password').fill(DEMO_PASSWORD);
  await expectAccessible(page);
  await next(page);
  await page.getByRole('switch', { name: /^Terms of use/ }).check();
  await page.getByRole('switch', { name: /^Privacy policy/ }).check();
}

/** Reserves the chosen time, and registers up to the e-mail with the link. */
export async function reserveAndRegister(page: Page): Promise<void> {
  await press(page, 'Reserve');
  await press(page, 'Create account');
  await enterNewcomer(page);
  await next(page);
}

/** In the check-in, once the newcomer has an account. */
export async function checkInDog(page: Page): Promise<void> {
  await press(page, 'Toffee');
  await next(page);
  await press(page, 'Check in now');
  await expect(dialog(page)).toContainText('now knows you’re here');
  await press(page, 'Close');
}
