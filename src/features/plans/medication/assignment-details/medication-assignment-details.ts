/*
 * Shows one dose and the earlier ones of the same medication, and lets each be recorded. From the
 * doses passed in it derives a group of all plans, looks up the chosen dose there, and builds the
 * header and the list of previous doses from the result. KnownPlans is given the group to keep it
 * current while the dialog is open. Recording goes through the opener from mark-as-done, and a
 * callback then reports the dose to the parent.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { sortBy } from '#base/lists';
import { FormatService } from '#core/contracts/format-service';
import type { AssignmentModel } from '#core/models/assignments/assignment-model';
import { MedicationPlansGroup } from '#core/models/plans/medication-plans-group';
import { KuiAlertComponent } from '#design-system/alert/alert';
import { KuiDetailsListComponent } from '#design-system/details/details-list';
import { KuiDetailsListContentComponent } from '#design-system/details/details-list-content';
import { KuiDividerLineComponent } from '#design-system/divider-line/divider-line';
import { KuiHeadlineComponent } from '#design-system/headline/headline';
import { DETAILS_DIALOG_IMPORTS } from '#shared/details-dialog/details-imports';
import { DialogBase } from '#shared/dialog-base/dialog-base';
import { ListEndComponent } from '#shared/piecewise-list/list-end';
import { PiecewiseList } from '#shared/piecewise-list/piecewise-list';
import { AssignmentStateComponent } from '../../assignment-state/assignment-state';
import {
  AssignmentStateAttentionLevel,
  getAssignmentState,
} from '../../assignment-state/assignment-states';
import { markAsDoneOpener } from '../../mark-as-done/mark-as-done';
import { KnownPlans } from '../known-plans';
import { MedicationTypeIcon } from '../medication-types';

/** One dose and those before it, each to be recorded as given or not given. */
@Component({
  selector: 'kal-medication-assignment-details',
  imports: [
    DETAILS_DIALOG_IMPORTS,
    AssignmentStateComponent,
    KuiAlertComponent,
    KuiDetailsListComponent,
    KuiDetailsListContentComponent,
    KuiDividerLineComponent,
    KuiHeadlineComponent,
    ListEndComponent,
  ],
  templateUrl: './medication-assignment-details.html',
})
export default class MedicationAssignmentDetailsComponent extends DialogBase {
  private readonly formatService = inject(FormatService);
  private readonly markAsDone = markAsDoneOpener();

  readonly assignmentId = input('');
  /** Doses of the medication. One is enough, since it leads to all plans. */
  readonly assignments = input<AssignmentModel[]>([]);

  readonly assignmentPerformedChanged = output<AssignmentModel>();

  /**
   * Without doses there are no plans to pass on, and the group is built from undefined.
   */
  private readonly group = computed(
    () => new MedicationPlansGroup(this.assignments().at(0)?.plans),
  );
  /**
   * Kept apart from the dose on display, so that a dose which has dropped out of the plans can be
   * told from one that is still planned.
   */
  protected readonly planned = computed(() => this.group().findPlanned(this.assignmentId()));
  /**
   * Falls back to the dose that was passed in, so the details stay on screen when its reminder is
   * changed or deleted meanwhile. Undefined only if the id is found in neither place.
   */
  protected readonly current = computed(
    () => this.planned() ?? this.assignments().find(({ id }) => id === this.assignmentId()),
  );

  protected readonly header = computed(() => {
    const dose = this.current();
    // The header needs all three; if one is missing there is no header at all rather than a
    // partial one.
    if (!dose?.patient || !dose.veterinarian || !dose.medication) return undefined;
    return {
      title: this.formatService.formatAssignmentDate(dose),
      iconName: MedicationTypeIcon[dose.medication.medicationTypeId],
      medicationText: dose.medication.text,
      attentionLevel: AssignmentStateAttentionLevel[getAssignmentState(dose)],
      patient: dose.patient,
      veterinarian: dose.veterinarian,
    };
  });

  protected readonly previous = new PiecewiseList(() => {
    const date = this.current()?.getAssignmentDateUtc();
    const earlier = this.group()
      .getAssignments()
      .filter((dose) => date && dose.getAssignmentDateUtc() < date);
    return sortBy(earlier, (dose) => dose.getAssignmentDateUtc().getTime(), 'desc');
  });

  constructor() {
    super();
    // Field initializers run right after super(), so the group exists by now. The signal itself is
    // passed, not its present value.
    new KnownPlans().keepCurrent(this.group);
  }

  protected openAssignmentEdit(dose: AssignmentModel): void {
    void this.markAsDone(dose, () => {
      // The callback can arrive after the dialog has been closed, and Angular throws when a
      // destroyed component emits an output.
      if (!this.destroyRef.destroyed) this.assignmentPerformedChanged.emit(dose);
    });
  }
}
