import type { Page } from '@playwright/test';
import { dialog } from './pets';

export const button = (page: Page, name: string | RegExp) =>
  dialog(page).getByRole('button', { name, exact: true });

export async function next(page: Page): Promise<void> {
  await button(page, 'Next').click();
}

export async function chooseConsultation(page: Page): Promise<void> {
  await page.getByRole('textbox', { name: 'Reason for the visit' }).click();
  await button(page, 'Consultation').click();
}

/** In a week of the coming month, where no day is partly over. */
export async function pickTime(page: Page, time: string | RegExp): Promise<void> {
  await button(page, 'Next month').click();
  await button(page, /free appointments/)
    .nth(10)
    .click();
  await button(page, time).first().click();
}

/** From the time step to the booking request. */
export async function confirm(page: Page): Promise<void> {
  await next(page);
  await next(page);
  await button(page, 'Book appointment').click();
}
