import type { Page } from '@playwright/test';

/** Stubs the backend's response, so that the introduction slides count as seen on this device. */
export async function skipIntroduction(page: Page): Promise<void> {
  await page.route('**/api/user/feature-screen-set?*', (route) =>
    route.fulfill({ json: { hasSeenCurrentScreen: true, hasSeenAnyScreen: true } }),
  );
}
