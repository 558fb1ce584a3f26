import type { Page } from '@playwright/test';

/** Answers for the backend that this device has seen the introduction slides. */
export async function skipIntroduction(page: Page): Promise<void> {
  await page.route('**/api/user/feature-screen-set?*', (route) =>
    route.fulfill({ json: { hasSeenCurrentScreen: true, hasSeenAnyScreen: true } }),
  );
}
