/*
 * Shows a single dose and lets the owner record it. The dose is found by its id in the
 * medication's group of plans, and its state drives icon, attention level, state text and button
 * label. A dose that has been recorded keeps its card, which then offers to edit the record.
 */
import { inject } from '@angular/core';
import { dateTranslationParameters } from '#base/dates/date-translation-parameters';
import { FormatService } from '#core/contracts/format-service';
import { OTHER_DAY_DOSE_KEYS } from '#features/plans/assignment-list/assignment-list-keys';
import {
  assignmentStateText,
  AssignmentStateAttentionLevel,
  doseIcon,
  getAssignmentState,
} from '#features/plans/assignment-state/assignment-states';
import { markAsDoneOpener } from '#features/plans/mark-as-done/mark-as-done';
import { loadMedicationAssignmentDetails } from '#features/plans/medication/medication-dialogs';
import type { TimelineCard } from '../../entry-card/timeline-card';
import { required } from '../timeline-entry-base';
import { MEDICATION_LOOK, MedicationTimelineEntryBase } from './medication-timeline-entry-base';

/** One dose is due. The owner confirms it on the card. */
export class MedicationReminderTimelineEntry extends MedicationTimelineEntryBase {
  private readonly formatService = inject(FormatService);
  /**
   * Created once per entry. Fields of the base class are set before those of this class, so
   * `openDialog` is available here.
   */
  private readonly markAsDone = markAsDoneOpener(this.openDialog);

  cards(): TimelineCard[] {
    // The group is needed for finding the dose and later for the details dialog, so this entry has
    // no reduced card without it.
    const group = required(this.medicationPlansGroup, 'medication');
    // Looked up on each call, so the checks below see the current state of the plans.
    const dose = group.findPlanned(this.item.assignmentId ?? '');
    // The animal has died, or the owner has deleted the reminder: the dose must not go on asking to be given.
    if (!dose || dose.isLapsed()) return [];
    const zone = this.veterinarian?.lastKnownTimeZoneIana;
    // One set of parameters serves all three texts. The dose's date is given in the practice's
    // time zone.
    const parameters = [
      ...dateTranslationParameters('ASSIGNMENT', dose.getAssignmentDateUtc(), zone),
      {
        name: 'MEDICATION_NAME_AND_ADMINISTRATION',
        text: this.formatService.formatMedicationApplicationNoteByMedicationAssignment(dose),
      },
    ];
    return [
      {
        ...MEDICATION_LOOK,
        icon: doseIcon(dose),
        attentionLevel: AssignmentStateAttentionLevel[getAssignmentState(dose)],
        stateText: assignmentStateText(dose, this.languageService),
        topTitle: this.translate(OTHER_DAY_DOSE_KEYS.top_title, parameters),
        title: this.translate(OTHER_DAY_DOSE_KEYS.title, parameters),
        subTitle: this.translate(OTHER_DAY_DOSE_KEYS.sub_title, parameters),
        buttonLeft: {
          text: dose.isHandled()
            ? 'kalmio.ui.dashboard.user-dashboard.user-dashboard-timeline.medication-reminder.edit-medication-administration-button-text'
            : 'kalmio.ui.dashboard.user-dashboard.user-dashboard-timeline.medication-reminder.confirm-medication-administration-button-text',
          // The same action serves both labels, confirming a dose and editing one already
          // recorded.
          pressed: () => this.markAsDone(dose),
        },
        // The dialog gets all assignments of the group, with the id telling which of them to show.
        pressed: () =>
          this.openDialog(loadMedicationAssignmentDetails, () => ({
            assignmentId: dose.id,
            assignments: group.getAssignments(),
          })),
      },
    ];
  }
}
