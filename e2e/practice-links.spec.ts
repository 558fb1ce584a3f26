/*
 * Opens the links that a practice hands out, for checking in and for booking, as a guest, a
 * newcomer and an owner with or without a session. A link has to survive what comes between, such
 * as a login, the terms or an e-mail that is sent again, and still end at the right practice.
 * Further tests cover links to unknown practices, links without a practice, and a server that
 * fails for a while.
 */
import type { Page } from '@playwright/test';
import { followLink } from './support/demo-backend';
import {
  chooseTimeAsNewcomer,
  enterNewcomer,
  enterPersonAndDog,
  NEWCOMER,
  reserveAndRegister,
} from './support/newcomer';
import { button, choose, dialog, field, next } from './support/screen';
import { expect, expectAccessible, fillLogin, logIn, setFaults, test } from './support/test';

/**
 * Asks for the e-mail a second time and then follows the link for the newcomer's address. The
 * confirmation is awaited first, so that the new e-mail is on its way before its link is used.
 */
async function followResentLink(page: Page): Promise<void> {
  await dialog(page).getByText('Nothing there? Send the e-mail again').click();
  await expect(dialog(page)).toContainText('The e-mail is on its way again.');
  await expectAccessible(page);
  await followLink(page, NEWCOMER);
}

test.describe('on a new device', () => {
  // Applies to this group alone, so the introduction slides don't get in the way of the other
  // tests.
  test.use({ showsIntroduction: true });

  test('an owner logs in on the way to the check-in, which opens above the slides', async ({
    page,
  }) => {
    await page.goto('#/signin/self-check-in-start/park-vets');
    await page.getByRole('button', { name: 'Log in and check in' }).click();
    // Fills in the login that the link has led to. Opening the login afresh would not test that
    // the check-in is remembered.
    await fillLogin(page);
    await button(page, 'Rex').click();
    await expectAccessible(page);
    await next(page);
    await button(page, 'Check in now').click();
    await expect(dialog(page)).toContainText('Park Veterinary Practice now knows you’re here');
    await expectAccessible(page);
  });
});

test('the check-in link outlasts the terms page', async ({ page }) => {
  await page.goto('#/signin/self-check-in-start/park-vets');
  await page.getByRole('button', { name: 'Log in and check in' }).click();
  await fillLogin(page, 'jonas@example.org');
  // The switches are found by position and the button by either language, so the test does not
  // depend on the language of this page.
  await page.getByRole('switch').first().check();
  await page.getByRole('switch').last().check();
  await page.getByRole('button', { name: /^(Agree|Zustimmen)$/ }).click();
  // The terms came between the login and the check-in, which must open without following the link
  // again.
  await expect(dialog(page, 'Check-in')).toContainText('Luna');
});

test('an owner who is logged in checks in at once, but only where it is offered', async ({
  page,
}) => {
  await logIn(page);
  await page.goto('#/signin/self-check-in-start/harbor-hospital');
  // Being logged in does not help where the practice has no online check-in: a message takes the
  // place of the dialog.
  await expect(
    page.getByRole('heading', { name: 'Online check-in isn’t available' }),
  ).toBeVisible();
  await expectAccessible(page);

  await page.goto('#/signin/self-check-in-start/park-vets');
  await expect(dialog(page, 'Check-in')).toContainText('Park Veterinary Practice');
});

test('an owner completes the data, and gets the phone number after three failures', async ({
  page,
}) => {
  await logIn(page);
  await page.goto('#/signin/self-check-in-start/park-vets');
  await button(page, 'Bello (Whitfield)').click();
  await next(page);
  // Details are missing for this pet, and the check-in is blocked until they are completed below.
  await expect(button(page, 'Check in now')).toBeDisabled();
  await dialog(page)
    .getByRole('group', { name: 'Bello (Whitfield)' })
    .getByRole('button')
    .first()
    .click();
  await field(page, 'Date of birth').fill('01/04/2019');
  await choose(page, 'Sex', 'Male');
  // Set before the save, which still succeeds. It is the check-in that fails while the practice is
  // offline.
  await setFaults(page, { practiceOffline: true });
  await button(page, 'Save').click();

  // The button is named "Check in now" at first and "Check in" after a failure, hence three
  // attempts with two labels.
  for (const label of ['Check in now', 'Check in', 'Check in']) {
    // The wait is set up before the click so that a quick answer is not missed. The pattern ends
    // with the path, so longer addresses below it don't count.
    const answer = page.waitForResponse(/api\/self-check-in$/);
    await button(page, label).click();
    // Waits for the complete answer, so that the attempts follow one another and three failures
    // are really counted.
    await (await answer).finished();
  }
  await expect(dialog(page).getByRole('link', { name: '+44 1632 960101' })).toBeVisible();
  // A ratio of 1 asks for the whole button to be in view, not just an edge of it.
  await expect(button(page, 'Close').last()).toBeInViewport({ ratio: 1 });
});

test('a guest checks in without an account', async ({ page }) => {
  await page.goto('#/signin/self-check-in-start/park-vets');
  await page.getByRole('button', { name: 'Check in without logging in' }).click();
  await next(page);
  await enterPersonAndDog(page);
  await field(page, 'E-mail address').fill(NEWCOMER);
  // There are two consents on the way: this one for going without an account, and the next for
  // sharing the details. Each precedes the button that goes on.
  await page.getByRole('switch', { name: /^Check in without an account/ }).check();
  await next(page);
  await page.getByRole('switch', { name: /^Share my details/ }).check();
  await button(page, 'Check in').click();
  await expect(dialog(page)).toContainText('Your details have reached Park Veterinary Practice');
  await button(page, 'Go to login').click();
  await expect(page).toHaveURL(/#\/signin\/login$/);
});

test('a newcomer checks in at a branch and registers, with a link that was sent again', async ({
  page,
}) => {
  // The same practice is opened without and with a branch, and the page must show the one that the
  // address names.
  await page.goto('#/signin/self-check-in-start/city-clinic');
  await expect(page.getByText('120 Moorgate')).toBeVisible();
  await page.goto('#/signin/self-check-in-start/city-clinic?branch=greenwich');
  await expect(page.getByText('City Animal Clinic Greenwich')).toBeVisible();
  await expectAccessible(page);
  await page.getByRole('button', { name: 'Check in without logging in' }).click();
  await next(page);
  await enterNewcomer(page);
  await button(page, 'Create account').click();
  await followResentLink(page);
  await expect(page.getByText('You’re now linked to City Animal Clinic Greenwich')).toBeVisible();
  // No error may stand beside the message of success.
  await expect(page.getByRole('alert')).toHaveCount(0);
});

test('a newcomer reserves and registers, and the link that was sent again books', async ({
  page,
}) => {
  await page.goto('#/signin/appointment-registration-start/park-vets');
  await chooseTimeAsNewcomer(page, '09:45 AM');
  await reserveAndRegister(page);
  await followResentLink(page);
  await expect(page.getByRole('heading', { name: 'Your appointment is booked' })).toBeVisible();

  // There is no login here: following the link has left the newcomer logged in.
  await page.goto('#/dashboard/appointment');
  await page.getByRole('button', { name: /^Upcoming/ }).click();
  // The time chosen before the registration as 09:45 AM must be the time of the booked
  // appointment.
  await expect(page.getByRole('button', { name: /^Appointment on/ })).toContainText('at 09:45');
});

test('a practice’s link for appointments leads visitors and owners to their own pages', async ({
  page,
}) => {
  // In this link the branch is part of the path, whereas the check-in takes it as a parameter.
  await page.goto('#/signin/appointment-registration-start/city-clinic/greenwich');
  await page.getByRole('button', { name: 'Log in and book' }).click();
  await fillLogin(page);
  await expect(dialog(page, 'Book appointment')).toBeVisible();
  // The booking opens above the owner's own page, and the address is no longer that of the link.
  await expect(page).toHaveURL(/#\/dashboard\/appointment$/);
  await button(page, 'Close').click();

  // The owner has a session by now, so the link goes straight to the booking, with a branch and
  // without. Closing the dialog lets the next round prove that its link opens one again.
  for (const practice of ['city-clinic/greenwich', 'city-clinic']) {
    await page.goto(`#/signin/appointment-registration-start/${practice}`);
    await expect(dialog(page, 'Book appointment')).toBeVisible();
    await expect(page).toHaveURL(/#\/dashboard\/appointment$/);
    await button(page, 'Close').click();
  }
});

for (const address of [
  '#/signin/appointment-registration-start/nobody',
  '#/signin/self-check-in-start/nobody',
  '#/dashboard/appointment/make/vet/nobody',
]) {
  test(`a practice that does not exist has no page at ${address}`, async ({ page }) => {
    // The address in the dashboard needs a session. The other two are tried as a visitor.
    if (address.includes('dashboard')) await logIn(page);
    await page.goto(address);
    await expect(page.getByRole('heading', { name: /couldn’t find this page/ })).toBeVisible();
  });
}

// One fault is no answer at all, the other an error status for the request about the practice.
// Both are passing troubles and must be treated alike.
for (const fault of [
  { noAnswer: true },
  { failingPath: '/api/veterinarians/single-by-id', failingStatus: 503 },
]) {
  // The fault is written into the title, which keeps the two names different.
  test(`a practice’s link can be tried again after ${JSON.stringify(fault)}`, async ({ page }) => {
    // Has to be set before the link is opened, because the practice is asked for while the page
    // loads.
    await setFaults(page, fault);
    await page.goto('#/signin/appointment-registration-start/city-clinic');
    const tryAgain = page.getByRole('button', { name: 'Try again' });
    await expect(tryAgain).toBeVisible();
    // A failing server says nothing about whether the practice exists, so the page must not claim
    // that it is missing.
    await expect(page.getByRole('heading', { name: /couldn’t find this page/ })).toHaveCount(0);

    // Lifted before the button is pressed, so the second attempt can succeed. The address below
    // must still name the practice.
    await setFaults(page, {});
    await tryAgain.click();
    await expect(page.getByRole('button', { name: 'Log in and book' })).toBeVisible();
    await expect(page).toHaveURL(/#\/signin\/appointment-registration-start\/city-clinic$/);
  });
}

test('a link for the check-in without a practice leads to the login page, or home', async ({
  page,
}) => {
  // Without a practice there is nothing to check in to. A visitor ends at the login, and after
  // logging in the inner address leads to the home page.
  await page.goto('#/signin/self-check-in-start');
  await expect(page).toHaveURL(/#\/signin\/login$/);

  await logIn(page);
  await page.goto('#/dashboard/self-check-in/patient-selection');
  await expect(page).toHaveURL(/#\/dashboard\/user-dashboard$/);
});
