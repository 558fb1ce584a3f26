import { expect, type Page } from '@playwright/test';

const ANY_ID = '00000000-0000-4000-8000-000000000000';

/** Follows the link of the newest e-mail to somebody. */
export async function followLink(page: Page, email: string): Promise<void> {
  await page.goto('demo/mailbox');
  const mails = page.getByRole('listitem').filter({ hasText: `To ${email},` });
  await mails.first().getByRole('link').click();
}

/** Follows a link on a practice's web site, which the mailbox page lists at its foot. */
export async function followPracticeLink(
  page: Page,
  practice: string,
  link: 'Book an appointment' | 'check in',
): Promise<void> {
  await page.goto('demo/mailbox');
  const entry = page.getByRole('listitem').filter({ hasText: practice });
  await entry.getByRole('link', { name: link }).click();
}

/** The vets see all animals that have checked in, while the page stays open. */
export async function treatWaitingAnimals(page: Page): Promise<void> {
  const control = await page.context().newPage();
  await control.goto('demo/control');
  await control.getByRole('button', { name: 'Treat them' }).click();
  await expect(control.getByRole('button', { name: 'Treat them' })).toBeDisabled();
  await control.close();
}

/** Sends an API request as an owner in a separate session, for steps that are not under test. */
export async function requestAs(
  page: Page,
  email: string,
  method: string,
  path: string,
  data?: object,
): Promise<unknown> {
  const headers = { 'api-version': '15' };
  const login = await page.request.post('api/account/login', {
    headers,
    data: { email, password: 'Pfote-2026', clientId: ANY_ID, whiteLabelId: ANY_ID },
  });
  const { token } = await login.json();
  const answer = await page.request.fetch(path, {
    method,
    data,
    headers: { ...headers, authorization: token },
  });
  const text = await answer.text();
  return text ? JSON.parse(text) : null;
}
