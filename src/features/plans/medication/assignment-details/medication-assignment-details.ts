import { Component, computed, inject, input, output } from '@angular/core';
import { sortBy } from '#base/lists';
import { FormatService } from '#core/contracts/format-service';
import type { AssignmentModel } from '#core/models/assignments/assignment-model';
import { KuiDetailsComponentComponent } from '#design-system/details/details';
import { KuiDetailsContentComponent } from '#design-system/details/details-content';
import { KuiDetailsHeaderComponent } from '#design-system/details/details-header';
import { KuiDetailsListComponent } from '#design-system/details/details-list';
import { KuiDetailsListContentComponent } from '#design-system/details/details-list-content';
import {
  KuiDetailsContentDirective,
  KuiHeaderPatientDirective,
  KuiHeaderVeterinarianDirective,
} from '#design-system/details/details-slots';
import { KuiDialogComponent } from '#design-system/dialog/dialog';
import { KuiDividerLineComponent } from '#design-system/divider-line/divider-line';
import { KuiHeadlineComponent } from '#design-system/headline/headline';
import { KuiInfiniteScrollComponent } from '#design-system/infinite-scroll/infinite-scroll';
import { PatientBarComponent } from '#features/pets/avatar-bars/patient-bar';
import { VeterinarianBarComponent } from '#features/pets/avatar-bars/veterinarian-bar';
import { DialogBase } from '#shared/dialog-base/dialog-base';
import { tracked } from '../../assignment-changes/tracked';
import { AssignmentStateComponent } from '../../assignment-state/assignment-state';
import {
  AssignmentStateAttentionLevel,
  getAssignmentState,
} from '../../assignment-state/assignment-states';
import { markAsDoneOpener } from '../../mark-as-done/mark-as-done';
import { MedicationTypeIcon } from '../medication-types';
import { PiecewiseList } from '../piecewise-list';

/** One dose and those before it, each to be recorded as given or not given. */
@Component({
  selector: 'kal-medication-assignment-details',
  imports: [
    AssignmentStateComponent,
    KuiDetailsComponentComponent,
    KuiDetailsContentComponent,
    KuiDetailsContentDirective,
    KuiDetailsHeaderComponent,
    KuiDetailsListComponent,
    KuiDetailsListContentComponent,
    KuiDialogComponent,
    KuiDividerLineComponent,
    KuiHeaderPatientDirective,
    KuiHeaderVeterinarianDirective,
    KuiHeadlineComponent,
    KuiInfiniteScrollComponent,
    PatientBarComponent,
    VeterinarianBarComponent,
  ],
  templateUrl: './medication-assignment-details.html',
})
export class MedicationAssignmentDetailsComponent extends DialogBase {
  private readonly formatService = inject(FormatService);
  private readonly markAsDone = markAsDoneOpener();

  readonly assignmentId = input('');
  /** The doses of all plans of the medication. Recording one changes it in place. */
  readonly assignments = input<AssignmentModel[]>([]);

  readonly assignmentPerformedChanged = output<AssignmentModel>();

  protected readonly current = tracked(() =>
    this.assignments().find(({ id }) => id === this.assignmentId()),
  );

  protected readonly header = computed(() => {
    const dose = this.current();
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
    const earlier = this.assignments().filter((dose) => date && dose.getAssignmentDateUtc() < date);
    return sortBy(earlier, (dose) => dose.getAssignmentDateUtc().getTime(), 'desc');
  });

  protected openAssignmentEdit(dose: AssignmentModel): void {
    void this.markAsDone(dose, () => {
      if (!this.destroyRef.destroyed) this.assignmentPerformedChanged.emit(dose);
    });
  }
}
