import { Component, computed, inject, input } from '@angular/core';
import type { VeterinarianDto } from '#api/veterinarian';
import { DateTime } from '#base/dates/date-time';
import { formatShortDate, formatShortTime } from '#base/dates/format-date';
import type { AssignmentModel } from '#core/models/assignments/assignment-model';
import type { PatientModel } from '#core/models/patients/patient-model';
import type { PlanModel } from '#core/models/plans/plan-model';
import { KuiAlertComponent } from '#design-system/alert/alert';
import { KuiTextBlockComponent } from '#design-system/text-block/text-block';
import { DETAILS_DIALOG_IMPORTS } from '#shared/details-dialog/details-imports';
import { DialogBase } from '#shared/dialog-base/dialog-base';
import {
  AssignmentAppointmentButtonService,
  TREATMENT_BUTTON_KEYS,
} from '../../appointment-button/assignment-appointment-button-service';
import {
  assignmentChangeAnnouncer,
  AssignmentEditor,
} from '../../assignment-changes/assignment-editor';
import { keepTasksCurrent } from '../../assignment-changes/keep-tasks-current';
import { tracked } from '../../assignment-changes/tracked';
import { AssignmentStateComponent } from '../../assignment-state/assignment-state';
import { assignmentAttentionLevel } from '../../attention-levels';
import { AssignmentReminderDatePipe } from '../../lead-time/assignment-reminder-date-pipe';
import { markAsDoneOpener } from '../../mark-as-done/mark-as-done';
import { getPlanOrAssignmentIconName } from '../../plan-icons';
import { timeOfDay } from '../../time-of-day/time-of-day';

/** One task of a treatment or therapy plan. After a change, closing it raises `AssignmentChangedEvent`. */
@Component({
  selector: 'kal-health-plan-assignment-detail-dialog',
  imports: [
    AssignmentReminderDatePipe,
    AssignmentStateComponent,
    DETAILS_DIALOG_IMPORTS,
    KuiAlertComponent,
    KuiTextBlockComponent,
  ],
  templateUrl: './health-plan-assignment-detail-dialog.html',
})
export default class HealthPlanAssignmentDetailDialogComponent extends DialogBase {
  protected readonly assignmentAppointmentButtonService = inject(
    AssignmentAppointmentButtonService,
  );
  private readonly announceChange = assignmentChangeAnnouncer();
  private readonly markAsDone = markAsDoneOpener();
  private readonly editor = new AssignmentEditor(() => this.onTaskChanged());

  readonly assignment = input.required<AssignmentModel>();
  /** Missing when the opener has only the task. */
  readonly plan = input<PlanModel | null>();
  readonly patient = input<PatientModel | null>();
  readonly veterinarian = input<VeterinarianDto | null>();

  private changesWereMade = false;

  /** A new copy after each change, because the reminder pipe is pure. */
  protected readonly task = tracked(() => this.assignment().clone());
  private readonly planId = computed(() => this.plan()?.id ?? this.assignment().getPlanId() ?? '');

  protected readonly iconName = computed(() => getPlanOrAssignmentIconName(this.task()));
  protected readonly attentionLevel = computed(() => assignmentAttentionLevel(this.task()));
  protected readonly appointmentButtonText = computed(() =>
    this.assignmentAppointmentButtonService.getButtonText({
      assignment: this.task(),
      ...TREATMENT_BUTTON_KEYS,
    }),
  );
  protected readonly treatmentPlan = tracked(() =>
    this.plan()?.isTreatmentPlan() ? this.plan() : null,
  );

  protected readonly plannedDate = computed(() => {
    const { date } = this.task();
    return this.task().isTreatment()
      ? formatShortDate(date)
      : new DateTime(date).toLocalizedDateTimeFormat();
  });
  /** Empty while the owner's time is the planned one. */
  protected readonly ownTime = computed(() => {
    const { date, customUserDate } = this.task();
    const differs = customUserDate && timeOfDay(customUserDate) !== timeOfDay(date);
    return differs ? formatShortTime(customUserDate) : '';
  });
  protected readonly canOverrideDate = computed(
    () => !!this.planId() && this.task().canOverrideDate() && !this.task().isHandled(),
  );
  protected readonly canShowReminder = computed(() => {
    const task = this.task();
    return (
      task.hasAssignmentReminderTimeSettings() && !task.isPastAssignmentDate() && !task.isHandled()
    );
  });
  protected readonly canEditReminderDate = computed(
    () =>
      !!this.planId() && this.task().canOverrideReminderSettings() && !this.task().isPerformed(),
  );
  protected readonly hasStateSection = computed(() => {
    const task = this.task();
    if (task.isTherapy()) return !task.isPlannedForFuture();
    return task.isPerformedAndHandled() || !!this.plan()?.isCompleted();
  });

  constructor() {
    super();
    keepTasksCurrent(() => [this.assignment()]);
    this.destroyRef.onDestroy(() => {
      if (this.changesWereMade) this.announceChange(this.assignment());
    });
  }

  protected openAssignmentMarkAsDoneDialog(): void {
    void this.markAsDone(this.assignment(), () => this.onTaskChanged());
  }

  protected openAssignmentDateTimeDialog(): void {
    void this.editor.editTimesOfDay(this.planId(), [this.assignment()], (task) =>
      task.getAssignmentDateUtc(),
    );
  }

  protected openReminderSettingsDialog(): void {
    void this.editor.editLeadTime(this.planId(), [this.assignment()]);
  }

  private onTaskChanged(): void {
    const task = this.assignment();
    const plan = this.plan();
    if (plan && !plan.assignments.includes(task)) plan.updateAssignment(task);
    this.changesWereMade = true;
    if (this.destroyRef.destroyed) this.announceChange(task);
  }
}
