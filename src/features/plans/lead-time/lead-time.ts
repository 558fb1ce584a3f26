import { readMidnight } from '#base/dates/calendar-day';
import { startOfToday } from '#base/dates/current-day';
import { MINUTE_MS } from '#base/dates/durations';
import { formatShortDate } from '#base/dates/format-date';
import type { TranslationParameter } from '#base/translation-parameter';
import type { AssignmentModel } from '#core/models/assignments/assignment-model';
import {
  type ReminderTimeSettings,
  type ReminderTimeUnit,
  reminderTimeUnitOf,
  subtractLeadTime,
} from '#core/models/assignments/reminder-time-settings';
import type { LanguageService } from '#i18n/language-service';

/** From the smallest unit to the largest. */
export const LEAD_TIME_UNIT_KEYS: Readonly<Record<ReminderTimeUnit, string>> = {
  minutes: 'kalmio.ui.common.minutes',
  hours: 'kalmio.ui.common.hours',
  days: 'kalmio.ui.common.days',
  weeks: 'kalmio.ui.common.weeks',
  months: 'kalmio.ui.common.months',
  years: 'kalmio.ui.common.years',
};

export const TREATMENT_REMINDER_KEY =
  'kalmio.ui.dashboard.treatment.details.treatment-reminder-date';
export const VACCINATION_REMINDER_KEY =
  'kalmio.ui.dashboard.vaccination-plan.details.vaccination-reminder-date';
const DATE_ONLY_KEY = 'kalmio.ui.dashboard.treatment.details.treatment-reminder-date-undefined';

/** The value of the smallest unit that is not zero. Units are never converted. */
export function reminderLeadTimeValue(settings: ReminderTimeSettings | null): number {
  return settings?.[reminderTimeUnitOf(settings)] ?? 0;
}

/** Empty for a lead time of zero, which has no unit. */
export function reminderLeadTimeUnitResourceKey(settings: ReminderTimeSettings | null): string {
  return reminderLeadTimeValue(settings) ? LEAD_TIME_UNIT_KEYS[reminderTimeUnitOf(settings)] : '';
}

/**
 * Whether the task lies ahead, but its reminder could no longer come. The reminder that it has may stay. For a task
 * without a time of day, one of today is not too late.
 */
export function isTooLate(task: AssignmentModel, settings: ReminderTimeSettings): boolean {
  const date = task.getAssignmentDateUtc();
  if (!(date > new Date())) return false;
  const value = reminderLeadTimeValue(settings);
  const reminder = subtractLeadTime(date, value, reminderTimeUnitOf(settings));
  const zones = [undefined, task.veterinarian?.lastKnownTimeZoneIana];
  const isDay = zones.some((zone) => readMidnight(date.toJSON(), zone));
  const earliest = isDay ? startOfToday() : new Date(Date.now() - MINUTE_MS);
  return reminder < earliest && +reminder !== +task.getReminderDate();
}

/**
 * Whether the task keeps its reminder when others get this lead time. One for a home care task that has come already is
 * of no more use, so that its card may show what the owner has chosen.
 */
export function keepsReminder(task: AssignmentModel, settings: ReminderTimeSettings): boolean {
  const hasCome = task.isTherapy() && task.getReminderDate() < new Date();
  return !hasCome && isTooLate(task, settings);
}

/** Tasks that are done or overdue don't count, since no lead time changes anything for them. */
export function isTooLateForAll(
  tasks: readonly AssignmentModel[],
  settings: ReminderTimeSettings,
): boolean {
  const ahead = tasks.filter(
    (task) => !task.isHandled() && task.getAssignmentDateUtc() > new Date(),
  );
  return ahead.length > 0 && ahead.every((task) => isTooLate(task, settings));
}

export function getReminderDateTranslationParameters(
  assignment: AssignmentModel,
  languageService: LanguageService,
): TranslationParameter[] {
  const settings = assignment.getReminderTimeSettings();
  if (!settings) return [{ name: 'ReminderDate', text: formatShortDate(assignment.date) }];
  const value = reminderLeadTimeValue(settings);
  const unit = languageService.translateCount(reminderLeadTimeUnitResourceKey(settings), value);
  return [
    { name: 'DeviatingReminderTime', text: String(value) },
    { name: 'ReminderDateUnit', text: unit },
    { name: 'ReminderDate', text: formatShortDate(assignment.getReminderDate()) },
  ];
}

/** The reminder line of a task. Without a lead time it names the date alone, whatever the key. */
export function reminderText(
  assignment: AssignmentModel,
  languageService: LanguageService,
  resourceKey = TREATMENT_REMINDER_KEY,
): string {
  return languageService.translate(
    assignment.getReminderTimeSettingValue() ? resourceKey : DATE_ONLY_KEY,
    getReminderDateTranslationParameters(assignment, languageService),
  );
}
