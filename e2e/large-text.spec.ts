/*
 * Enlarges the browser's text on a phone-sized page and looks for words that wrap in the middle or
 * run off the right edge. brokenWords measures the text inside the page and returns the offenders,
 * and expectWholeWords polls it until the list is empty, which gives a settling layout time. The
 * tests walk through the dashboard, a payment, a reminder and a booking, and repeat the check on
 * the way. A page without text has no broken words either, so several checks first wait for
 * visible content.
 */
import type { Page } from '@playwright/test';
import { chooseConsultation, pickTime } from './support/booking';
import { openPet } from './support/pets';
import { button, choose, dialog, field, next, press } from './support/screen';
import { acceptTerms, expect, logIn, test } from './support/test';

test.use({
  viewport: { width: 390, height: 844 },
  // The browser's own setting, twice its default. It also scales the breakpoints.
  launchOptions: {
    executablePath: process.env['CHROME_BIN'],
    args: ['--blink-settings=defaultFontSize=32'],
  },
});
test.skip(({ isMobile }) => !isMobile, 'on a desktop the text has room');

/** The words in view that are broken other than after a hyphen or slash, or reach beyond the window. */
const brokenWords = (page: Page): Promise<string[]> =>
  page.evaluate(() => {
    // This function runs in the browser and can't reach the constants or imports of the spec. The
    // list of strings goes back to the test as a copy.
    const found: string[] = [];
    const texts = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
    for (let text = texts.nextNode(); text; text = texts.nextNode()) {
      const parent = text.parentElement;
      // Text for screen readers is skipped: it has no room on the screen and would be reported for
      // that.
      if (!parent?.checkVisibility({ visibilityProperty: true }) || parent.closest('.sr-only'))
        continue;
      // The times of a week scroll sideways.
      const end = parent.closest('kui-appointments-calendar') ? Infinity : innerWidth;
      // Hyphens, slashes, soft hyphens and spaces separate the words, so a line may end at them.
      // "Check-in" is measured as "Check" and "in".
      for (const word of (text.textContent ?? '').matchAll(/[^\s\u00ad/-]+/g)) {
        const range = document.createRange();
        range.setStart(text, word.index);
        range.setEnd(text, word.index + word[0].length);
        // A box without width shows nothing, but its position could pass for a second line.
        const boxes = [...range.getClientRects()].filter(({ width }) => width > 0);
        // A word on one line has one top, after rounding: 99.8 and 100.2 both give 100, whereas
        // 100 and 140 count as two lines.
        const lines = new Set(boxes.map(({ top }) => Math.round(top)));
        if (lines.size > 1 || boxes.some(({ right }) => right > end)) found.push(word[0]);
      }
    }
    return found;
  });

const expectWholeWords = (page: Page) => expect.poll(() => brokenWords(page)).toEqual([]);

test('with text twice as large, no word is broken on a phone', async ({ page }) => {
  await logIn(page);
  // Shows that the browser setting took effect. Without it the tests would pass at the normal size
  // and prove nothing.
  expect(await page.evaluate(() => getComputedStyle(document.documentElement).fontSize)).toBe(
    '32px',
  );
  await expect(page.locator('kui-card:visible').first()).toBeVisible();
  await expectWholeWords(page);

  await page.goto('#/dashboard/assignments');
  await expect(page.locator('kui-card:visible').first()).toBeVisible();
  await expectWholeWords(page);

  await page.goto('#/dashboard/finances');
  await page.locator('kal-finances-item', { hasText: '-0431' }).getByText('Pay now').click();
  await dialog(page).getByRole('radio', { name: /3184/ }).check();
  await expectWholeWords(page);
  await press(page, 'Next');
  await expect(dialog(page)).toContainText('€86.40');
  await expectWholeWords(page);
  await press(page, 'Cancel');
  await expectWholeWords(page);
});

test('with text twice as large, a reminder and an appointment can be set on a phone', async ({
  page,
}) => {
  await logIn(page);
  await openPet(page, 'Bello');
  await page.locator('kui-button-card').getByRole('button', { name: 'More' }).click();
  await page.locator('kui-context-menu').getByRole('button', { name: 'Medication' }).click();
  await button(page, /reserve pack/).click();
  await button(page, 'Set reminder').click();
  await expect(field(page, 'First day')).toBeVisible();
  await choose(page, 'Form, e.g. tablets', 'measuring spoons');
  const amount = field(page, 'Amount per dose');
  await amount.fill('12.5');
  // The value of an input is not a text node, so brokenWords can't see it. A scroll width above
  // the client width would mean that part of 12.5 is cut off.
  expect(await amount.evaluate((input) => input.scrollWidth - input.clientWidth)).toBe(0);
  await expectWholeWords(page);

  await page.goto('#/dashboard/appointment');
  await page.getByRole('main').getByRole('button', { name: 'Add' }).click();
  await button(page, 'Bello').click();
  // Checked before the press, because a click scrolls the button into view by itself.
  await expect(button(page, 'Next')).toBeInViewport();
  await next(page);
  await button(page, 'Park Veterinary Practice').click();
  await expectWholeWords(page);
  await next(page);
  await chooseConsultation(page);
  await expectWholeWords(page);
  await next(page);
  await pickTime(page, '03:15 PM');
  await expectWholeWords(page);
});

test('with text twice as large, a German dialog keeps the words of its title whole', async ({
  page,
}) => {
  await acceptTerms(page, 'jonas@example.org');
  await logIn(page, 'jonas@example.org');
  await page.goto('#/dashboard/account');
  await page.getByRole('button', { name: 'Bearbeiten' }).first().click();
  await expect(button(page, 'Fertig')).toBeVisible();
  // Looks once, without polling, so the dialog has to be open by now. Other broken words are
  // tolerated here.
  expect(await brokenWords(page)).not.toContain('Persönliche');
});
