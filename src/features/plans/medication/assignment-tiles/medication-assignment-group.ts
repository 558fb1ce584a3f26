/*
 * Lists doses as tiles and passes a press on any of them up to the parent unchanged. The doses go
 * through a PiecewiseList, whose shown part fills the list and which the list end below shares; an
 * empty list shows the given text instead.
 */
import { Component, input, output } from '@angular/core';
import type { AssignmentModel } from '#core/models/assignments/assignment-model';
import { KuiTextBlockComponent } from '#design-system/text-block/text-block';
import { ListEndComponent } from '#shared/piecewise-list/list-end';
import { PiecewiseList } from '#shared/piecewise-list/piecewise-list';
import { MedicationAssignmentComponent } from './medication-assignment';

/** Doses as a list of tiles. */
@Component({
  selector: 'kal-medication-assignment-group',
  imports: [KuiTextBlockComponent, ListEndComponent, MedicationAssignmentComponent],
  template: `
    <div role="list" class="flex flex-col gap-2">
      @for (dose of doses.shown(); track dose.id) {
        <kal-medication-assignment
          [assignment]="dose"
          (assignmentPressed)="assignmentPressed.emit($event)"
        />
      } @empty {
        <kui-text-block [bodyText]="noItemsResource()" />
      }
    </div>
    <kal-list-end [list]="doses" />
  `,
  host: { class: 'block' },
})
export class MedicationAssignmentGroupComponent {
  readonly assignmentsGroup = input<readonly AssignmentModel[]>([]);
  readonly noItemsResource = input('');

  readonly assignmentPressed = output<AssignmentModel>();

  /**
   * Passed as a function because the input has no value from the parent yet when this field is
   * initialized.
   */
  protected readonly doses = new PiecewiseList(() => this.assignmentsGroup());
}
