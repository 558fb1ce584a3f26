import { booleanAttribute, Component, computed, inject, input, output } from '@angular/core';
import { dateTranslationParameters } from '#base/dates/date-translation-parameters';
import {
  type AssignmentListItem,
  firstAssignmentOf,
} from '#core/models/assignments/assignment-list-item';
import { LanguageService } from '#i18n/language-service';
import {
  AssignmentAppointmentButtonService,
  VACCINATION_BUTTON_KEYS,
} from '../../appointment-button/assignment-appointment-button-service';
import { assignmentStateText } from '../../assignment-state/assignment-states';
import { listItemAttentionLevel } from '../../attention-levels';
import { reminderText, VACCINATION_REMINDER_KEY } from '../../lead-time/lead-time';
import { getPlanOrAssignmentIconName } from '../../plan-icons';
import { vaccinationNames } from '../../vaccinations/vaccination-names';
import { UNPERFORMED_KEYS } from '../assignment-list-keys';
import { AssignmentListCardComponent, type ListCardContent } from './assignment-list-card';

/** Vaccinations that are due together, or a single one. */
@Component({
  selector: 'kal-vaccination-plan-assignment-list-item',
  imports: [AssignmentListCardComponent],
  template: `
    <kal-assignment-list-card
      [item]="assignmentGroup()"
      [content]="content()"
      [patientHidden]="patientHidden()"
      (pressed)="pressed.emit(assignmentGroup())"
      (buttonPressed)="assignmentAppointmentButtonService.buttonAction(assignmentGroup())"
    />
  `,
})
export class VaccinationPlanAssignmentListItemComponent {
  private readonly languageService = inject(LanguageService);
  protected readonly assignmentAppointmentButtonService = inject(
    AssignmentAppointmentButtonService,
  );

  readonly assignmentGroup = input.required<AssignmentListItem>();
  readonly patientHidden = input(false, { transform: booleanAttribute });
  readonly resourceKeys = input(UNPERFORMED_KEYS.assignment_group);

  readonly pressed = output<AssignmentListItem>();

  protected readonly content = computed((): ListCardContent => {
    const group = this.assignmentGroup();
    const first = firstAssignmentOf(group);
    const date = first.getPerformedOrAssignmentDateUtc();
    return {
      illustration: 'tl-vaccination-plan',
      icon: getPlanOrAssignmentIconName(first),
      keys: this.resourceKeys(),
      parameters: [
        ...dateTranslationParameters('ASSIGNMENT', date),
        ...dateTranslationParameters('PERFORMED', date),
        ...dateTranslationParameters('REMINDER', first.getReminderDate()),
        { name: 'ASSIGNMENT_NAME', text: vaccinationNames(group, this.languageService) },
      ],
      attentionLevel: listItemAttentionLevel(first),
      stateText: assignmentStateText(first, this.languageService),
      reminder: first.isPerformedAndHandled()
        ? ''
        : reminderText(first, this.languageService, VACCINATION_REMINDER_KEY),
      buttonText: this.assignmentAppointmentButtonService.getButtonText({
        assignment: group,
        ...VACCINATION_BUTTON_KEYS,
      }),
    };
  });
}
