import { defineConfig, devices } from '@playwright/test';
import { moveClockToWorkday } from './e2e/support/clock.ts';

// The demo backend dates its data by this process's clock, and must agree with the browser on "today".
const TIME_ZONE = 'Europe/London';
process.env['TZ'] = TIME_ZONE;

moveClockToWorkday();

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
