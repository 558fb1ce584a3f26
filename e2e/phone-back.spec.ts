/*
 * Goes back while lists, dialogs and booking steps are open, and expects one Back to undo one
 * layer. Two helpers stand for the ways a browser reports it: pressBack and goBackInPage. Several
 * tests end with a plain step through the history, to show that the closed layers have left no
 * extra entries there. What was typed is checked on the way, since a layer underneath must keep
 * its state.
 */
import { chooseConsultation, pickTime } from './support/booking';
import { chooseTimeAsNewcomer } from './support/newcomer';
import { openPet } from './support/pets';
import {
  button,
  dialog,
  field,
  goBackInPage,
  next,
  pageButton,
  press,
  pressBack,
} from './support/screen';
import { expect, logIn, test } from './support/test';

test('Back closes a list, a calendar and the form one by one', async ({ page }) => {
  await logIn(page);
  await page.goto('#/dashboard/animals');
  await pageButton(page, 'Add pet').click();
  await field(page, 'Name').fill('Nala');
  await button(page, /^Species: /).click();
  await expect(dialog(page, 'Species')).toBeVisible();
  await pressBack(page);
  // Only the list has closed, and the form below it is the current dialog again.
  await expect(dialog(page)).toHaveAccessibleName('Add pet');

  const calendar = page.locator('mat-datepicker-content');
  await button(page, /^Calendar/).click();
  // It cannot be closed while it is still appearing.
  await calendar.evaluate((it) => Promise.all(it.getAnimations().map(({ finished }) => finished)));
  await pressBack(page);
  await expect(calendar).toHaveCount(0);
  // The name typed before is still there, so the form was not closed and opened anew.
  await expect(field(page, 'Name')).toHaveValue('Nala');

  await pressBack(page);
  await expect(dialog(page)).toHaveCount(0);
  // Three times Back has closed three layers and has not left the page.
  await expect(page).toHaveURL(/animals$/);
});

// One test per row, with the helper that goes back and the browser features to take away. An empty
// list leaves the browser as it is.
for (const [browser, goBack, missing] of [
  ['an Android phone', pressBack, []],
  ['a laptop', goBackInPage, []],
  ['an older iPhone', goBackInPage, ['CloseWatcher', 'navigation']],
] as const) {
  test(`Back on ${browser} returns through the steps of a booking, and then closes it`, async ({
    page,
  }) => {
    // Has to come before the login: the script runs ahead of the page's own scripts, and the app
    // must not find these features when it starts. The names are passed as an argument because the
    // function runs in the browser.
    await page.addInitScript((names) => {
      for (const name of names) Reflect.deleteProperty(globalThis, name);
    }, missing);
    await logIn(page);
    await page.goto('#/dashboard/appointment');
    await page.getByRole('main').getByRole('button', { name: 'Add' }).click();
    await button(page, 'Bello').click();
    await next(page);
    await button(page, 'Park Veterinary Practice').click();
    await next(page);
    await chooseConsultation(page);
    await next(page);
    await pickTime(page, '03:15 PM');

    const openStep = dialog(page).locator('[aria-current=step]');
    // Three presses of Next have led to step 4, so going back shows 3, 2 and 1. The pattern allows
    // white space before the number.
    for (const step of [3, 2, 1]) {
      await goBack(page);
      await expect(openStep).toHaveText(new RegExp(`^\\s*${step}`));
    }
    // On the first step there is nothing to return to, so Back closes the booking and stays on the
    // page.
    await goBack(page);
    await expect(dialog(page)).toHaveCount(0);
    await expect(page).toHaveURL(/appointment$/);

    // A single step must reach the page before. Entries left over from the booking would keep the
    // browser on the appointments.
    await page.goBack();
    await expect(page).toHaveURL(/user-dashboard$/);
    await page.goForward();
    await expect(page).toHaveURL(/appointment$/);
  });
}

test('Back on the terms of a registration returns to the form, until the newcomer has registered', async ({
  page,
}) => {
  const toTerms = pageButton(page, 'Continue');
  await page.goto('#/signin/login');
  await page.getByRole('button', { name: 'Register' }).click();
  for (const [name, value] of [
    ['First name', 'Nora'],
    ['Last name', 'Field'],
    ['E-mail address', 'nora@example.org'],
    ['Password', 'Pfote-2026'],
    ['Repeat password', 'Pfote-2026'],
  ]) {
    await field(page, name).fill(value);
  }
  // Each round begins and ends on the form, so both ways of going back start from the same place.
  for (const goBack of [goBackInPage, pressBack]) {
    await toTerms.click();
    await expect(pageButton(page, 'Register')).toBeVisible();
    await goBack(page);
    await expect(field(page, 'First name')).toHaveValue('Nora');
  }
  await toTerms.click();
  for (const name of [/^Terms of use/, /^Privacy policy/]) {
    await page.getByRole('switch', { name }).check();
  }
  await pageButton(page, 'Register').click();
  await expect(page.getByText('nora@example.org')).toBeVisible();
  // After the registration Back must not reopen the form or the terms, but lead to the login.
  await page.goBack();
  await expect(page).toHaveURL(/login$/);
});

test('Back answers the question about a reserved time with No, and then goes a step back', async ({
  page,
}) => {
  await page.goto('#/signin/appointment-registration-start/park-vets');
  await chooseTimeAsNewcomer(page, '03:15 PM');
  await press(page, 'Reserve');
  await press(page, 'Create account');
  await field(page, 'First name').fill('Nora');
  // Closing would give up the reserved time, so the page asks first.
  await button(page, 'Close').click();
  await expect(dialog(page)).toContainText('You’ll lose the reserved time');
  // Back takes away only the question. The entry is still in the form, and the next Back leaves
  // that step.
  await pressBack(page);
  await expect(field(page, 'First name')).toHaveValue('Nora');
  await pressBack(page);
  await expect(button(page, 'Create account')).toBeVisible();
});

test('Back closes only the viewer, also when its frame has the focus', async ({ page }) => {
  await logIn(page);
  await openPet(page, 'Bello');
  await page.getByRole('button', { name: 'Health record', exact: true }).click();
  await dialog(page).getByText('Heart check before the holiday').click();
  await button(page, 'Open picture').last().click();
  // The case depends on the frame having the focus, so this is made certain before going back.
  await expect(page.getByTitle('viewer')).toBeFocused();
  // Android reports Back only to the frame, and then goes back in the history too.
  await goBackInPage(page);
  await expect(page.getByTitle('viewer')).toHaveCount(0);
  await expect(dialog(page)).toHaveAccessibleName('Health record');

  await pressBack(page);
  await expect(dialog(page)).toHaveCount(0);
  // The viewer and the record are closed, and one step in the history now leaves the pet's page.
  await page.goBack();
  await expect(page).toHaveURL(/animals$/);
});

test('a logout leads to the login also after Back has closed a dialog', async ({
  page,
  isMobile,
}) => {
  test.skip(isMobile, 'The menu is another one there.');
  await logIn(page);
  await page.goto('#/dashboard/animals');
  await pageButton(page, 'Add pet').click();
  await expect(dialog(page)).toHaveAccessibleName('Add pet');
  // Closing this way involves the browser's history, and the logout that follows must still arrive
  // at the login.
  await goBackInPage(page);
  await expect(dialog(page)).toHaveCount(0);
  await page.getByRole('banner').getByRole('button').last().click();
  await page.getByRole('button', { name: 'Log out' }).last().click();
  await expect(page.getByRole('button', { name: 'Log in' })).toBeVisible();
});
