/*
 * Checks that nothing of one owner is left for the next, whether it comes from a late response,
 * another tab or the browser's storage. Tabs opened from the same context share cookies and local
 * storage, which is how a logout in one can concern the other. delayResponse holds an answer back
 * and returns the function that releases it, so a test decides what happens in between.
 */
import type { Page } from '@playwright/test';
import { openPet } from './support/pets';
import { dialog, press } from './support/screen';
import { delayResponse, expect, expectHome, fillLogin, logIn, test } from './support/test';

async function openHealthRecord(page: Page): Promise<void> {
  await openPet(page, 'Bello');
  await page.getByRole('button', { name: 'Health record', exact: true }).click();
  await dialog(page, 'Health record').getByText('Heart check before the holiday').click();
}

/**
 * The argument is the name of the locator's own method, first or last, and is called as such
 * below.
 */
const openPicture = async (page: Page, which: 'first' | 'last') => {
  await openHealthRecord(page);
  const pictures = dialog(page).getByRole('button', { name: 'Open picture' });
  await pictures[which]().click();
};

/**
 * Hide is pressed twice: once in the menu and once to confirm. The request is sent after that.
 */
const hide = async (page: Page) => {
  await page.getByRole('main').getByRole('button', { name: 'More actions' }).first().click();
  await page.getByRole('button', { name: 'Hide' }).click();
  await press(page, 'Hide');
};

// Gives one test per row: what is asked for, the address to hold back, and the steps that send the
// request. "as const" keeps the three types apart by position.
for (const [what, url, begin] of [
  ['a report', '**/api/document/download/*', (page: Page) => openPicture(page, 'first')],
  ['an X-ray', '**/api/document/viewer*', (page: Page) => openPicture(page, 'last')],
  ['a changed list of animals', '**/api/patient', hide],
] as const) {
  test(`${what} that one owner has asked for does not reach the next`, async ({ page }) => {
    await logIn(page);
    await openPet(page, 'Bello');
    // The delay and the wait for the request must both be in place before the steps begin, or the
    // request could slip past them.
    const letGo = await delayResponse(page, url);
    const requested = page.waitForRequest(url);
    await begin(page);
    const request = await requested;

    await page.goto('#/dashboard/logout');
    await expect(page).toHaveURL(/#\/signin\/login/);
    await fillLogin(page, 'sanne@example.org');
    // Includes hidden buttons, so that the check also holds where the layout does not show the
    // animals in the bar.
    const animalInTopBar = (name: string) =>
      page.locator('kui-top-nav-bar').getByRole('button', { name, includeHidden: true });
    // The next owner's animals must have arrived before the old answer is released, otherwise it
    // would not meet the new session.
    await expect(animalInTopBar('Pip')).toBeAttached();
    letGo();
    // The logout may have cancelled the request, in which case there is no response to wait for.
    // Both outcomes are fine.
    await request.response().catch(() => null);
    await page.goto('#/dashboard/animals');
    await expect(page.getByRole('main').getByRole('button', { name: 'Pip' })).toBeVisible();
    // A dialog marked inert is out of use and does not count.
    await expect(page.getByRole('dialog').and(page.locator(':not([inert])'))).toHaveCount(0);
    await expect(animalInTopBar('Bello')).toHaveCount(0);
  });
}

test('a logout in one tab takes the owner’s animals from view in the others', async ({ page }) => {
  await logIn(page);
  await openPet(page, 'Bello');
  const otherTab = await page.context().newPage();
  await otherTab.goto(page.url());
  await otherTab.goto('#/dashboard/logout');
  // This tab is not touched after the other's logout, so it must notice by itself.
  await expect(page.getByRole('button', { name: 'Log in' })).toBeVisible();
});

test('a logout also ends what another tab has logged in since', async ({ page }) => {
  await logIn(page);
  const otherTab = await page.context().newPage();
  await logIn(otherTab);
  await page.goto('#/dashboard/logout');
  for (const tab of [page, otherTab]) {
    await expect(tab.getByRole('button', { name: 'Log in' })).toBeVisible();
  }
});

test('during a save the browser asks the owner who reloads, but not about a logout', async ({
  page,
  questions,
}) => {
  await logIn(page);
  await openPet(page, 'Bello');
  const otherTab = await page.context().newPage();
  await otherTab.goto(page.url());
  // Keeps the save unfinished, since the question is expected during a save.
  const letGo = await delayResponse(page, '**/api/patient/visibility/*');
  await hide(page);
  await page.evaluate(() => location.reload());
  // shift gives undefined until the browser has asked, and the poll then tries again.
  await expect.poll(() => questions.shift()).toBe('beforeunload');

  await otherTab.goto('#/dashboard/logout');
  await expect(page.getByRole('button', { name: 'Log in' })).toBeVisible();
  letGo();
});

test('whoever logs in on the page of another owner’s animal starts at home', async ({ page }) => {
  await logIn(page);
  await openPet(page, 'Bello');
  const otherTab = await page.context().newPage();
  await otherTab.goto(page.url());
  await otherTab.goto('#/dashboard/logout');
  // The address still remembers the pet's page as the destination. The login below must not follow
  // it, because the pet belongs to someone else.
  await expect(page).toHaveURL(/destinationUrl=.*patient/);
  // The next owner must not get the colours of this one.
  await expect.poll(() => page.evaluate(() => localStorage.getItem('darkTheme'))).toBeNull();
  await fillLogin(page, 'sanne@example.org');
  await expect(page).toHaveURL(/#\/dashboard\/user-dashboard$/);
  await expectHome(page);
});
