import { booleanAttribute, Component, computed, inject, input, output } from '@angular/core';
import { dateTranslationParameters } from '#base/dates/date-translation-parameters';
import { formatShortTime } from '#base/dates/format-date';
import type { AssignmentModel } from '#core/models/assignments/assignment-model';
import { LanguageService } from '#i18n/language-service';
import {
  AssignmentAppointmentButtonService,
  TREATMENT_BUTTON_KEYS,
} from '../../appointment-button/assignment-appointment-button-service';
import { assignmentChangeAnnouncer } from '../../assignment-changes/assignment-editor';
import { assignmentStateText } from '../../assignment-state/assignment-states';
import { listItemAttentionLevel } from '../../attention-levels';
import { reminderText } from '../../lead-time/lead-time';
import { markAsDoneOpener } from '../../mark-as-done/mark-as-done';
import { getPlanOrAssignmentIconName } from '../../plan-icons';
import {
  isTodayEverywhere,
  OTHER_DAY_KEYS,
  TODAY_KEYS,
  UNPERFORMED_KEYS,
} from '../assignment-list-keys';
import { AssignmentListCardComponent, type ListCardContent } from './assignment-list-card';

/** A therapy task, which the owner records as done, or a treatment, which leads to its appointment. */
@Component({
  selector: 'kal-health-plan-assignment-list-item',
  imports: [AssignmentListCardComponent],
  template: `
    <kal-assignment-list-card
      [item]="assignment()"
      [content]="content()"
      [patientHidden]="patientHidden()"
      (pressed)="pressed.emit(assignment())"
      (buttonPressed)="act()"
    />
  `,
})
export class HealthPlanAssignmentListItemComponent {
  private readonly languageService = inject(LanguageService);
  private readonly assignmentAppointmentButtonService = inject(AssignmentAppointmentButtonService);
  private readonly markAsDone = markAsDoneOpener();
  private readonly announceChange = assignmentChangeAnnouncer();

  readonly assignment = input.required<AssignmentModel>();
  readonly patientHidden = input(false, { transform: booleanAttribute });
  readonly resourceKeys = input(UNPERFORMED_KEYS);

  readonly pressed = output<AssignmentModel>();

  protected readonly content = computed((): ListCardContent => {
    const task = this.assignment();
    const keys = this.resourceKeys();
    const dated = keys === TODAY_KEYS && !isTodayEverywhere(task) ? OTHER_DAY_KEYS : keys;
    const zone = task.veterinarian?.lastKnownTimeZoneIana;
    return {
      illustration: 'tl-plan',
      icon: getPlanOrAssignmentIconName(task),
      keys: dated[task.isTherapy() ? 'therapy' : 'treatment'],
      parameters: [
        ...dateTranslationParameters('ASSIGNMENT', task.getAssignmentDateUtc(), zone),
        ...dateTranslationParameters('REMINDER', task.getReminderDate()),
        ...dateTranslationParameters('PERFORMED', task.getPerformedOrAssignmentDateUtc(), zone),
        { name: 'ASSIGNMENT_NAME', text: task.name },
        { name: 'REMINDERTIME', text: formatShortTime(task.getReminderDate()) },
      ],
      attentionLevel: listItemAttentionLevel(task),
      stateText: assignmentStateText(task, this.languageService),
      reminder: task.isPerformedAndHandled() ? '' : reminderText(task, this.languageService),
      buttonText: this.buttonText(task),
    };
  });

  protected act(): void {
    const task = this.assignment();
    if (task.isTreatment()) void this.assignmentAppointmentButtonService.buttonAction(task);
    else void this.markAsDone(task, () => this.announceChange(task));
  }

  private buttonText(assignment: AssignmentModel): string {
    if (assignment.isPlannedForFuture()) return '';
    if (assignment.isTreatment()) {
      return this.assignmentAppointmentButtonService.getButtonText({
        assignment,
        ...TREATMENT_BUTTON_KEYS,
      });
    }
    return assignment.isHandled()
      ? 'kalmio.ui.dashboard.user-dashboard.user-dashboard-timeline.therapy-reminder.buttons.therapy-edit'
      : 'kalmio.ui.dashboard.user-dashboard.user-dashboard-timeline.therapy-reminder.buttons.therapy-perform';
  }
}
