/*
 * Runs the measurements named on the command line, or else the whole table, against one demo
 * server and one browser, and prints a line for each result. Names are checked before anything is
 * started. The measurements run one after another, so they do not compete for the processor.
 */
import { type Browser, chromium } from '@playwright/test';
import { startDemoServer } from '../../demo/server.ts';
import { findChromium } from '../product/chromium.ts';
import { measureAssignmentLists } from './assignment-lists.ts';
import { measureBooking } from './booking.ts';
import { measureBundles } from './bundle-sizes.ts';
import { measureFarm } from './farm.ts';
import { measureFirstScreen } from './first-screen.ts';
import { measureLayoutShift } from './layout-shift.ts';
import { measureManyCards } from './many-cards.ts';
import { measureMedication } from './medication.ts';
import { measureMenuPages } from './menu-pages.ts';
import { measurePastDoses } from './past-doses.ts';
import { measurePdf } from './pdf.ts';
import { measurePetPage } from './pet-page.ts';
import { measurePracticeLinks } from './practice-links.ts';
import { measureRoundTrips } from './round-trips.ts';
import { measureTimeline } from './timeline.ts';

/** One line of the report. */
export interface Measurement {
  readonly what: string;
  readonly value: number;
  /**
   * Tied to the table of decimals, so a new unit does not compile until its precision is given
   * there.
   */
  readonly unit: keyof typeof DECIMALS;
  /** More than this is a defect. */
  readonly limit?: number;
}

/**
 * A measurement may ignore the browser or the address, and may return one result or several.
 */
type Measure = (browser: Browser, url: string) => Promise<Measurement | Measurement[]>;

/**
 * Digits after the point for each unit. The empty unit is for bare scores, whose limit can be as
 * small as 0.1.
 */
const DECIMALS = { ms: 0, kB: 1, trips: 0, '': 3 };

/** By the name of its file. `npm run bench -- NAME…` runs only those named. */
const MEASURES: Readonly<Record<string, Measure>> = {
  'bundle-sizes': measureBundles,
  'round-trips': measureRoundTrips,
  'first-screen': measureFirstScreen,
  'layout-shift': measureLayoutShift,
  'menu-pages': measureMenuPages,
  'pet-page': measurePetPage,
  pdf: measurePdf,
  medication: measureMedication,
  'assignment-lists': measureAssignmentLists,
  'past-doses': measurePastDoses,
  booking: measureBooking,
  farm: measureFarm,
  timeline: measureTimeline,
  'practice-links': measurePracticeLinks,
  'many-cards': measureManyCards,
};

function report({ what, value, unit, limit }: Measurement): void {
  const figure = `${value.toFixed(DECIMALS[unit]).padStart(8)} ${unit.padEnd(5)}`;
  let verdict = '';
  if (limit !== undefined) {
    // The unrounded value counts: 200.4 ms is printed as 200 but breaks a limit of 200. NaN breaks
    // any limit.
    const holds = value <= limit;
    verdict = holds ? `(at most ${limit})` : `TOO MUCH: at most ${limit}`;
    // Only sets the code, so that the remaining measurements still run and the browser and server
    // are closed.
    if (!holds) process.exitCode = 1;
  }
  console.log(`  ${what.padEnd(56)}${figure} ${verdict}`.trimEnd());
}

const known = Object.keys(MEASURES);
const asked = process.argv.slice(2);
if (asked.some((name) => !known.includes(name))) {
  console.error(`The measurements are: ${known.join(', ')}`);
  process.exit(1);
}

/**
 * Port 0 lets the system pick a free one.
 */
const server = await startDemoServer({ port: 0, application: 'dist' });
const browser = await chromium.launch({ executablePath: findChromium() });

for (const name of asked.length ? asked : known) {
  console.log(name);
  [await MEASURES[name](browser, server.url)].flat().forEach(report);
}
await browser.close();
await server.close();
