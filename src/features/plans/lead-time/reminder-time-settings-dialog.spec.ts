/*
 * Checks in a browser when the lead-time dialog accepts a value and when it refuses it as too
 * late. Each case builds one task with a reminder of 14 days, opens the dialog with it, enters a
 * value and a unit, and then looks at both the message and the Save button.
 */
import { page } from 'vitest/browser';
import type { VeterinarianDto } from '#api/veterinarian';
import { button, choose, text } from '#app/testing/screen';
import { startApp } from '#app/testing/start-app';
import { addToDate, startOfPeriod } from '#base/dates/calendar';
import { HOUR_MS } from '#base/dates/durations';
import { AssignmentModel } from '#core/models/assignments/assignment-model';
import type { ReminderTimeSettings } from '#core/models/assignments/reminder-time-settings';
import { AssignmentType } from '#core/models/type-identifiers/assignment-type';
import ReminderTimeSettingsDialogComponent from './reminder-time-settings-dialog';

/**
 * These helpers return functions, so that a due date is worked out when its test runs and not when
 * the table is built.
 */
const now = () => new Date();
const inHours = (hours: number) => () => new Date(Date.now() + hours * HOUR_MS);
const inDays = (days: number) => () => addToDate(new Date(), 'day', days);
/** A day without a time. */
const onDay = (days: number) => () => startOfPeriod('day', inDays(days)());

describe('lead-time dialog', () => {
  // Two months before a date 42 days ahead is past, while one month is 31 days at most and still
  // fits. For the day of tomorrow, one day before is today's midnight, which is just early enough,
  // and two days before is not. In the last pair 14 days before is eight days ago, yet it is
  // accepted because the task has that very reminder already; three weeks would be a new one.
  it.each([
    ['in six weeks', inDays(42), '2', 'months', 'refuses'],
    ['in six weeks', inDays(42), '1', 'months', 'takes'],
    ['in six weeks', inDays(42), '0', 'months', 'takes'],
    ['in an hour', inHours(1), '2', 'hours', 'refuses'],
    ['in an hour', inHours(1), '1', 'hours', 'takes'],
    ['now', now, '1', 'hours', 'takes'],
    ['that is overdue', inDays(-2), '1', 'weeks', 'takes'],
    ['on the day of today', onDay(0), '1', 'weeks', 'takes'],
    ['on the day of tomorrow', onDay(1), '1', 'days', 'takes'],
    ['on the day of tomorrow', onDay(1), '2', 'days', 'refuses'],
    ['whose reminder of 14 days before has come', inDays(6), '2', 'weeks', 'takes'],
    ['whose reminder of 14 days before has come', inDays(6), '3', 'weeks', 'refuses'],
  ])('for a task %s: %#', async (_name, due, value, unit, answer) => {
    const app = await startApp();
    const reminderTimeSettings = { days: 14 } as ReminderTimeSettings;
    const task = new AssignmentModel({
      typeId: AssignmentType.Treatment,
      dateUtc: due().toISOString(),
      reminderTimeSettings,
    });
    task.veterinarian = { lastKnownTimeZoneIana: 'Europe/London' } as VeterinarianDto;
    app.openDialog(ReminderTimeSettingsDialogComponent, { reminderTimeSettings, tasks: [task] });
    // The prefilled 14 days must not be refused, even for the task in an hour, since they leave
    // its reminder as it is.
    await expect.element(text('too late')).not.toBeInTheDocument();
    await page.getByRole('spinbutton').fill(value);
    await choose('Unit', unit);
    if (answer === 'takes') {
      await expect.element(button('Save')).toBeEnabled();
      await expect.element(text('too late')).not.toBeInTheDocument();
    } else {
      await expect.element(text('It’s too late for this reminder')).toBeVisible();
      await expect.element(button('Save')).toBeDisabled();
    }
  });
});
