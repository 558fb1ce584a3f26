/*
 * Follows links from the demo mailbox under difficult conditions: with the wrong account logged
 * in, after the link was used, with a broken link, and while the backend fails. Requests made
 * directly for an owner cause the mails, so the tests can skip the pages that normally send them.
 * A link that needs a login first leads to the login page, which remembers the destination and
 * returns to it afterwards.
 */
import { followLink, requestAs } from './support/demo-backend';
import { expect, expectAccessible, fillLogin, logIn, setFaults, test } from './support/test';

// Whole journeys, some of them through many pages.
test.describe.configure({ timeout: 90_000 });

/**
 * The destination in the address is what brings the owner back to the link after logging in.
 */
const LOGIN = /#\/signin\/login\?destinationUrl=/;

test('a link for somebody else ends the session and works for its owner only', async ({ page }) => {
  const newEmail = 'sanne.new@example.org';
  // Sent apart from the page, which stays free to log in as somebody else. The mail with the link
  // goes to the new address.
  await requestAs(page, 'sanne@example.org', 'PUT', 'api/account/update-email', {
    email: newEmail,
  });
  await logIn(page, 'anna@example.org');

  await followLink(page, newEmail);
  await expect(page).toHaveURL(LOGIN);
  await fillLogin(page, 'anna@example.org');
  await expect(page.getByRole('heading', { name: 'belongs to another account' })).toBeVisible();
  await expectAccessible(page);

  // The visit with the wrong account has not used up the link, so the same one must still work for
  // its owner.
  await followLink(page, newEmail);
  await expect(page).toHaveURL(LOGIN);
  await fillLogin(page, 'sanne@example.org');
  await expect(page.getByRole('heading', { name: 'E-mail address changed' })).toBeVisible();
  await expectAccessible(page);

  await page.goBack();
  // The link's page must not stay in the history, or going back would run it a second time.
  await expect(page).not.toHaveURL(/email-link/);
  await followLink(page, newEmail);
  await expect(page.getByRole('heading', { name: 'This link is no longer valid' })).toBeVisible();
  // The link has done its work and is spent, and the page tells so by naming the address now in
  // force.
  await expect(page.getByText(`Your e-mail address is ${newEmail}`)).toBeVisible();
});

test('an account is deleted by its owner, unless appointments are open', async ({ page }) => {
  const path = 'api/account/initiate-delete-account';
  await requestAs(page, 'marie@example.org', 'DELETE', path);
  await followLink(page, 'marie@example.org');
  await expect(page).toHaveURL(LOGIN);
  await fillLogin(page, 'marie@example.org');
  // Open appointments keep this account alive, even though its owner followed the right link.
  await expect(page.getByText('marie@example.org still exists')).toBeVisible();
  await expectAccessible(page);

  await requestAs(page, 'sanne@example.org', 'DELETE', path);
  await followLink(page, 'sanne@example.org');
  await fillLogin(page, 'sanne@example.org');
  await expect(page.getByRole('heading', { name: 'Your account has been deleted' })).toBeVisible();
  await expectAccessible(page);
  await page.goto('#/dashboard');
  await expect(page).toHaveURL(LOGIN);
  await fillLogin(page, 'sanne@example.org');
  // The right password no longer helps, because the account is gone.
  await expect(page.getByRole('alert')).toBeVisible();
});

test('a link that opens nothing says so', async ({ page }) => {
  // The last name is one that plain JavaScript objects inherit. Looking up the action in an object
  // could find that member, yet it has to count as unknown, like any made-up name.
  for (const [action, headline] of [
    ['register-account', 'This link is no longer valid'],
    ['register-account-pms', 'This link is no longer valid'],
    ['register-account-reservation', 'This link is no longer valid'],
    ['register-account-self-check-in', 'This link is no longer valid'],
    ['made-up', 'Sorry, we couldn’t find this page'],
    ['constructor', 'Sorry, we couldn’t find this page'],
  ]) {
    await page.goto(`#/email-link?action=${action}&emailLink=broken`);
    await expect(page).toHaveURL(/emailLink=broken/);
    await expect(page.getByRole('heading', { name: headline })).toBeVisible();
  }
  await expectAccessible(page);
  // Opened directly, without the registration that should come before it.
  await page.goto('#/signin/self-check-in-with-registration-success');
  await expect(page.getByRole('heading', { name: 'This link is no longer valid' })).toBeVisible();
});

test('a link whose page cannot reach the backend can be tried again', async ({ page }) => {
  await logIn(page);
  // A failing backend must not be reported as an invalid link, so the page offers another try and
  // keeps the link in its address.
  await setFaults(page, { failingPath: '/api/account/match-user-and-link', failingStatus: 503 });
  await page.goto('#/email-link?action=register-account&emailLink=broken');
  const tryAgain = page.getByRole('button', { name: 'Try again' });
  await expect(tryAgain).toBeVisible();
  await expect(page).toHaveURL(/#\/email-link\?/);

  // Moves the fault to a later request: the next try passes the first one and fails here.
  await setFaults(page, { failingPath: '/api/account/register-verification', failingStatus: 503 });
  await tryAgain.click();
  await expect(page.getByRole('alert')).toBeVisible();
  await expectAccessible(page);
  // With no faults left, the backend can finally judge the link itself, and finds it invalid.
  await setFaults(page, {});
  await tryAgain.click();
  await expect(page.getByRole('heading', { name: 'This link is no longer valid' })).toBeVisible();
});
