/*
 * Checks, in the running application, that a medication reminder handed to the real opener ends in
 * the dialog of exactly the dose it names, with that dose's date on display.
 */
import { TestBed } from '@angular/core/testing';
import { page } from 'vitest/browser';
import { FormatService } from '#core/contracts/format-service';
import { ActivityStreamItemType } from '#core/models/type-identifiers/activity-stream-item-type';
import { loadGroup, WITH_PLAN } from '#features/plans/medication/testing/medication-screens';
import { startApp } from '../testing/start-app';
import { NotificationOpener } from './notification-opener';

describe('dialogs of notifications', () => {
  it('opens the dose that a reminder is about', async () => {
    const app = await startApp();
    const dose = (await loadGroup(app, WITH_PLAN)).getAssignments()[3];
    // The opener finds the plan by the first identifier and hands the second to the dialog, so the
    // payload needs both.
    await TestBed.inject(NotificationOpener).open({
      id: 'reminder',
      data: {
        activityStreamItemTypeId: ActivityStreamItemType.MedicationAssignmentReminder,
        'assignment.PlanId': dose.getPlanId() ?? '',
        'assignment.Id': dose.id,
      },
    });
    await expect.element(page.getByText('This dose')).toBeVisible();
    // The heading would fit any dose; the date ties the dialog to this one.
    expect(document.querySelector('kal-assignment-state')?.textContent).toContain(
      TestBed.inject(FormatService).formatAssignmentDate(dose),
    );
  });
});
