/*
 * Builds the reminder card for one treatment or therapy task, or no card when the task has lapsed
 * or is outdated. The task is found first, its plan through the task, and the constructor joins
 * the two before `cards()` asks for any state. The kind of task then decides the texts and the
 * button: a treatment leads to its appointment, any other task to the dialog that marks it as
 * done.
 */
import { inject } from '@angular/core';
import { dateTranslationParameters } from '#base/dates/date-translation-parameters';
import type { AssignmentModel } from '#core/models/assignments/assignment-model';
import { AssignmentAppointmentButtonService } from '#features/plans/appointment-button/assignment-appointment-button-service';
import { assignmentChangeAnnouncer } from '#features/plans/assignment-changes/assignment-editor';
import {
  assignmentStateText,
  AssignmentStateAttentionLevel,
  dateOnCard,
  getAssignmentState,
} from '#features/plans/assignment-state/assignment-states';
import { markAsDoneOpener } from '#features/plans/mark-as-done/mark-as-done';
import { loadHealthPlanAssignmentDetailDialog } from '#features/plans/plan-dialogs';
import { getPlanOrAssignmentIconName } from '#features/plans/plan-icons';
import type { CardButton, TimelineCard } from '../../entry-card/timeline-card';
import { required, type TimelineEntryContext } from '../timeline-entry-base';
import { PlanTimelineEntryBase } from './plan-timeline-entry-base';

const TREATMENT_TEXTS = {
  topTitle:
    'kalmio.ui.dashboard.user-dashboard.user-dashboard-timeline.treatment-reminder.headline',
  title: 'kalmio.ui.dashboard.user-dashboard.user-dashboard-timeline.treatment-reminder.title',
  subTitle:
    'kalmio.ui.dashboard.user-dashboard.user-dashboard-timeline.treatment-reminder.sub-title',
};

const THERAPY_TEXTS = {
  topTitle:
    'kalmio.ui.dashboard.user-dashboard.user-dashboard-timeline.treatment-reminder.therapy.headline',
  title: 'kalmio.ui.dashboard.user-dashboard.user-dashboard-timeline.therapy-reminder.title',
  subTitle: 'kalmio.ui.dashboard.user-dashboard.user-dashboard-timeline.therapy-reminder.sub-title',
};

/** A task has come due: a treatment needs an appointment, a therapy task is recorded by the owner. */
export class TreatmentReminderTimelineEntry extends PlanTimelineEntryBase {
  private readonly announceChange = assignmentChangeAnnouncer();
  private readonly appointmentButtonService = inject(AssignmentAppointmentButtonService);
  /**
   * Relies on the base constructor having set `openDialog`; field initialisers of a subclass run
   * after it.
   */
  private readonly markAsDone = markAsDoneOpener(this.openDialog);

  /**
   * Must stand before `plan`, which reads the task. A missing task throws here and ends the entry.
   */
  private readonly assignment = required(this.buildTask(this.item.assignmentId), 'task');
  /**
   * The plan is sought by the task's plan id, not by the one of the item. It may be missing: the
   * card still appears, but then opens no details.
   */
  private readonly plan = this.buildPlan(this.assignment.getPlanId());

  constructor(context: TimelineEntryContext) {
    super(context);
    // Runs after the field initialisers, so both models exist by now. `cards()` runs later and
    // finds the task already linked to its plan.
    this.assignment.plan = this.plan;
  }

  cards(): TimelineCard[] {
    const task = this.assignment;
    // A task of a plan that was archived counts as outdated, so its reminder goes away.
    if (task.isLapsed() || task.isOutdated()) return [];
    const texts = task.isTreatment() ? TREATMENT_TEXTS : THERAPY_TEXTS;
    // The practice of the task goes before the one that the item names. With neither, the zone is
    // undefined.
    const zone = (task.veterinarian ?? this.veterinarian)?.lastKnownTimeZoneIana;
    const dates = dateTranslationParameters('ASSIGNMENT', dateOnCard(task), zone);
    // Relies on the order of the returned parameters: the first holds the date, the third the
    // time. The second is skipped.
    const [date, , time] = dates;
    // Date and time are passed on under their own names and again as DATE and TIME, so a text may
    // use either form.
    const parameters = [
      ...dates,
      { name: 'DATE', text: date.text },
      { name: 'TIME', text: time.text },
      { name: 'ASSIGNMENT_NAME', text: task.name },
    ];
    return [
      {
        illustration: 'tl-reminder',
        icon: getPlanOrAssignmentIconName(task),
        attentionLevel: AssignmentStateAttentionLevel[getAssignmentState(task)],
        stateText: assignmentStateText(task, this.languageService),
        topTitle: this.translate(texts.topTitle),
        title: this.translate(texts.title, parameters),
        subTitle: this.translate(texts.subTitle, parameters),
        buttonLeft: this.button(task),
        pressed: this.detailsOpener(),
      },
    ];
  }

  /**
   * The dialog needs both the plan and the veterinarian. If one is missing, the card cannot be
   * pressed, though its button still works on its own.
   */
  private detailsOpener(): TimelineCard['pressed'] {
    const { assignment, plan, patient, veterinarian } = this;
    if (!plan || !veterinarian) return undefined;
    const inputs = { assignment, plan, patient, veterinarian };
    return () => this.openDialog(loadHealthPlanAssignmentDetailDialog, () => inputs);
  }

  private button(assignment: AssignmentModel): CardButton | undefined {
    // Comes before the question of the kind, so no task planned for the future gets a button. A
    // task due in 2099 shows only its date and time.
    if (assignment.isPlannedForFuture()) return undefined;
    if (assignment.isTreatment()) {
      return {
        text: this.appointmentButtonService.getButtonText({
          assignment,
          showAppointmentResourceKey:
            'kalmio.ui.dashboard.user-dashboard.user-dashboard-timeline.treatment-reminder.buttons.show-appointment',
          makeAppointmentResourceKey:
            'kalmio.ui.dashboard.user-dashboard.user-dashboard-timeline.treatment-reminder.buttons.make-appointment',
        }),
        pressed: () => this.appointmentButtonService.buttonAction(assignment),
      };
    }
    // What remains is a task that the owner records. Once it is handled, the button offers to
    // change the status instead.
    return {
      text: assignment.isHandled()
        ? 'kalmio.ui.dashboard.user-dashboard.user-dashboard-timeline.therapy-reminder.buttons.therapy-edit'
        : 'kalmio.ui.dashboard.user-dashboard.user-dashboard-timeline.therapy-reminder.buttons.therapy-perform',
      // The announcement is passed as a callback, so opening the dialog announces nothing. A
      // refused try followed by a successful one leads to a single event.
      pressed: () => this.markAsDone(assignment, () => this.announceChange(assignment)),
    };
  }
}
