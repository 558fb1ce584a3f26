import { Component, computed, inject, input, output } from '@angular/core';
import { dateTranslationParameters } from '#base/dates/date-translation-parameters';
import type { AssignmentModel } from '#core/models/assignments/assignment-model';
import { KuiCardComponent } from '#design-system/card/card';
import { LanguageService } from '#i18n/language-service';
import {
  AssignmentAppointmentButtonService,
  TREATMENT_BUTTON_KEYS,
} from '../appointment-button/assignment-appointment-button-service';
import { assignmentStateText, dateOnCard } from '../assignment-state/assignment-states';
import { assignmentAttentionLevel } from '../attention-levels';
import { reminderText } from '../lead-time/lead-time';
import { getPlanOrAssignmentIconName } from '../plan-icons';

/** The card of one task of a treatment or therapy plan. */
@Component({
  selector: 'kal-assignment',
  imports: [KuiCardComponent],
  template: `
    <kui-card
      label=""
      illustration="tl-plan"
      [title]="title()"
      [subTitle]="assignment().name"
      [icon]="iconName()"
      [attentionLevel]="attentionLevel()"
      [stateText]="stateText()"
      [alertText]="reminder()"
      [buttonLeftText]="appointmentButtonText()"
      (buttonLeftPressed)="assignmentAppointmentButtonService.buttonAction(assignment())"
      (pressed)="assignmentPressed.emit(assignment())"
    />
  `,
  host: { class: 'block' },
})
export class AssignmentComponent {
  private readonly languageService = inject(LanguageService);
  protected readonly assignmentAppointmentButtonService = inject(
    AssignmentAppointmentButtonService,
  );

  readonly assignment = input.required<AssignmentModel>();
  /** The text of the reminder line; without a key the card has no such line. */
  readonly assignmentReminderDateResourceKey = input('');

  readonly assignmentPressed = output<AssignmentModel>();

  protected readonly title = computed(() => {
    const task = this.assignment();
    const zone = task.veterinarian?.lastKnownTimeZoneIana;
    return this.languageService.translate(
      task.isTherapy()
        ? 'kalmio.ui.dashboard.lists.details.unperformed.therapy.headline'
        : 'kalmio.ui.dashboard.lists.details.unperformed.treatment.headline',
      dateTranslationParameters('ASSIGNMENT', dateOnCard(task), zone),
    );
  });
  protected readonly iconName = computed(() => getPlanOrAssignmentIconName(this.assignment()));
  protected readonly attentionLevel = computed(() => assignmentAttentionLevel(this.assignment()));
  protected readonly stateText = computed(() =>
    assignmentStateText(this.assignment(), this.languageService),
  );
  protected readonly reminder = computed(() => {
    const key = this.assignmentReminderDateResourceKey();
    return key && reminderText(this.assignment(), this.languageService, key);
  });
  protected readonly appointmentButtonText = computed(() =>
    this.assignmentAppointmentButtonService.getButtonText({
      assignment: this.assignment(),
      ...TREATMENT_BUTTON_KEYS,
    }),
  );
}
