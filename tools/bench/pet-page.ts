/*
 * Times a tap on Bello's tile in two ways: until the skeleton shows while the backend is slow, and
 * until the pet's page shows with no delay asked for. One phone page serves all tries, so each
 * begins by going back to the list of animals.
 */
import type { Browser } from '@playwright/test';
import type { Measurement } from './bench.ts';
import { medianOf, openPhone, SLOW_ANSWER, timeTap } from './phone.ts';

const PET_PAGE = 'kal-patient-dashboard';

/** How soon a tap on an animal is answered: first at all, then with the page. */
export async function measurePetPage(browser: Browser, url: string): Promise<Measurement[]> {
  const page = await openPhone(browser, url);
  const tapPet = async (until: string, delay = 0) => {
    await page.goto('#/dashboard/animals');
    const duration = await timeTap(page.locator('kui-tile', { hasText: /^Bello$/ }), until, delay);
    // With the skeleton as its mark, timeTap returns before the page has come. Waiting here keeps
    // a late page out of the next try.
    await page.locator(PET_PAGE).waitFor();
    return duration;
  };
  const answer = await medianOf(() => tapPet('kal-page-skeleton', SLOW_ANSWER));
  const whole = await medianOf(() => tapPet(PET_PAGE));
  await page.close();
  return [
    { what: 'answer to a tap on a pet', value: answer, unit: 'ms', limit: 200 },
    { what: 'page of the pet after the tap', value: whole, unit: 'ms' },
  ];
}
