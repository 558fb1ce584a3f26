/*
 * Adds up the layout shifts that the browser records while a page loads, first for a visitor's
 * login page and then for the pages of an owner. Every page is started cold in both window sizes,
 * and the worse sum is reported.
 */
import type { Browser, Page } from '@playwright/test';
import { PatientId } from '../../demo/world/identifiers.ts';
import type { Measurement } from './bench.ts';
import { performanceEntries } from './performance-entries.ts';
import {
  coldStart,
  DESKTOP,
  openVisitorsPhone,
  openPhone,
  PHONE,
  slowDownProcessor,
} from './phone.ts';

/** Long enough for every skeleton to be painted before its content comes. */
const LATENCY = 200;

/**
 * The names for the report, with the paths below `#/dashboard/`.
 */
const OWNER_PAGES = {
  home: 'user-dashboard',
  animals: 'animals',
  "a pet's page": `patient/${PatientId.bello}`,
  practices: 'veterinarians',
  appointments: 'appointment',
  tasks: 'assignments',
  finances: 'finances',
  'good to know': 'good-to-know',
  emergency: 'emergency',
  account: 'account',
};

/** How far the content of the main pages moves while they load: the worse of phone and desktop. */
export async function measureLayoutShift(browser: Browser, url: string): Promise<Measurement[]> {
  const visitor = await openVisitorsPhone(browser, url);
  const measurements = [await measurePage(visitor, 'login', './')];
  await visitor.close();

  const owner = await openPhone(browser, url);
  for (const [name, path] of Object.entries(OWNER_PAGES)) {
    measurements.push(await measurePage(owner, name, `#/dashboard/${path}`));
  }
  await owner.close();
  return measurements;
}

async function measurePage(page: Page, what: string, address: string): Promise<Measurement> {
  // Shifts are summed and not timed, so the processor need not be slowed down.
  await slowDownProcessor(page, 1);
  const sums: number[] = [];
  for (const viewport of [PHONE, DESKTOP]) {
    // Resized before the start, so that the change of size does not count as a shift of the new
    // page.
    await page.setViewportSize(viewport);
    await coldStart(page, address, LATENCY);
    // Before anything is rendered nothing is marked as busy either, and the next check would pass
    // too early.
    await page.getByRole('heading').first().waitFor();
    await page.waitForFunction(() => !document.querySelector('[aria-busy=true]'));
    await page.waitForLoadState('networkidle');
    const shifts = await performanceEntries(page, 'layout-shift');
    sums.push(shifts.reduce((sum, { value }) => sum + value, 0));
  }
  // Sums of 0.07 on the phone and 0.03 on the desktop give 0.07.
  return { what, value: Math.max(...sums), unit: '', limit: 0.1 };
}
