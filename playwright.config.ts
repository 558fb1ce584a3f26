import { defineConfig, devices } from '@playwright/test';
import { moveClock } from './e2e/support/clock.ts';

// The demo backend dates its data by this process's clock, and must agree with the browser on "today".
const TIME_ZONE = 'Europe/London';
process.env['TZ'] = TIME_ZONE;

// A workday in the middle of a month, so that no result depends on when the tests run. Only the first process measures
// the distance: the others inherit it, and the pages get it from the tests.
const MORNING = new Date(2027, 5, 16, 9);
process.env['CLOCK_MOVED_BY'] ??= String(Number(MORNING) - Date.now());
moveClock(Number(process.env['CLOCK_MOVED_BY']));

export default defineConfig({
  testDir: 'e2e',
  globalSetup: './e2e/support/serve-product.ts',
  fullyParallel: true,
  // Generous, since a busy machine is no defect of the product.
  timeout: 90_000,
  expect: { timeout: 15_000 },
  forbidOnly: Boolean(process.env['CI']),
  reporter: process.env['CI'] ? 'line' : 'list',
  use: {
    launchOptions: { executablePath: process.env['CHROME_BIN'] },
    actionTimeout: 20_000,
    locale: 'en-GB',
    timezoneId: TIME_ZONE,
  },
  projects: [
    { name: 'desktop', use: { viewport: { width: 1280, height: 900 } } },
    { name: 'phone', use: { ...devices['Pixel 7'], viewport: { width: 375, height: 740 } } },
  ],
});
