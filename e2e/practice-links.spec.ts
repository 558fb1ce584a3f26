import { expect, logIn, test } from './support/test';

test('a practice’s link for appointments leads visitors and owners to their own pages', async ({
  page,
}) => {
  await page.goto('#/signin/appointment-registration-start/city-clinic/greenwich');
  await expect(page.getByRole('heading', { name: 'Book an appointment' })).toBeVisible();

  await logIn(page);
  await page.goto('#/signin/appointment-registration-start/city-clinic/greenwich');
  await expect(page).toHaveURL(/#\/dashboard\/appointment\/make\/eVet\/city-clinic\/greenwich$/);
  await page.goto('#/signin/appointment-registration-start/city-clinic');
  await expect(page).toHaveURL(/#\/dashboard\/appointment\/make\/eVet\/city-clinic$/);
});

for (const address of [
  '#/signin/appointment-registration-start/nobody',
  '#/dashboard/appointment/make/vet/nobody',
]) {
  test(`a practice that does not exist has no page at ${address}`, async ({ page }) => {
    if (address.includes('dashboard')) await logIn(page);
    await page.goto(address);
    await expect(page.getByRole('heading', { name: /couldn’t find this page/ })).toBeVisible();
  });
}

test('a link for the check-in without a practice leads to the login page', async ({ page }) => {
  await page.goto('#/signin/self-check-in-start');
  await expect(page).toHaveURL(/#\/signin\/login$/);
});
