/*
 * Walks through the registration in the running app up to the last request, has that request
 * refused, and checks that the focus lands in the field that the refusal is about.
 */
import { TestBed } from '@angular/core/testing';
import { page } from 'vitest/browser';
import type { RegisterAccountResponseModel } from '#api/account';
import { button } from '#app/testing/screen';
import { startApp } from '#app/testing/start-app';
import { AccountService } from '#core/contracts/account-service';

it.each<[refused: keyof RegisterAccountResponseModel, label: string]>([
  ['passwordInvalid', 'Password'],
  ['emailExists', 'E-mail address'],
])('puts the cursor into the field that was refused: %s', async (refused, label) => {
  const field = (name: string) => page.getByRole('textbox', { name, exact: true });
  const app = await startApp(null);
  await app.openPage('/signin/sign-up-registration');
  await field('First name').fill('Nora');
  await field('Last name').fill('Kent');
  await field('E-mail address').fill('nora@example.org');
  // Without `exact` this label would match "Repeat password" too.
  await page.getByLabelText('Password', { exact: true }).fill('Pfote-2026');
  await page.getByLabelText('Repeat password').fill('Pfote-2026');
  await button('Continue').click();
  for (const toggle of page.getByRole('switch').all()) await toggle.click();
  // Holds just the flags for this row, for example `succeeded: false` and `emailExists: true`. The
  // cast stands in for the remaining fields.
  const answer = { succeeded: false, [refused]: true } as unknown as RegisterAccountResponseModel;
  // Replaced after the app has started, since the service comes from its injector, and before the
  // click that calls it.
  vi.spyOn(TestBed.inject(AccountService), 'registerAccount').mockResolvedValue(answer);
  await button('Register').click();
  await expect.element(page.getByLabelText(label, { exact: true })).toHaveFocus();
});
