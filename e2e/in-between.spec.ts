import type { Page } from '@playwright/test';
import { requestAs } from './support/demo-backend';
import { openPet } from './support/pets';
import { button, dialog, field, goBackInPage, next, pageButton, press } from './support/screen';
import { expect, logIn, setFaults, test, waitForIdleTime } from './support/test';

/** Keeps the requests to such a path waiting until the returned function is called. Lists them in `held`. */
async function hold(page: Page, path: RegExp) {
  const { promise: released, resolve } = Promise.withResolvers<null>();
  const held: string[] = [];
  await page.route(
    (url) => path.test(url.pathname),
    async (route) => {
      held.push(route.request().method());
      await released;
      await route.continue();
    },
  );
  return { held, release: () => resolve(null) };
}

/** Gives a press on where the button stands now: as a finger does, it does not wait until that can be pressed. */
async function pressAt(page: Page, name: string): Promise<() => Promise<void>> {
  const box = await button(page, name).first().boundingBox();
  if (!box) throw new Error(`no button ${name}`);
  return () => page.mouse.click(box.x + box.width / 2, box.y + box.height / 2);
}

/** Follows an e-mail's link in the tab where the application is open. */
async function followLinkHere(page: Page, email: string): Promise<void> {
  const mailbox = await page.context().newPage();
  await mailbox.goto('demo/mailbox');
  const mails = mailbox.getByRole('listitem').filter({ hasText: `To ${email},` });
  const link = await mails.first().getByRole('link').getAttribute('href');
  await mailbox.close();
  await page.goto(link?.replace('../', '') ?? '');
}

test('a check-in stays open until it has been sent, and is sent once', async ({ page }) => {
  await logIn(page);
  await page.goto('#/dashboard/animals');
  await page.goto('#/signin/self-check-in-start/park-vets');
  await button(page, 'Rex').click();
  await next(page);
  const { held, release } = await hold(page, /self-check-in$/);
  const close = await pressAt(page, 'Close');
  const again = await pressAt(page, 'Check in now');
  await press(page, 'Check in now');
  await expect.poll(() => held).toHaveLength(1);
  await close();
  await again();
  await page.keyboard.press('Escape');
  await page.goBack();
  await expect(dialog(page, 'Check-in')).toBeVisible();

  release();
  await expect(dialog(page)).toContainText('You’re checked in');
  expect(held).toHaveLength(1);
});

test('a failed save keeps what was typed, also when the owner has pressed Back meanwhile', async ({
  page,
}) => {
  await logIn(page);
  await openPet(page, 'Bello');
  await page.getByRole('button', { name: 'Medical data', exact: true }).click();
  await press(page, 'What a vet should know: Edit');
  await expect(button(page, 'Add entry').first()).toBeEnabled();
  const addEntry = await pressAt(page, 'Add entry');
  const { held, release } = await hold(page, /medical-data$/);
  await press(page, 'Save');
  await expect.poll(() => held).toHaveLength(1);
  await addEntry();
  await goBackInPage(page);
  await setFaults(page, { failingPath: '/api/patient/medical-data', failingStatus: 503 });
  release();
  await expect(dialog(page)).toHaveAccessibleName('What a vet should know');
  await expect(dialog(page).getByRole('alert')).toBeVisible();

  await goBackInPage(page);
  await expect(dialog(page)).toHaveAccessibleName('Medical data');
  await goBackInPage(page);
  await expect(dialog(page)).toHaveCount(0);
  // These have not used up a step of the history.
  await page.goBack();
  await expect(page.getByRole('heading', { name: 'Pets', level: 1 })).toBeVisible();
  await expect(page).toHaveURL(/animals$/);
});

test('a link that is followed during a save leaves its failure to be read', async ({ page }) => {
  await logIn(page);
  await page.goto('#/dashboard/animals');
  await pageButton(page, 'Add pet').click();
  await field(page, 'Name').fill('Nala');
  await waitForIdleTime(page);
  const save = await hold(page, /api\/patient$/);
  const code = await hold(page, /\.js$/);
  await press(page, 'Save');
  await expect.poll(() => save.held).toHaveLength(1);
  await page.evaluate(() => (location.hash = '#/signin/self-check-in-start/park-vets'));
  await expect.poll(() => code.held.length).toBeGreaterThan(0);

  await setFaults(page, { failingPath: '/api/patient', failingStatus: 503 });
  save.release();
  await expect(dialog(page, 'Add pet').getByRole('alert')).toBeVisible();
  await setFaults(page, {});
  code.release();
  await expect(page).toHaveURL(/self-check-in-start/);
  await expect(dialog(page, 'Add pet').getByRole('alert')).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(dialog(page, 'Check-in')).toBeVisible();
});

test('a link from an e-mail shows its page, whatever was open or loading', async ({ page }) => {
  const email = 'anna.new@example.org';
  await logIn(page);
  await requestAs(page, 'anna@example.org', 'PUT', 'api/account/update-email', { email });
  await openPet(page, 'Bello');
  await page.getByRole('button', { name: 'Health record', exact: true }).click();
  await dialog(page).getByText('Heart check before the holiday').click();
  const { held, release } = await hold(page, /document\/download/);
  await button(page, 'Open picture').first().click();
  await expect.poll(() => held).toHaveLength(1);

  await followLinkHere(page, email);
  await expect(page.getByRole('heading', { name: 'E-mail address changed' })).toBeVisible();
  const answer = page.waitForResponse(/document/);
  release();
  await (await answer).finished();
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

test('a practice’s links open their dialog each time, but a reload does not', async ({ page }) => {
  await logIn(page);
  for (const [link, title, address] of [
    ['appointment-registration-start/park-vets', 'Book appointment', /\/appointment$/],
    ['self-check-in-start/park-vets', 'Check-in', /\/user-dashboard$/],
  ] as const) {
    for (let time = 0; time < 2; time++) {
      await page.goto(`#/signin/${link}`);
      await expect(dialog(page, title)).toBeVisible();
      await expect(page).toHaveURL(address);
      await expect(dialog(page, title)).toBeVisible();
      await button(page, 'Close').click();
      await expect(dialog(page, title)).toHaveCount(0);
    }
    await page.reload();
    await expect(page.getByRole('heading', { level: 1 }).first()).toBeVisible();
    await expect(dialog(page, title)).toHaveCount(0);
  }
});

test('a double click on "Delete account" does not close the notice that follows', async ({
  page,
}) => {
  await logIn(page, 'anna@example.org');
  await page.route('**/api/account/pending-activities**', (route) =>
    route.fulfill({ json: { pendingAppointments: [], pendingInvoices: [] } }),
  );
  await page.goto('#/dashboard/account');
  await page.locator('kui-accordion-item').last().getByRole('button').first().click();
  const remove = button(page, 'Delete account');
  await remove.hover();
  await remove.click();
  await expect(button(page, 'OK')).toBeEnabled();
  await page.mouse.down({ clickCount: 2 });
  await page.mouse.up({ clickCount: 2 });
  await expect(dialog(page).getByRole('status')).toBeVisible();
  await press(page, 'OK');
  await expect(dialog(page, 'Delete account')).toHaveCount(0);
});
