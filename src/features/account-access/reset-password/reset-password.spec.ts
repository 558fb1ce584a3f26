/*
 * Requests a password reset for an unconfirmed account, has the confirmation sent again from
 * there, and checks that the messages go away once another address is entered.
 */
import { page } from 'vitest/browser';
import { readLink } from '#api/testing/demo-world';
import { button, field, text } from '#app/testing/screen';
import { startApp } from '#app/testing/start-app';

it('sends the confirmation again to whoever has registered, and forgotten the password since', async () => {
  const confirmAgain = button('Send the confirmation link again');
  const app = await startApp(null);
  await app.openPage('/signin/reset-password?email=unconfirmed@example.org');
  await expect.element(button('Send me the link')).toBeVisible();
  // Checked after the other button has become visible, since a page that is still loading would
  // lack this one too.
  await expect.element(confirmAgain).not.toBeInTheDocument();
  await button('Send me the link').click();
  await expect.element(text('isn’t confirmed yet')).toBeVisible();

  // Kept to compare with later: a link that differs proves that another e-mail was really sent,
  // beyond the message on the page.
  const former = await readLink('unconfirmed@example.org');
  await confirmAgain.click();
  await expect.element(text('the welcome e-mail with the confirmation link')).toBeVisible();
  expect(await readLink('unconfirmed@example.org')).not.toBe(former);

  // Editing the address is enough to clear the messages; nothing is submitted here.
  await field('E-mail address').fill('anna@example.org');
  await expect.element(page.getByRole('alert')).not.toBeInTheDocument();
});
