import { dateTranslationParameters } from '#base/dates/date-translation-parameters';
import type { IconName } from '#base/icon-name';
import type { AssignmentModel } from '#core/models/assignments/assignment-model';
import type { AttentionLevel } from '#core/models/attention-level';
import { AssignmentStateFilter } from '#core/models/type-identifiers/assignment-state-filter';
import type { LanguageService } from '#i18n/language-service';

const { Handled, NotHandled, Due, Future, Overdue } = AssignmentStateFilter;

export const AssignmentStateIcon: Readonly<Record<AssignmentStateFilter, IconName>> = {
  [Overdue]: 'question',
  [Due]: 'bell',
  [Future]: 'bell',
  [NotHandled]: 'close',
  [Handled]: 'check',
};

export const AssignmentStateAttentionLevel: Readonly<
  Record<AssignmentStateFilter, AttentionLevel>
> = {
  [Overdue]: 'medium',
  [Due]: 'medium',
  [Future]: 'neutral',
  [NotHandled]: 'urgent',
  [Handled]: 'info',
};

/** A dose that was given says when, too. */
const DOSE_TEXTS: Readonly<Partial<Record<AssignmentStateFilter, string>>> = {
  [Overdue]: 'kalmio.ui.medication.medication-assignment.state.overdue',
  [Due]: 'kalmio.ui.medication.medication-assignment.state.due',
  [NotHandled]: 'kalmio.ui.medication.medication-assignment.state.not-given',
};

const TASK_TEXTS: typeof DOSE_TEXTS = {
  [NotHandled]: 'kalmio.ui.dashboard.treatment.details.state.therapy-undone',
  [Handled]: 'kalmio.ui.dashboard.treatment.details.state.therapy-done',
};

/** An open task is judged by its calendar day on the device, not by its time of day. */
export function getAssignmentState(assignment: AssignmentModel): AssignmentStateFilter {
  if (assignment.isHandled()) return assignment.isPerformed() ? Handled : NotHandled;
  if (assignment.isAssignmentDateForToday()) return Due;
  return assignment.isPlannedForFuture() ? Future : Overdue;
}

/**
 * The date that a card names: of a treatment that was done, when it was done. A therapy task keeps its planned time, which
 * tells it from the others of its day.
 */
export function dateOnCard(assignment: AssignmentModel): Date {
  return assignment.isTherapy()
    ? assignment.getAssignmentDateUtc()
    : assignment.getPerformedOrAssignmentDateUtc();
}

/** Says in words what the colours tell. Empty where the title says it all, as that of a future dose does. */
export function assignmentStateText(
  assignment: AssignmentModel,
  languageService: LanguageService,
): string {
  const state = getAssignmentState(assignment);
  if (!assignment.isMedication()) return languageService.translate(TASK_TEXTS[state] ?? '');
  if (state !== Handled) return languageService.translate(DOSE_TEXTS[state] ?? '');
  const zone = assignment.veterinarian?.lastKnownTimeZoneIana;
  const [dueDay] = dateTranslationParameters('DUE', assignment.getAssignmentDateUtc(), zone);
  const given = dateTranslationParameters('PERFORMED', assignment.performedDate, zone);
  return languageService.translate(
    given[0].text === dueDay.text
      ? 'kalmio.ui.medication.medication-assignment.state.given'
      : 'kalmio.ui.medication.medication-assignment.state.given-on-other-day',
    given,
  );
}

/** A recorded dose shows its state in place of the pill, which would invite the owner to give another. */
export function doseIcon(dose: AssignmentModel): IconName {
  return dose.isHandled() ? AssignmentStateIcon[getAssignmentState(dose)] : 'medicine';
}
