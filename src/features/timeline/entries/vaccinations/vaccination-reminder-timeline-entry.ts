/*
 * Builds one reminder for a group of vaccinations that are due together. The constructor first
 * removes the tasks of replaced plans, and `cards()` works with what is left: the first task
 * decides whether there is a card and gives its date and state, while the names and the
 * appointment concern the whole group. Without a remaining task there is no card.
 */
import { inject } from '@angular/core';
import { dateTranslationParameters } from '#base/dates/date-translation-parameters';
import { AssignmentGroupModel } from '#core/models/assignments/assignment-group-model';
import { AssignmentAppointmentButtonService } from '#features/plans/appointment-button/assignment-appointment-button-service';
import { assignmentStateText } from '#features/plans/assignment-state/assignment-states';
import { loadVaccinationGroupDetailDialog } from '#features/plans/plan-dialogs';
import { vaccinationNames } from '#features/plans/vaccinations/vaccination-names';
import type { TimelineCard } from '../../entry-card/timeline-card';
import {
  lookUp,
  required,
  TimelineEntryBase,
  type TimelineEntryContext,
} from '../timeline-entry-base';

/** Vaccinations have come due. The card offers to book their appointment, or shows it. */
export class VaccinationReminderTimelineEntry extends TimelineEntryBase {
  private readonly appointmentButtonService = inject(AssignmentAppointmentButtonService);

  /**
   * Throws if the group is missing, so the rest of the entry can rely on it. The reference lists
   * are spread last and would win over fields of the same name in the record.
   */
  private readonly group = new AssignmentGroupModel({
    ...required(
      lookUp(this.references.referencedAssignmentGroups, this.item.assignmentGroupId),
      'task group',
    ),
    ...this.referenceLists,
  });

  /**
   * The group already exists here, because field initialisers run right after `super`. The tasks
   * are filtered once, when the entry is built, and not on each run of `cards()`.
   */
  constructor(context: TimelineEntryContext) {
    super(context);
    // A group can unite vaccinations of several plans, of which the practice has replaced only one.
    this.group.assignments = this.group.assignments.filter((task) => !task.isOutdated());
  }

  cards(): TimelineCard[] {
    const { patient, veterinarian, group } = this;
    // The group is asked for its first task only if it has one; an emptied group ends in the check
    // below.
    const first = group.assignments.length ? group.getFirstAssignment() : undefined;
    if (!first || first.isLapsed()) return [];
    const date = first.getPerformedOrAssignmentDateUtc();
    // The time zone is that of the group's own practice, not of the one that the item names, which
    // is used only for the dialog. Without it the zone is undefined.
    const parameters = [
      ...dateTranslationParameters('ASSIGNMENT', date, group.veterinarian?.lastKnownTimeZoneIana),
      { name: 'ASSIGNMENT_NAME', text: vaccinationNames(group, this.languageService) },
    ];
    // The dialog gets the filtered group, so it shows the same vaccinations as the card.
    const inputs = { patient, veterinarian, assignmentGroup: group };
    return [
      {
        illustration: 'tl-reminder',
        icon: 'vaccination',
        attentionLevel: 'medium',
        stateText: assignmentStateText(first, this.languageService),
        topTitle: this.translate(
          'kalmio.ui.dashboard.user-dashboard.user-dashboard-timeline.vaccination-reminder.headline',
        ),
        title: this.translate(
          'kalmio.ui.dashboard.user-dashboard.user-dashboard-timeline.vaccination-reminder-timeline-entry.title',
          parameters,
        ),
        subTitle: this.translate(
          'kalmio.ui.dashboard.user-dashboard.user-dashboard-timeline.vaccination-reminder-timeline-entry.sub-title',
          parameters,
        ),
        buttonLeft: {
          text: this.appointmentButtonService.getButtonText({
            assignment: group,
            showAppointmentResourceKey:
              'kalmio.ui.dashboard.user-dashboard.user-dashboard-timeline.vaccination-reminder.buttons.show-appointment',
            makeAppointmentResourceKey:
              'kalmio.ui.dashboard.user-dashboard.user-dashboard-timeline.vaccination-reminder.buttons.make-appointment',
          }),
          // Passes the whole group, as the button's text does, so that one appointment serves all
          // its vaccinations. The button does not depend on a known veterinarian, whereas pressing
          // the card itself does.
          pressed: () => this.appointmentButtonService.buttonAction(group),
        },
        pressed:
          veterinarian && (() => this.openDialog(loadVaccinationGroupDetailDialog, () => inputs)),
      },
    ];
  }
}
