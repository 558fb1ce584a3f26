/*
 * Turns one dose into the texts, icon and attention level of a card, and reports the dose when the
 * card is pressed. All display values come from a single computed view, so the template holds no
 * logic of its own.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { FormatService } from '#core/contracts/format-service';
import type { AssignmentModel } from '#core/models/assignments/assignment-model';
import { KuiCardComponent } from '#design-system/card/card';
import { LanguageService } from '#i18n/language-service';
import {
  assignmentStateText,
  AssignmentStateAttentionLevel,
  AssignmentStateIcon,
  getAssignmentState,
} from '../../assignment-state/assignment-states';

/** The tile of one dose. */
@Component({
  selector: 'kal-medication-assignment',
  imports: [KuiCardComponent],
  template: `
    <kui-card
      label=""
      [attentionLevel]="view().attentionLevel"
      [icon]="view().icon"
      [stateText]="view().stateText"
      [title]="view().date"
      [subTitle]="view().applicationNote"
      (pressed)="assignmentPressed.emit(assignment())"
    />
  `,
  host: { class: 'block' },
})
export class MedicationAssignmentComponent {
  private readonly formatService = inject(FormatService);
  private readonly languageService = inject(LanguageService);

  /**
   * Required, so reading it before the parent has set it throws. The view reads it lazily, when
   * the template is first rendered.
   */
  readonly assignment = input.required<AssignmentModel>();

  readonly assignmentPressed = output<AssignmentModel>();

  protected readonly view = computed(() => {
    const dose = this.assignment();
    // Determined once and used for both icon and attention level, so the two cannot contradict
    // each other. The state text is made from the dose itself, as it takes more than the bare
    // state.
    const state = getAssignmentState(dose);
    return {
      date: this.formatService.formatAssignmentDate(dose),
      icon: AssignmentStateIcon[state],
      stateText: assignmentStateText(dose, this.languageService),
      attentionLevel: AssignmentStateAttentionLevel[state],
      applicationNote: this.formatService.formatMedicationApplicationNoteByMedicationAssignment(
        dose,
        false,
      ),
    };
  });
}
