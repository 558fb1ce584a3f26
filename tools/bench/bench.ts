import { chromium } from '@playwright/test';
import { startDemoServer } from '../../demo/server.ts';
import { findChromium } from '../product/chromium.ts';
import { measureAccountPage } from './account-page.ts';
import { measureAssignmentLists } from './assignment-lists.ts';
import { measureBooking } from './booking.ts';
import { measureBundles } from './bundle-sizes.ts';
import { measureFinancesPage } from './finances-page.ts';
import { measureEmergencyPage } from './emergency-page.ts';
import { measureFirstScreen } from './first-screen.ts';
import { measureManyCards } from './many-cards.ts';
import { measurePdf } from './pdf.ts';
import { measurePastDoses } from './past-doses.ts';
import { measureMedication } from './medication.ts';
import { measurePetPage } from './pet-page.ts';
import { measureTimeline } from './timeline.ts';
import { measurePracticeLinks } from './practice-links.ts';

/** One line of the report. */
export interface Measurement {
  readonly what: string;
  readonly value: number;
  readonly unit: string;
  /** More than this is a defect. */
  readonly limit?: number;
}

const server = await startDemoServer({ port: 0, application: 'dist' });
const browser = await chromium.launch({ executablePath: findChromium() });

const measurements = [
  ...measureBundles(),
  ...(await measureFirstScreen(browser, server.url)),
  await measureAssignmentLists(),
  await measurePastDoses(browser, server.url),
  ...(await measurePetPage(browser, server.url)),
  await measureFinancesPage(browser, server.url),
  await measurePdf(browser, server.url),
  ...(await measureMedication(browser, server.url)),
  ...(await measureBooking(browser, server.url)),
  await measureTimeline(browser, server.url),
  ...(await measurePracticeLinks(browser, server.url)),
  await measureManyCards(browser),
  await measureEmergencyPage(browser, server.url),
  ...(await measureAccountPage(browser, server.url)),
];

await browser.close();
await server.close();

for (const { what, value, unit, limit } of measurements) {
  const verdict =
    limit === undefined
      ? ''
      : value <= limit
        ? `  (at most ${limit})`
        : `  TOO MUCH: at most ${limit}`;
  console.log(
    `${what.padEnd(44)}${value.toFixed(unit === '' ? 3 : 0).padStart(8)} ${unit}${verdict}`,
  );
}
process.exit(measurements.some(({ value, limit }) => limit !== undefined && value > limit) ? 1 : 0);
