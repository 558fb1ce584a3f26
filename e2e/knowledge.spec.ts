import { expect, expectAccessible, logIn, test, waitForIdleTime } from './support/test';

test('an owner reads an article, saves it and finds it again in another language', async ({
  page,
}) => {
  await logIn(page);
  await page.goto('#/dashboard/good-to-know');
  await page.getByRole('button', { name: 'Search', exact: true }).click();
  await page.getByRole('textbox', { name: 'Search term' }).fill('operation collar');
  await page.getByRole('button', { name: 'Home from an operation' }).click();

  const article = page.getByRole('dialog');
  await article.getByRole('button', { name: 'Ring the practice when' }).click();
  await expect(article.getByRole('heading', { name: 'Ring the practice when' })).toBeInViewport();
  await expectAccessible(page);
  const bookmark = article.getByRole('button', { name: 'Save for later' }).last();
  await bookmark.click();
  await expect(bookmark).toHaveAttribute('aria-pressed', 'true');
  await article.getByRole('button', { name: 'Close' }).click();

  await page.getByRole('button', { name: 'Saved' }).click();
  await page.getByRole('textbox', { name: 'Language of the articles' }).click();
  await page.getByRole('button', { name: /German|Deutsch/ }).click();
  await expect(page.getByRole('button', { name: 'Nach der Operation zu Hause' })).toBeVisible();
  await expectAccessible(page);
});

test('an owner in an emergency finds first aid, the dose of chocolate and whom to call', async ({
  page,
}) => {
  await logIn(page);
  await page.goto('#/dashboard/emergency');
  await expect(page.locator('a[href^="tel:"]').first()).toBeVisible();
  const slides = page.locator('kui-carousel img');
  await expect(slides.first()).toHaveAttribute('alt', /Blue tongue or gums/);
  const countLoaded = (images: HTMLImageElement[]) =>
    images.filter((one) => one.naturalWidth).length;
  await expect.poll(() => slides.evaluateAll(countLoaded)).toBe(8);
  await expectAccessible(page);

  // After a release, the host may no longer have the files of the running version.
  await waitForIdleTime(page);
  await page.route('**/*.js', (route) => route.fulfill({ status: 404 }));
  await page.getByRole('button', { name: 'First aid' }).click();
  await expect(page.getByText('Articles found: 5')).toBeVisible();
  await page.getByRole('textbox', { name: 'Species' }).click();
  await page.getByRole('button', { name: /^Horse/ }).click();
  await expect(page.getByText('Articles found: 1')).toBeVisible();
  await expectAccessible(page);
  await page.getByRole('button', { name: 'Stop a bleeding wound' }).click();
  await expect(page.getByRole('heading', { name: 'Go at once when' })).toBeVisible();
  await page.getByRole('button', { name: 'Close' }).last().click();
  await page.getByRole('button', { name: 'Close' }).click();

  await page.waitForLoadState('networkidle');
  await page.context().setOffline(true);
  await page.getByRole('button', { name: 'Chocolate calculator' }).click();
  await page.getByRole('textbox', { name: 'Dog’s weight' }).fill('20');
  await page.getByRole('textbox', { name: 'Amount eaten' }).fill('200');
  await page.getByRole('textbox', { name: 'Kind of chocolate' }).click();
  await page.getByRole('button', { name: /Milk/ }).click();
  await page.getByRole('button', { name: 'Calculate', exact: true }).click();
  await expect(page.getByText(/50.706 mg.*life-threatening/)).toBeInViewport();
  await expect(page.getByRole('dialog').locator('a[href^="tel:"]').first()).toBeVisible();
  await expectAccessible(page);
});
