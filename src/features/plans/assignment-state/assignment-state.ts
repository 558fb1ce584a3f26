import { Component, inject, input, output } from '@angular/core';
import { FormatService } from '#core/contracts/format-service';
import type { AssignmentModel } from '#core/models/assignments/assignment-model';
import { AssignmentType } from '#core/models/type-identifiers/assignment-type';
import { KuiStateBlockComponent, type TaskState } from '#design-system/state-block/state-block';
import { LanguageService } from '#i18n/language-service';
import { assignmentStateText } from './assignment-states';

const TITLES: Readonly<Partial<Record<string, Record<TaskState, string>>>> = {
  [AssignmentType.Therapy]: {
    unknown: 'kalmio.ui.dashboard.treatment.details.state.therapy-todo',
    performed: 'kalmio.ui.dashboard.treatment.details.treated-date-headline',
    unperformed: 'kalmio.ui.dashboard.treatment.details.state.therapy-undone',
  },
  [AssignmentType.Treatment]: {
    unknown: 'kalmio.ui.dashboard.treatment.details.state.therapy-todo',
    performed: 'kalmio.ui.dashboard.treatment.details.treated-date-headline-treatment',
    unperformed: 'kalmio.ui.dashboard.treatment.details.state.treatment-undone',
  },
  [AssignmentType.Vaccination]: {
    unknown: 'kalmio.ui.dashboard.treatment.details.state.vaccination-todo',
    performed: 'kalmio.ui.dashboard.treatment.details.state.vaccination-performed',
    unperformed: 'kalmio.ui.dashboard.treatment.details.state.vaccination-undone',
  },
};

/** Shows whether a task was done, and when. */
@Component({
  selector: 'kal-assignment-state',
  imports: [KuiStateBlockComponent],
  template: `
    <kui-state-block
      [title]="stateText()"
      [bodyText]="stateBodyText()"
      [stateText]="doseStateText()"
      [state]="getAssignmentState()"
      [editButtonHidden]="!isStateEditable()"
      (editButtonPressed)="editButtonPressed.emit()"
    />
  `,
  host: { class: 'block' },
})
export class AssignmentStateComponent {
  private readonly formatService = inject(FormatService);
  private readonly languageService = inject(LanguageService);

  readonly assignment = input.required<AssignmentModel>();

  readonly editButtonPressed = output();

  getAssignmentState(): TaskState {
    if (this.assignment().isPerformed()) return 'performed';
    return this.assignment().isHandled() ? 'unperformed' : 'unknown';
  }

  stateText(): string {
    const assignment = this.assignment();
    return assignment.isMedication()
      ? this.formatService.formatAssignmentDate(assignment)
      : (TITLES[assignment.typeId]?.[this.getAssignmentState()] ?? '');
  }

  stateBodyText(): string {
    const assignment = this.assignment();
    if (assignment.isMedication()) {
      return this.formatService.formatMedicationApplicationNoteByMedicationAssignment(assignment);
    }
    return assignment.isPerformed()
      ? this.formatService.formatAssignmentPerformedDate(assignment)
      : '';
  }

  /** The titles of the other tasks say their state. */
  doseStateText(): string {
    const assignment = this.assignment();
    return assignment.isMedication() ? assignmentStateText(assignment, this.languageService) : '';
  }

  isStateEditable(): boolean {
    const assignment = this.assignment();
    return (
      (assignment.isTherapy() || assignment.isMedication()) && !assignment.isPlannedForFuture()
    );
  }
}
