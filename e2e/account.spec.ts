/*
 * Checks the account page panel by panel: e-mail address, postal address, password, appearance,
 * avatar, connected devices and deletion. Most tests log in and wait for the complete page first,
 * then open a panel's dialog, change something and look for the result in the page. Where a change
 * needs a confirmation by mail, the test follows the link from the mailbox in the same browser
 * page.
 */
import type { Page } from '@playwright/test';
import { followLink } from './support/demo-backend';
import { fillAddress } from './support/forms';
import { dialog, press } from './support/screen';
import { expect, expectAccessible, logIn, test, waitForIdleTime } from './support/test';

/**
 * The exact name matters: by default Playwright also accepts a part of it in any case, and
 * "Address" would find the panel "E-mail address" too.
 */
const panelButtons = (page: Page, name: string) =>
  page.getByRole('main').getByRole('group', { name, exact: true }).getByRole('button');
/**
 * A panel's first button opens its dialog, while the tests unfold the panel with its last.
 */
const edit = (page: Page, name: string) => panelButtons(page, name).first().click();

/**
 * The count makes sure that all panels are there before a test goes on. The loop over them below
 * depends on it, because all() returns what it finds at once and does not wait.
 */
async function openAccount(page: Page, email?: string): Promise<void> {
  await logIn(page, email);
  await page.goto('#/dashboard/account');
  await expect(page.locator('kui-accordion-item')).toHaveCount(11);
  await waitForIdleTime(page);
}

test('the panels and the longer dialogs are usable by everyone', async ({ page }) => {
  test.slow();
  await openAccount(page);
  for (const panel of await page.locator('kui-accordion-item').all()) {
    await panel.getByRole('button').nth(1).click();
  }
  await expect(page.getByText('Windows, Firefox')).toBeVisible();
  await expectAccessible(page);
  for (const name of ['Password', 'Features', 'Notifications']) {
    await edit(page, name);
    // Waits for the dialog's content, as the accessibility check would otherwise judge a dialog
    // that is still empty.
    await expect(dialog(page).locator('input:visible').first()).toBeVisible();
    await expectAccessible(page);
    await press(page, 'Close');
  }
});

test('a new e-mail address counts once its link was followed', async ({ page }) => {
  await openAccount(page);
  await panelButtons(page, 'E-mail address').last().click();
  await edit(page, 'E-mail address');
  await dialog(page).getByRole('textbox', { name: 'New e-mail' }).fill('anna.new@example.org');
  await expectAccessible(page);
  await press(page, 'Save');
  await expect(dialog(page)).toBeHidden();
  // Saving alone changes nothing yet: the page goes on showing the old address until the link sent
  // to the new one is followed.
  await expect(page.getByRole('main').getByText('anna@example.org')).toBeVisible();

  await followLink(page, 'anna.new@example.org');
  await expect(page.getByRole('heading', { name: 'E-mail address changed' })).toBeVisible();
  await page.goto('#/dashboard/account');
  await panelButtons(page, 'E-mail address').last().click();
  await expect(page.getByRole('main').getByText('anna.new@example.org')).toBeVisible();
});

test('a newcomer enters a first address', async ({ page }) => {
  // No login comes before this, so the link itself has to lead the newcomer into the dashboard.
  await followLink(page, 'unconfirmed@example.org');
  await page.getByRole('button', { name: 'Let’s go' }).click();
  await expect(page).toHaveURL(/#\/dashboard/);
  await page.goto('#/dashboard/account');
  await panelButtons(page, 'Address').last().click();
  await edit(page, 'Address');
  await fillAddress(page);
  await press(page, 'Done');
  await expect(dialog(page)).toBeHidden();
  await expect(page.getByRole('main').getByText('1 High Street')).toBeVisible();
});

test('the colour scheme and a new password outlast a reload, and so does the session', async ({
  page,
}) => {
  await openAccount(page);
  await edit(page, 'Password');
  const fields = dialog(page).getByRole('textbox');
  // Filled by position: the current password first, then the new one twice.
  for (const [index, text] of ['Pfote-2026', 'Tatze-2027', 'Tatze-2027'].entries()) {
    await fields.nth(index).fill(text);
  }
  await press(page, 'Save');
  await edit(page, 'Appearance');
  await press(page, 'Dark');
  await press(page, 'Save');
  await expect(page.locator('html')).toHaveClass(/dark/);

  await page.reload();
  // The account page is back without a login, which shows that the session has survived.
  await expect(panelButtons(page, 'Appearance').first()).toBeVisible();
  await expect(page.locator('html')).toHaveClass(/dark/);

  // The pages outside of the dashboard load no profile.
  await page.goto('#/no-such-page');
  // Going to another hash does not load the document again, so the reload is what puts the colour
  // scheme to the test here.
  await page.reload();
  await expect(page.getByRole('heading', { name: 'couldn’t find this page' })).toBeVisible();
  await expect(page.locator('html')).toHaveClass(/dark/);
  // Logging in with the new password shows that the backend has stored it.
  await logIn(page, 'anna@example.org', 'Tatze-2027');
});

test('the header and the top bar follow the avatar', async ({ page }) => {
  await openAccount(page);
  // Finds uploaded pictures only, by their path. Two are expected after the upload, one in the
  // header and one in the top bar, and none after the deletion.
  const uploaded = page.locator('img[src*="/uploads/"]');
  const editAvatar = async () => {
    await page.getByRole('main').getByRole('button', { name: 'More actions' }).click();
    await page.getByRole('button', { name: 'Change profile picture' }).click();
  };
  // A screenshot of the page serves as the picture, so no image file has to be kept for the test.
  const picture = { name: 'me.png', mimeType: 'image/png', buffer: await page.screenshot() };

  await editAvatar();
  // Waiting begins before the click, or the event could pass unnoticed.
  const chooser = page.waitForEvent('filechooser');
  await press(page, 'Choose a photo');
  await (await chooser).setFiles(picture);
  await press(page, 'Done');
  await expect(dialog(page)).toBeHidden();
  await expect(uploaded).toHaveCount(2);

  await editAvatar();
  await press(page, 'Delete');
  await expect(uploaded).toHaveCount(0);
});

test('removing this device leads to the login page without asking for the list again', async ({
  page,
}) => {
  await openAccount(page);
  await edit(page, 'Connected devices');
  await dialog(page).getByRole('button', { name: 'Delete' }).first().click();
  const requests: string[] = [];
  // Recording starts once the dialog is open, so loading the list for the dialog itself does not
  // count.
  page.on('request', (request) => requests.push(request.url()));
  await press(page, 'Log out');
  await expect(page.getByRole('button', { name: 'Log in' })).toBeVisible();
  await expect(page.getByRole('alert')).toHaveCount(0);
  // Compares the end of the URL: a request for a single device, with something after this path,
  // would not be taken for the list.
  expect(requests.filter((url) => url.endsWith('/api/account/tokens'))).toEqual([]);
});

test('the deletion starts here and ends with the link in the mailbox', async ({ page }) => {
  // This owner uses the application in Dutch, hence the label of the next button.
  await openAccount(page, 'sanne@example.org');
  await page.locator('kui-accordion-item').last().getByRole('button').first().click();
  await press(page, 'Account verwijderen');
  await expect(dialog(page).getByRole('status')).toBeVisible();
  await expectAccessible(page);

  await followLink(page, 'sanne@example.org');
  // Accepts both languages, English or Dutch.
  await expect(page.getByRole('heading', { name: /has been deleted|is verwijderd/ })).toBeVisible();
});
