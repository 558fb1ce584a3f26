import { booleanAttribute, Component, computed, inject, input } from '@angular/core';
import { dateTranslationParameters } from '#base/dates/date-translation-parameters';
import { formatShortDate } from '#base/dates/format-date';
import type { AssignmentGroupModel } from '#core/models/assignments/assignment-group-model';
import type { PatientModel } from '#core/models/patients/patient-model';
import { KuiCardComponent } from '#design-system/card/card';
import { KuiCardFooterContentDirective } from '#design-system/card/card-footer-content';
import { LanguageService } from '#i18n/language-service';
import { TranslatePipe } from '#i18n/translate-pipe';
import { VeterinarianBarComponent } from '#shared/avatar-bars/veterinarian-bar';
import { dialogOpener } from '#shared/dialog-opener/dialog-opener';
import {
  AssignmentAppointmentButtonService,
  VACCINATION_BUTTON_KEYS,
} from '../../appointment-button/assignment-appointment-button-service';
import { tracked } from '../../assignment-changes/tracked';
import { assignmentStateText } from '../../assignment-state/assignment-states';
import { assignmentAttentionLevel } from '../../attention-levels';
import { reminderText, VACCINATION_REMINDER_KEY } from '../../lead-time/lead-time';
import { loadVaccinationGroupDetailDialog } from '../../plan-dialogs';
import { getPlanOrAssignmentIconName } from '../../plan-icons';
import { vaccinationNames } from '../vaccination-names';

/** The card of vaccinations that are given together. It opens the group's details. */
@Component({
  selector: 'kal-vaccination-group-card',
  imports: [
    KuiCardComponent,
    KuiCardFooterContentDirective,
    TranslatePipe,
    VeterinarianBarComponent,
  ],
  template: `
    <kui-card
      label=""
      illustration="tl-vaccination-plan"
      [title]="
        'kalmio.ui.dashboard.lists.details.unperformed.assignment-group.headline'
          | translate: translationParameters()
      "
      [subTitle]="
        'kalmio.ui.dashboard.lists.details.unperformed.assignment-group.text'
          | translate: translationParameters()
      "
      [icon]="iconName()"
      [attentionLevel]="attentionLevel()"
      [stateText]="stateText()"
      [alertText]="reminder()"
      [buttonLeftText]="appointmentButtonText()"
      (buttonLeftPressed)="assignmentAppointmentButtonService.buttonAction(assignmentGroup())"
      (pressed)="openVaccinationGroupDetailDialog()"
    >
      @if (assignmentGroup().veterinarian; as veterinarian) {
        <kal-veterinarian-bar kuiCardFooterContent size="sm" [veterinarian]="veterinarian" />
      }
    </kui-card>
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
  readonly patient = input<PatientModel | null>();
  /** Shows the reminder line. */
  readonly showAlert = input(false, { transform: booleanAttribute });

  private readonly group = tracked(this.assignmentGroup);
  private readonly first = tracked(() => this.assignmentGroup().getFirstAssignment());

  protected readonly iconName = computed(() => getPlanOrAssignmentIconName(this.first()));
  protected readonly attentionLevel = computed(() => assignmentAttentionLevel(this.first()));
  protected readonly stateText = computed(() =>
    assignmentStateText(this.first(), this.languageService),
  );
  protected readonly translationParameters = computed(() => {
    const first = this.first();
    return [
      { name: 'VaccinationDate', text: formatShortDate(first.getAssignmentDateUtc()) },
      ...dateTranslationParameters('PERFORMED', first.getPerformedOrAssignmentDateUtc()),
      ...dateTranslationParameters('ASSIGNMENT', first.getAssignmentDateUtc()),
      ...dateTranslationParameters('REMINDER', first.getReminderDate()),
      { name: 'ASSIGNMENT_NAME', text: vaccinationNames(this.group()) },
    ];
  });
  protected readonly reminder = computed(() =>
    this.showAlert()
      ? reminderText(this.first(), this.languageService, VACCINATION_REMINDER_KEY)
      : '',
  );
  protected readonly appointmentButtonText = computed(() =>
    this.assignmentAppointmentButtonService.getButtonText({
      assignment: this.group(),
      ...VACCINATION_BUTTON_KEYS,
    }),
  );

  protected openVaccinationGroupDetailDialog(): void {
    void this.openDialog(loadVaccinationGroupDetailDialog, () => ({
      assignmentGroup: this.assignmentGroup(),
      patient: this.patient(),
      veterinarian: this.first().veterinarian,
    }));
  }
}
