import type { Page } from '@playwright/test';
import type { PlanDto } from '#api/plan';
import { requestAs } from './support/demo-backend';
import { button, dialog, pageButton } from './support/screen';
import { expect, logIn, test, waitForIdleTime } from './support/test';

const OWNER = 'anna@example.org';
const MEDICATION_PLAN = 'fe483e9d-4bec-410c-9d6d-5e6e24a18751';

/** As on a phone that lay in a pocket for a while. */
const comeBack = (page: Page) =>
  page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));

async function recordAllDosesOnAnotherDevice(page: Page): Promise<void> {
  const plans = (await requestAs(
    page,
    OWNER,
    'GET',
    `api/plan?planTypeIds=${MEDICATION_PLAN}`,
  )) as PlanDto[];
  const now = new Date().toISOString();
  for (const { id, handled } of plans.flatMap(({ assignments }) => assignments)) {
    if (handled) continue;
    const path = `api/assignment/${id}/perform?performedDateUtc=${now}`;
    await requestAs(page, OWNER, 'PATCH', path);
  }
}

test('a dose that a partner has given shows as given when the owner comes back', async ({
  page,
}) => {
  await logIn(page, OWNER);
  await pageButton(page, /^Tasks/).click();
  await expect(pageButton(page, 'Confirm dose').first()).toBeVisible();
  await pageButton(page, /^Give medication.*|.*tablet.*/i)
    .first()
    .click();
  await expect(
    button(page, 'Confirm dose')
      .or(dialog(page).getByText(/Due today/))
      .first(),
  ).toBeVisible();
  await waitForIdleTime(page);

  await recordAllDosesOnAnotherDevice(page);
  await comeBack(page);
  await expect(
    dialog(page)
      .getByText(/Given at/)
      .first(),
  ).toBeVisible();
  await button(page, 'Close').first().click();
  await expect(pageButton(page, 'Confirm dose')).toHaveCount(0);
});
