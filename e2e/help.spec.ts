import { expect, expectAccessible, logIn, setFaults, test } from './support/test';

test('an owner writes to the makers, and is told when that fails', async ({ page }) => {
  await logIn(page);
  await page.goto('#/dashboard/help');
  await page.getByRole('textbox', { name: 'What’s it about?' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Error or problem' }).click();
  const message = page.getByRole('textbox', { name: 'Your message' });
  await message.fill('The reminder came an hour late.');
  await expectAccessible(page);

  const sendButton = page.getByRole('button', { name: 'Send', exact: true });
  await setFaults(page, { noAnswer: true });
  await sendButton.click();
  await expect(page.getByRole('alert')).toContainText('we don’t know whether that worked');
  await expect(message).toHaveValue('The reminder came an hour late.');

  await setFaults(page, {});
  await sendButton.click();
  await expect(page.getByText('Thank you for your message!')).toBeVisible();
});
