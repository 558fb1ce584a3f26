import { booleanAttribute, Component, computed, inject, input } from '@angular/core';
import { dateTranslationParameters } from '#base/dates/date-translation-parameters';
import { FormatService } from '#core/contracts/format-service';
import type { AssignmentModel } from '#core/models/assignments/assignment-model';
import { AssignmentStateFilter } from '#core/models/type-identifiers/assignment-state-filter';
import { LanguageService } from '#i18n/language-service';
import { dialogOpener } from '#shared/dialog-opener/dialog-opener';
import {
  assignmentStateText,
  AssignmentStateAttentionLevel,
  doseIcon,
  getAssignmentState,
} from '../../assignment-state/assignment-states';
import { markAsDoneOpener } from '../../mark-as-done/mark-as-done';
import { loadMedicationAssignmentDetails } from '../../medication/medication-dialogs';
import { isTodayEverywhere, OTHER_DAY_DOSE_KEYS, TODAY_DOSE_KEYS } from '../assignment-list-keys';
import { AssignmentListCardComponent, type ListCardContent } from './assignment-list-card';

/** One dose of a medication plan. */
@Component({
  selector: 'kal-medication-administration-assignment-list-item',
  imports: [AssignmentListCardComponent],
  template: `
    <kal-assignment-list-card
      [item]="assignment()"
      [content]="content()"
      [patientHidden]="patientHidden()"
      (pressed)="openDetails()"
      (buttonPressed)="markAsDone(assignment())"
    />
  `,
})
export class MedicationAdministrationAssignmentListItemComponent {
  private readonly formatService = inject(FormatService);
  private readonly languageService = inject(LanguageService);
  private readonly openDialog = dialogOpener();
  protected readonly markAsDone = markAsDoneOpener();

  readonly assignment = input.required<AssignmentModel>();
  readonly patientHidden = input(false, { transform: booleanAttribute });

  protected readonly content = computed((): ListCardContent => {
    const dose = this.assignment();
    const zone = dose.veterinarian?.lastKnownTimeZoneIana;
    const note = this.formatService.formatMedicationApplicationNoteByMedicationAssignment(dose);
    return {
      illustration: 'tl-med-prescription',
      icon: doseIcon(dose),
      keys: isTodayEverywhere(dose) ? TODAY_DOSE_KEYS : OTHER_DAY_DOSE_KEYS,
      parameters: [
        ...dateTranslationParameters('ASSIGNMENT', dose.getAssignmentDateUtc(), zone),
        { name: 'MEDICATION_NAME_AND_ADMINISTRATION', text: note },
      ],
      attentionLevel: AssignmentStateAttentionLevel[getAssignmentState(dose)],
      stateText: assignmentStateText(dose, this.languageService),
      buttonText: buttonText(dose),
    };
  });

  protected openDetails(): void {
    const dose = this.assignment();
    if (!dose.veterinarian || !dose.medication) return;
    void this.openDialog(loadMedicationAssignmentDetails, () => ({
      assignmentId: dose.id,
      assignments: [dose],
    }));
  }
}

function buttonText(dose: AssignmentModel): string {
  if (getAssignmentState(dose) === AssignmentStateFilter.Future) return '';
  return dose.isHandled()
    ? 'kalmio.ui.dashboard.user-dashboard.user-dashboard-timeline.medication-reminder.edit-medication-administration-button-text'
    : 'kalmio.ui.dashboard.user-dashboard.user-dashboard-timeline.medication-reminder.confirm-medication-administration-button-text';
}
