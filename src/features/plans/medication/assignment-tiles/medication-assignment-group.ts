import { Component, input, output } from '@angular/core';
import type { AssignmentModel } from '#core/models/assignments/assignment-model';
import { KuiInfiniteScrollComponent } from '#design-system/infinite-scroll/infinite-scroll';
import { KuiTextBlockComponent } from '#design-system/text-block/text-block';
import { PiecewiseList } from '#shared/piecewise-list/piecewise-list';
import { MedicationAssignmentComponent } from './medication-assignment';

/** Doses as a list of tiles. */
@Component({
  selector: 'kal-medication-assignment-group',
  imports: [KuiInfiniteScrollComponent, KuiTextBlockComponent, MedicationAssignmentComponent],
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
    <kui-infinite-scroll [itemSource]="doses.shown()" (doInfinite)="doses.showMore()" />
  `,
  host: { class: 'block' },
})
export class MedicationAssignmentGroupComponent {
  readonly assignmentsGroup = input<readonly AssignmentModel[]>([]);
  readonly noItemsResource = input('');

  readonly assignmentPressed = output<AssignmentModel>();

  protected readonly doses = new PiecewiseList(() => this.assignmentsGroup());
}
