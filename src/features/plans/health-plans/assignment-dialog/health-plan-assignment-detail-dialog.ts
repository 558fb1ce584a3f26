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

  private readonly planId = computed(() => this.plan()?.id ?? this.assignment().getPlanId() ?? '');

  protected readonly iconName = computed(() => getPlanOrAssignmentIconName(this.assignment()));
  protected readonly attentionLevel = computed(() => assignmentAttentionLevel(this.assignment()));
  protected readonly appointmentButtonText = computed(() =>
    this.assignmentAppointmentButtonService.getButtonText({
      assignment: this.assignment(),
      ...TREATMENT_BUTTON_KEYS,
    }),
  );
  protected readonly treatmentPlan = computed(() =>
    this.plan()?.isTreatmentPlan() ? this.plan() : null,
  );

  protected readonly plannedDate = computed(() => {
    const { date } = this.assignment();
    return this.assignment().isTreatment()
      ? formatShortDate(date)
      : new DateTime(date).toLocalizedDateTimeFormat();
  });
  /** Empty while the owner's time is the planned one. */
  protected readonly ownTime = computed(() => {
    const { date, customUserDate } = this.assignment();
    const differs = customUserDate && timeOfDay(customUserDate) !== timeOfDay(date);
    return differs ? formatShortTime(customUserDate) : '';
  });
  protected readonly canOverrideDate = computed(
    () => !!this.planId() && this.assignment().canOverrideDate() && !this.assignment().isHandled(),
  );
  protected readonly canShowReminder = computed(() => {
    const task = this.assignment();
    return (
      task.hasAssignmentReminderTimeSettings() && !task.isPastAssignmentDate() && !task.isHandled()
    );
  });
  protected readonly canEditReminderDate = computed(
    () =>
      !!this.planId() &&
      this.assignment().canOverrideReminderSettings() &&
      !this.assignment().isPerformed(),
  );
  protected readonly hasStateSection = computed(() => {
    const task = this.assignment();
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
    this.changesWereMade = true;
    if (this.destroyRef.destroyed) this.announceChange(this.assignment());
  }
}
