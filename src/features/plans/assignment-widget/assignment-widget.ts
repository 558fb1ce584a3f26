import { booleanAttribute, Component, computed, effect, input, output } from '@angular/core';
import {
  AssignmentList,
  splitAssignmentListItemsByDate,
} from '#core/models/assignments/assignment-list';
import type { AssignmentListItem } from '#core/models/assignments/assignment-list-item';
import type { PatientModel } from '#core/models/patients/patient-model';
import { LoadedComponent } from '#shared/loaded-data/loaded';
import { AssignmentListComponent } from '../assignment-list/assignment-list';
import { AssignmentListLoader } from '../assignment-list/assignment-list-loader';
import { liveAssignmentList } from '../assignment-list/live-assignment-list';

/** Today's tasks on a dashboard: those of one animal, or of all. */
@Component({
  selector: 'kal-assignment-widget',
  imports: [AssignmentListComponent, LoadedComponent],
  providers: [AssignmentListLoader],
  template: `
    <kal-loaded
      failureText="kalmio.ui.global.errors.not-loaded-tasks"
      skeleton="timeline"
      [data]="list"
    >
      <kal-assignment-list
        [assignmentListItems]="$assignmentListItems()"
        [patientHidden]="patientHidden()"
      />
    </kal-loaded>
  `,
  host: { class: 'block' },
})
export class AssignmentWidgetComponent {
  readonly patient = input<PatientModel | null>(null);
  readonly patientHidden = input(false, { transform: booleanAttribute });

  /** Emits today's items once they are loaded, and whenever they change. */
  readonly assignmentListChanged = output<readonly AssignmentListItem[]>();

  protected readonly list = liveAssignmentList(() => this.patient()?.patientId ?? '');
  protected readonly $assignmentListItems = computed(() => {
    const [today] = splitAssignmentListItemsByDate(
      this.list.value()?.getAssignmentListItems() ?? [],
    );
    return today;
  });

  readonly isAllDone = computed(
    () =>
      !new AssignmentList(this.$assignmentListItems()).getUnPerformedAssignmentListItems().length,
  );

  /** The dashboard then shows the widget unasked: a count of 0 alone would read as "nothing to do". */
  readonly hasFailed = this.list.hasFailed;

  constructor() {
    effect(() => {
      if (this.list.value()) this.assignmentListChanged.emit(this.$assignmentListItems());
    });
  }
}
