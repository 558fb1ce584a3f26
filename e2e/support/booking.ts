import type { Page } from '@playwright/test';
import { button, choose, next } from './screen';

export async function chooseConsultation(page: Page): Promise<void> {
  await choose(page, 'Reason for the visit', 'Consultation');
}

/** In a week of the coming month, where no day is partly over. Returns the time as HH:mm. */
export async function pickTime(page: Page, time: string | RegExp): Promise<string> {
  await button(page, 'Next month').click();
  await button(page, /available appointments/)
    .nth(10)
    .click();
  const slot = button(page, time).first();
  await slot.click();
  return new Date(`1 January 2000 ${await slot.innerText()}`).toTimeString().slice(0, 5);
}

/** From the time step to the booking request. */
export async function confirm(page: Page): Promise<void> {
  await next(page);
  await next(page);
  await button(page, 'Book appointment').click();
}
