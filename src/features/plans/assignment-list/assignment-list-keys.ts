import { startOfToday } from '#base/dates/current-day';
import { formatInTimeZone, formatShortDate } from '#base/dates/format-date';
import type { AssignmentModel } from '#core/models/assignments/assignment-model';

/** The resource keys of a card's three lines. */
export type CardKeys = Readonly<Record<'top_title' | 'title' | 'sub_title', string>>;

/** Doses are missing here: their cards choose the wording by their own date. */
export type AssignmentListKeys = Readonly<
  Record<'therapy' | 'treatment' | 'assignment_group', CardKeys>
>;

type Wording = 'today' | 'other-day' | 'unperformed' | 'performed';

function cardKeys(wording: Wording, kind: string): CardKeys {
  const stem = `kalmio.ui.dashboard.assignment-list.assignments.${wording}.${kind}`;
  return { top_title: `${stem}.top-title`, title: `${stem}.title`, sub_title: `${stem}.sub-title` };
}

const listKeys = (wording: Wording): AssignmentListKeys => ({
  therapy: cardKeys(wording, 'therapy'),
  treatment: cardKeys(wording, 'treatment'),
  assignment_group: cardKeys(wording, 'assignment-group'),
});

export const TODAY_KEYS = listKeys('today');
export const OTHER_DAY_KEYS = listKeys('other-day');
export const UNPERFORMED_KEYS = listKeys('unperformed');
export const PERFORMED_KEYS = listKeys('performed');

export const TODAY_DOSE_KEYS = cardKeys('today', 'medication');
export const OTHER_DAY_DOSE_KEYS = cardKeys('other-day', 'medication');

/**
 * Whether a card may leave out the date. It prints the practice's time, so the day must be today on the device
 * and at the practice: last night's dose would look like tonight's.
 */
export function isTodayEverywhere(task: AssignmentModel): boolean {
  const zone = task.veterinarian?.lastKnownTimeZoneIana;
  const dayAtPractice = formatInTimeZone(task.getAssignmentDateUtc(), zone, 'L');
  return task.isAssignmentDateForToday() && dayAtPractice === formatShortDate(startOfToday());
}
