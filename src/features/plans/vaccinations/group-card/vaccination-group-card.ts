/*
 * Translates a group of vaccinations into the content of the general list card and reacts to its
 * two events. The first task supplies date, icon, state and reminder, while the names and the
 * button text are taken from the whole group. Pressing the card loads and opens the detail dialog;
 * pressing its button leaves the action to the appointment button service.
 */
import { booleanAttribute, Component, computed, inject, input } from '@angular/core';
import { dateTranslationParameters } from '#base/dates/date-translation-parameters';
import { formatShortDate } from '#base/dates/format-date';
import type { AssignmentGroupModel } from '#core/models/assignments/assignment-group-model';
import type { PatientModel } from '#core/models/patients/patient-model';
import { LanguageService } from '#i18n/language-service';
import { dialogOpener } from '#shared/dialog-opener/dialog-opener';
import {
  AssignmentAppointmentButtonService,
  VACCINATION_BUTTON_KEYS,
} from '../../appointment-button/assignment-appointment-button-service';
import {
  AssignmentListCardComponent,
  type ListCardContent,
} from '../../assignment-list/items/assignment-list-card';
import { assignmentStateText } from '../../assignment-state/assignment-states';
import { assignmentAttentionLevel } from '../../attention-levels';
import { reminderText, VACCINATION_REMINDER_KEY } from '../../lead-time/lead-time';
import { loadVaccinationGroupDetailDialog } from '../../plan-dialogs';
import { getPlanOrAssignmentIconName } from '../../plan-icons';
import { vaccinationNames } from '../vaccination-names';

/**
 * The translation keys are the same for every group, so they stand outside the class; what differs
 * between cards goes into `parameters`.
 */
const KEYS = {
  top_title: '',
  title: 'kalmio.ui.dashboard.lists.details.unperformed.assignment-group.headline',
  sub_title: 'kalmio.ui.dashboard.lists.details.unperformed.assignment-group.text',
};

/** The card of vaccinations that are given together. It opens the group's details. */
@Component({
  selector: 'kal-vaccination-group-card',
  imports: [AssignmentListCardComponent],
  template: `
    <kal-assignment-list-card
      [item]="assignmentGroup()"
      [content]="content()"
      [patientHidden]="true"
      (pressed)="openVaccinationGroupDetailDialog()"
      (buttonPressed)="assignmentAppointmentButtonService.buttonAction(assignmentGroup())"
    />
  `,
  host: { class: 'block' },
})
export class VaccinationGroupCardComponent {
  private readonly languageService = inject(LanguageService);
  private readonly openDialog = dialogOpener();
  protected readonly assignmentAppointmentButtonService = inject(
    AssignmentAppointmentButtonService,
  );

  readonly assignmentGroup = input.required<AssignmentGroupModel>();
  /**
   * Not shown on the card, which hides the patient, but passed on to the detail dialog.
   */
  readonly patient = input<PatientModel | null>();
  /** Shows the reminder line. */
  readonly showAlert = input(false, { transform: booleanAttribute });

  /**
   * Computed as one object, so a change of the group or of `showAlert` rebuilds all of it. Without
   * `showAlert` the reminder is an empty text, though the REMINDER parameters are still filled.
   */
  protected readonly content = computed((): ListCardContent => {
    const group = this.assignmentGroup();
    const first = group.getFirstAssignment();
    // This one date fills `VaccinationDate` and both the PERFORMED and the ASSIGNMENT parameters,
    // so texts that use any of them name the same day.
    const date = first.getPerformedOrAssignmentDateUtc();
    return {
      illustration: 'tl-vaccination-plan',
      icon: getPlanOrAssignmentIconName(first),
      keys: KEYS,
      parameters: [
        { name: 'VaccinationDate', text: formatShortDate(date) },
        ...dateTranslationParameters('PERFORMED', date),
        ...dateTranslationParameters('ASSIGNMENT', date),
        ...dateTranslationParameters('REMINDER', first.getReminderDate()),
        { name: 'ASSIGNMENT_NAME', text: vaccinationNames(group, this.languageService) },
      ],
      attentionLevel: assignmentAttentionLevel(first),
      stateText: assignmentStateText(first, this.languageService),
      reminder: this.showAlert()
        ? reminderText(first, this.languageService, VACCINATION_REMINDER_KEY)
        : '',
      buttonText: this.assignmentAppointmentButtonService.getButtonText({
        assignment: group,
        ...VACCINATION_BUTTON_KEYS,
      }),
    };
  });

  /**
   * The dialog's inputs are given as a function, so the signals are read when the opener calls it.
   * The practice comes from the group's first task, since the card has no input for it, whereas
   * the patient is the card's own input and may be missing.
   */
  protected openVaccinationGroupDetailDialog(): void {
    void this.openDialog(loadVaccinationGroupDetailDialog, () => ({
      assignmentGroup: this.assignmentGroup(),
      patient: this.patient(),
      veterinarian: this.assignmentGroup().getFirstAssignment().veterinarian,
    }));
  }
}
