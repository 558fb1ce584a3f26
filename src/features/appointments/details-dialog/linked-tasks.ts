import { Component, computed, input } from '@angular/core';
import type { AppointmentViewModel } from '#core/models/appointments/appointment-view-model';
import { AssignmentGroupModel } from '#core/models/assignments/assignment-group-model';
import { AssignmentModel } from '#core/models/assignments/assignment-model';
import { KuiHeadlineComponent } from '#design-system/headline/headline';
import { followAppointmentChanges } from '#features/plans/appointment-button/follow-appointment-changes';
import { AssignmentComponent } from '#features/plans/assignment-card/assignment';
import {
  loadHealthPlanAssignmentDetailDialog,
  loadVaccinationGroupDetailDialog,
} from '#features/plans/plan-dialogs';
import { VaccinationGroupCardComponent } from '#features/plans/vaccinations/group-card/vaccination-group-card';
import { dialogOpener } from '#shared/dialog-opener/dialog-opener';

function buildLinkedTasks({
  appointment,
  patient,
  veterinarian,
  references,
}: AppointmentViewModel) {
  const lists = { appointments: [appointment], patients: [patient], veterinarians: [veterinarian] };
  const tasks = Object.values(references?.referencedAssignments ?? {}).map(
    (task) => new AssignmentModel(task, lists),
  );
  const groups = Object.values(references?.referencedAssignmentGroups ?? {}).map(
    (group) => new AssignmentGroupModel({ ...group, ...lists }),
  );
  // After a move the references still name the old appointment's id.
  const members = groups.flatMap(({ assignments }) => assignments);
  for (const model of [...tasks, ...groups, ...members]) model.appointment = appointment;
  return { tasks, groups };
}

/** The tasks and vaccinations that an appointment was booked for. */
@Component({
  selector: 'kal-appointment-linked-tasks',
  imports: [AssignmentComponent, KuiHeadlineComponent, VaccinationGroupCardComponent],
  template: `
    @if (linked().tasks.length || linked().groups.length) {
      <div class="flex flex-col gap-5 border-t border-subtle p-5 sm:p-6 dark:border-subtle-dark">
        <kui-headline level="h2" title="kalmio.ui.dashboard.tasks.tasks-list-page.headline" />
        <div role="list" class="contents">
          @for (task of linked().tasks; track task.id) {
            <kal-assignment
              [assignment]="task"
              (assignmentPressed)="openAssignmentDetailDialog($event)"
            />
          }
          @for (group of linked().groups; track group.id) {
            <kal-vaccination-group-card [assignmentGroup]="group" [patient]="group.patient" />
          }
        </div>
      </div>
    }
  `,
  host: { class: 'block' },
})
export class AppointmentLinkedTasksComponent {
  private readonly openDialog = dialogOpener();

  readonly viewModel = input.required<AppointmentViewModel>();

  protected readonly linked = computed(() => buildLinkedTasks(this.viewModel()));

  constructor() {
    // The vaccinations of a cancelled appointment can be booked again from its card.
    followAppointmentChanges(() => [...this.linked().tasks, ...this.linked().groups]);
  }

  protected openAssignmentDetailDialog(assignment: AssignmentModel): void {
    const { patient, veterinarian } = this.viewModel();
    const assignmentGroup = this.linked().groups.find(({ id }) => id === assignment.groupId);
    if (assignment.isTherapy() || assignment.isTreatment()) {
      void this.openDialog(loadHealthPlanAssignmentDetailDialog, () => ({
        assignment,
        patient,
        veterinarian,
        plan: assignment.plan,
      }));
    } else if (assignment.isVaccination() && assignmentGroup) {
      void this.openDialog(loadVaccinationGroupDetailDialog, () => ({
        assignmentGroup,
        patient,
        veterinarian,
      }));
    }
  }
}
