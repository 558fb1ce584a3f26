import { Component, inject, input, output } from '@angular/core';
import { FormatService } from '#core/contracts/format-service';
import type { AssignmentModel } from '#core/models/assignments/assignment-model';
import { AssignmentStateFilter } from '#core/models/type-identifiers/assignment-state-filter';
import { KuiCardComponent } from '#design-system/card/card';
import { TranslatePipe } from '#i18n/translate-pipe';
import { tracked } from '../../assignment-changes/tracked';
import {
  AssignmentStateAttentionLevel,
  AssignmentStateIcon,
  getAssignmentState,
} from '../../assignment-state/assignment-states';

const STATE_LABELS: Readonly<Record<AssignmentStateFilter, string>> = {
  [AssignmentStateFilter.Overdue]: 'kalmio.ui.medication.medication-assignment.state.overdue',
  [AssignmentStateFilter.Due]: 'kalmio.ui.medication.medication-assignment.state.due',
  [AssignmentStateFilter.Future]: 'kalmio.ui.medication.medication-assignment.state.future',
  [AssignmentStateFilter.NotHandled]: 'kalmio.ui.medication.medication-assignment.state.not-given',
  [AssignmentStateFilter.Handled]: 'kalmio.ui.medication.medication-assignment.state.given',
};

/** The tile of one dose. */
@Component({
  selector: 'kal-medication-assignment',
  imports: [KuiCardComponent, TranslatePipe],
  template: `
    <kui-card
      label=""
      [attentionLevel]="view().attentionLevel"
      [icon]="view().icon"
      [iconLabel]="view().stateLabel | translate"
      [title]="view().date"
      [subTitle]="view().applicationNote"
      (pressed)="assignmentPressed.emit(assignment())"
    />
  `,
  host: { class: 'block' },
})
export class MedicationAssignmentComponent {
  private readonly formatService = inject(FormatService);

  readonly assignment = input.required<AssignmentModel>();

  readonly assignmentPressed = output<AssignmentModel>();

  protected readonly view = tracked(() => {
    const dose = this.assignment();
    const state = getAssignmentState(dose);
    return {
      date: this.formatService.formatAssignmentDate(dose),
      icon: AssignmentStateIcon[state],
      stateLabel: STATE_LABELS[state],
      attentionLevel: AssignmentStateAttentionLevel[state],
      applicationNote: this.formatService.formatMedicationApplicationNoteByMedicationAssignment(
        dose,
        false,
      ),
    };
  });
}
