import {
  afterNextRender,
  booleanAttribute,
  Component,
  computed,
  effect,
  inject,
  Injector,
  input,
} from '@angular/core';
import {
  type AssignmentListItem,
  firstAssignmentOf,
} from '#core/models/assignments/assignment-list-item';
import type { AssignmentModel } from '#core/models/assignments/assignment-model';
import { dialogOpener } from '#shared/dialog-opener/dialog-opener';
import { ListEndComponent } from '#shared/piecewise-list/list-end';
import { PiecewiseList } from '#shared/piecewise-list/piecewise-list';
import {
  loadHealthPlanAssignmentDetailDialog,
  loadVaccinationGroupDetailDialog,
} from '../plan-dialogs';
import { PERFORMED_KEYS, TODAY_KEYS } from './assignment-list-keys';
import { HealthPlanAssignmentListItemComponent } from './items/health-plan-assignment-list-item';
import { MedicationAdministrationAssignmentListItemComponent } from './items/medication-administration-assignment-list-item';
import { VaccinationPlanAssignmentListItemComponent } from './items/vaccination-plan-assignment-list-item';

/** The first piece delays the answer to a tap on a tab: it is no more than a phone shows below the tabs. */
const PIECE = 2;

/** Tasks as a column of cards, in the given order. */
@Component({
  selector: 'kal-assignment-list',
  imports: [
    HealthPlanAssignmentListItemComponent,
    ListEndComponent,
    MedicationAdministrationAssignmentListItemComponent,
    VaccinationPlanAssignmentListItemComponent,
  ],
  templateUrl: './assignment-list.html',
  host: { class: 'block' },
})
export class AssignmentListComponent {
  private readonly openDialog = dialogOpener();

  readonly assignmentListItems = input<readonly AssignmentListItem[]>([]);
  /** Performed tasks then say when they were done, not when they were due. */
  readonly deviatingHeadlineForPerformed = input(false, { transform: booleanAttribute });
  readonly patientHidden = input(false, { transform: booleanAttribute });
  readonly resourceKeys = input(TODAY_KEYS);

  protected readonly list = new PiecewiseList(this.assignmentListItems, PIECE);

  protected readonly entries = computed(() =>
    this.list.shown().map((item) => {
      const task = firstAssignmentOf(item);
      const showsPerformed = this.deviatingHeadlineForPerformed() && task.isPerformed();
      return {
        item,
        task,
        resourceKeys: showsPerformed ? PERFORMED_KEYS : this.resourceKeys(),
      };
    }),
  );

  constructor() {
    const injector = inject(Injector);
    // Runs before the cards are rendered. One that changes its place on the page would lose the focus.
    effect(() => {
      this.entries();
      const focused = document.activeElement as HTMLElement;
      const restore = () => {
        if (document.activeElement === document.body) focused.focus({ preventScroll: true });
      };
      afterNextRender(restore, { injector });
    });
  }

  protected openTask(assignment: AssignmentModel): void {
    const { patient, veterinarian, plan } = assignment;
    void this.openDialog(loadHealthPlanAssignmentDetailDialog, () => ({
      assignment,
      patient,
      veterinarian,
      plan,
    }));
  }

  protected openGroup(assignmentGroup: AssignmentListItem): void {
    const { patient, veterinarian } = firstAssignmentOf(assignmentGroup);
    void this.openDialog(loadVaccinationGroupDetailDialog, () => ({
      assignmentGroup,
      patient,
      veterinarian,
    }));
  }
}
