/*
 * Leads an owner with a large herd through the menu, the lists and several dialogs, and times each
 * tap once, without a median. A single page serves the whole walk, and most steps start from what
 * the step before left open, so their order matters. Results are collected in the order of the
 * taps.
 */
import type { Browser, Locator } from '@playwright/test';
import type { Measurement } from './bench.ts';
import { openPhone, timeTap } from './phone.ts';

/** Until when a page has to be usable after the tap on its menu entry, and until when any other tap is answered. */
const [PAGE_LIMIT, TAP_LIMIT] = [2500, 1000];

/** The pages of the menu, with what shows only once they can be used. */
const PAGES: readonly (readonly [name: string, content: string, fetchesHistories?: boolean])[] = [
  ['Practices', 'kal-veterinarian-overview kui-tile'],
  ['Pets', 'kal-patients-overview kui-tile'],
  ['Appointments', 'kal-appointment-page kui-text-block'],
  ['Finances', 'main kal-finances-item'],
  ['Good to know', 'main kui-article-teaser'],
  ['Emergency', 'kal-emergency-overview kui-button'],
  ['Account', 'kal-account-page kui-accordion-item'],
  ['Home', 'main kal-timeline-entry-components kui-card', true],
  ['Tasks', 'main kal-assignment-list kui-card', true],
];

/** How soon the pages and lists of an owner of 300 cattle answer. */
export async function measureFarm(browser: Browser, url: string): Promise<Measurement[]> {
  const page = await openPhone(browser, url, { email: 'rose@example.org' });
  const measurements: Measurement[] = [];
  // Without a limit the figure is only reported and cannot fail the run.
  const measure = async (what: string, target: Locator, until: string, limit?: number) => {
    measurements.push({ what, value: await timeTap(target, until), unit: 'ms', limit });
  };
  const button = (name: string | RegExp) =>
    page.getByRole('main').getByRole('button', { name }).first();
  // Takes the last dialog that is not inert, which is the one on top when several are open. The
  // menu is looked up in the same way.
  const inDialog = (name: string) =>
    page.locator('[role=dialog]:not([inert])').last().getByRole('button', { name }).last();
  // A locator is resolved anew at each use, so this one finds the first animal of whichever dialog
  // is open at the time.
  const animal = page.locator('[role=dialog]:not([inert]) kui-select-tile button').first();
  const openMenu = () => page.getByRole('button', { name: 'More' }).last().click();

  for (const [name, content, fetchesHistories] of PAGES) {
    await openMenu();
    // The pages marked as fetching histories, Home and Tasks, are timed without a limit.
    const limit = fetchesHistories ? undefined : PAGE_LIMIT;
    await measure(`page "${name}"`, inDialog(name), content, limit);
  }
  // Cards count only once the last tab is pressed. Those of the tab shown before would otherwise
  // end the timing at once.
  const lastTab = 'main:has(kui-tab-button:last-child [aria-pressed=true]) kui-card';
  // Relies on Tasks being the last of the pages above, for its tabs are the ones on screen now.
  await measure('past tasks', button(/^Past/), lastTab, TAP_LIMIT);
  await measure(
    'filter of the tasks',
    button('Filter'),
    '[role=dialog] kui-select-tile',
    TAP_LIMIT,
  );
  const chosen = '[role=dialog] kui-select-tile [aria-pressed=true]';
  await measure('choice of an animal in it', animal, chosen, TAP_LIMIT);
  // The dialog has to go before the next part, since its tiles and its chosen animal would match
  // the selectors there too.
  await inDialog('Close').click();

  await page.goto('#/dashboard/appointment');
  await measure('past appointments', button(/^Past/), lastTab, TAP_LIMIT);
  await measure('booking', button('Add'), '[role=dialog] kui-select-tile', TAP_LIMIT);
  await measure('choice of an animal in it', animal, chosen, TAP_LIMIT);
  await inDialog('Close').click();

  await page.goto('#/signin/self-check-in-start/downs-farm-vets');
  await measure('choice of an animal in the check-in', animal, chosen, TAP_LIMIT);
  await inDialog('Close').click();

  await page.goto('#/dashboard/animals');
  await page.locator('kal-patients-overview kui-tile button').last().click();
  await button('More').click();
  // Searched in the whole page and not in `main`, unlike the button that opens it.
  const merge = page.getByRole('button', { name: 'Merge duplicate pet' });
  await measure('merge', merge, '[role=dialog] kui-select-tile', TAP_LIMIT);
  await measure('choice of an animal in it', animal, chosen, TAP_LIMIT);
  // Needs the animal chosen in the step before.
  await measure('next step of it', inDialog('Next'), '[role=dialog] [role=radiogroup]', TAP_LIMIT);
  await page.close();
  return measurements;
}
