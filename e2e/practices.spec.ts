/*
 * Drives two ways into a booking: from a practice's profile in the directory, and from the map
 * while the browser reports a position away from home. The first test stops once the form asks for
 * the reason of the visit; the second goes on through time and confirmation with the shared
 * booking steps, which have to run in the order the pages appear.
 */
import { chooseConsultation, confirm, pickTime } from './support/booking';
import { button, dialog, next, pageButton } from './support/screen';
import { expect, expectAccessible, logIn, test } from './support/test';

test('an owner reads a practice’s profile and starts a booking there', async ({ page }) => {
  await logIn(page);
  await page.goto('#/dashboard/veterinarians');
  await expect(page.getByRole('heading', { name: 'In an emergency' })).toBeVisible();
  await expectAccessible(page);

  await pageButton(page, 'Park Veterinary Practice').first().click();
  // The pattern also fixes the order: opening hours, then services, then staff.
  await expect(dialog(page)).toContainText(/Monday.*Vaccinations.*Ultrasound.*Dr Emily Hart/);
  await expectAccessible(page);

  await button(page, 'Book appointment').click();
  await button(page, 'Bello').click();
  await next(page);
  // Begun from a profile, the booking goes from the pet straight to the reason; the journey below
  // passes through the choice of a practice in between.
  await expect(page.getByRole('textbox', { name: 'Reason for the visit' })).toBeVisible();
});

test.describe('away from home', () => {
  test.use({ geolocation: { latitude: 51.49, longitude: -0.02 }, permissions: ['geolocation'] });

  test('an owner finds a practice on the map for a booking', async ({ page }) => {
    // Exact, because "City Animal Clinic" is also the beginning of "City Animal Clinic Greenwich"
    // and would match both pins.
    const pin = (name: string) => page.locator('kal-bing-map').getByLabel(name, { exact: true });
    await logIn(page);
    await page.goto('#/dashboard/appointment');
    await page.getByRole('main').getByRole('button', { name: 'Add' }).click();
    await button(page, 'Bello').click();
    await next(page);
    await button(page, 'Find another practice').click();
    await expect(pin('Meadow Small Animal Clinic')).toBeVisible();

    await button(page, 'Where I am now').click();
    await expect(pin('City Animal Clinic')).toBeVisible();
    await expectAccessible(page);
    await pin('City Animal Clinic Greenwich').click();
    await button(page, 'Choose this practice').click();
    await expect(button(page, 'City Animal Clinic Greenwich')).toHaveAttribute(
      'aria-pressed',
      'true',
    );
    await next(page);
    await chooseConsultation(page);
    await next(page);
    await pickTime(page, '09:15 AM');
    await confirm(page);
    // The optional zero accepts both 9:15 and 09:15.
    await expect(dialog(page)).toContainText(/Greenwich is expecting Bello on .* at 0?9:15/);
  });
});
