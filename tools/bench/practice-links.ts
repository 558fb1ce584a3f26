/*
 * Measures, for each of two links that need no login, the time from the tap on its button to the
 * loading skeleton in a dialog. The tries run one after the other, and each link yields one median
 * with a limit of 200 ms.
 */
import type { Browser } from '@playwright/test';
import type { Measurement } from './bench.ts';
import { medianOf, openVisitorsPhone, SLOW_ANSWER, timeTap } from './phone.ts';

const SKELETON = '[role=dialog] kui-loading-data';
const LINKS = [
  { what: 'check-in', path: 'self-check-in-start', button: 'Check in without logging in' },
  { what: 'reservation', path: 'appointment-registration-start', button: 'Reserve an appointment' },
];

/** How soon a newcomer's dialog answers the tap that opens it, on a phone that has nothing cached. */
export async function measurePracticeLinks(browser: Browser, url: string): Promise<Measurement[]> {
  const measurements: Measurement[] = [];
  for (const { what, path, button } of LINKS) {
    const value = await medianOf(async () => {
      // A page opened anew for each try shares no cache with the one before, which a second tap on
      // one page would.
      const page = await openVisitorsPhone(browser, url);
      await page.goto(`#/signin/${path}/park-vets`);
      const target = page.getByRole('button', { name: button });
      // The backend takes 1000 ms here, so a dialog that waited for its answer would miss the
      // limit of 200 ms.
      const duration = await timeTap(target, SKELETON, SLOW_ANSWER);
      await page.close();
      return duration;
    });
    measurements.push({ what: `newcomer's ${what} after the tap`, value, unit: 'ms', limit: 200 });
  }
  return measurements;
}
