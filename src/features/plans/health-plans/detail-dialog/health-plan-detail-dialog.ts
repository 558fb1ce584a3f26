import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import type { VeterinarianDto } from '#api/veterinarian';
import type { AssignmentModel } from '#core/models/assignments/assignment-model';
import type { PatientModel } from '#core/models/patients/patient-model';
import type { PlanModel } from '#core/models/plans/plan-model';
import { KuiAlertComponent } from '#design-system/alert/alert';
import { KuiDetailsListComponent } from '#design-system/details/details-list';
import { KuiDetailsListContentComponent } from '#design-system/details/details-list-content';
import { KuiTabButtonComponent } from '#design-system/tab-button/tab-button';
import { KuiTabButtonGroupComponent } from '#design-system/tab-button/tab-button-group';
import { KuiTextBlockComponent } from '#design-system/text-block/text-block';
import { LanguageService } from '#i18n/language-service';
import { DETAILS_DIALOG_IMPORTS } from '#shared/details-dialog/details-imports';
import { DialogBase } from '#shared/dialog-base/dialog-base';
import { dialogOpener } from '#shared/dialog-opener/dialog-opener';
import { AssignmentComponent } from '../../assignment-card/assignment';
import { AssignmentEditor } from '../../assignment-changes/assignment-editor';
import { keepTasksCurrent } from '../../assignment-changes/keep-tasks-current';
import { planAttentionLevel } from '../../attention-levels';
import { loadHealthPlanAssignmentDetailDialog } from '../../plan-dialogs';
import { getPlanOrAssignmentIconName } from '../../plan-icons';
import { assignmentCountText } from '../assignment-count';
import { planTabs } from './plan-tabs';

/** A treatment or therapy plan with its tasks. Changes are made in the opener's own plan. */
@Component({
  selector: 'kal-health-plan-detail-dialog',
  imports: [
    AssignmentComponent,
    DETAILS_DIALOG_IMPORTS,
    KuiAlertComponent,
    KuiDetailsListComponent,
    KuiDetailsListContentComponent,
    KuiTabButtonComponent,
    KuiTabButtonGroupComponent,
    KuiTextBlockComponent,
  ],
  templateUrl: './health-plan-detail-dialog.html',
})
export default class HealthPlanDetailDialogComponent extends DialogBase {
  private readonly languageService = inject(LanguageService);
  private readonly openDialog = dialogOpener();
  private readonly editor = new AssignmentEditor();

  readonly plan = input.required<PlanModel>();
  readonly patient = input<PatientModel | null>();
  readonly veterinarian = input<VeterinarianDto | null>();
  readonly selectedTabIndex = input(0);

  protected readonly $selectedTabIndex = linkedSignal<unknown>(this.selectedTabIndex);

  protected readonly iconName = computed(() => getPlanOrAssignmentIconName(this.plan()));
  protected readonly attentionLevel = computed(() => planAttentionLevel(this.plan()));
  protected readonly countText = computed(() =>
    assignmentCountText(this.plan(), this.languageService),
  );
  protected readonly isRunning = computed(
    () => !this.plan().isOutdated() && !this.plan().isCompleted(),
  );
  /** The dialog starts from the lead time of the first open task, and does not open without one. */
  protected readonly canEditLeadTime = computed(
    () =>
      this.plan().canOverrideReminderSettings() &&
      !!this.plan().getReminderTimeSettingsFromFirstUnPerformedAssignment(),
  );
  protected readonly tabs = computed(() => planTabs(this.plan()));
  protected readonly selectedTab = computed(() =>
    this.tabs().find((_, index) => index === this.$selectedTabIndex()),
  );

  constructor() {
    super();
    keepTasksCurrent(() => this.plan().getAssignments());
  }

  protected openAssignmentDetailDialog(assignment: AssignmentModel): void {
    void this.openDialog(loadHealthPlanAssignmentDetailDialog, () => ({
      assignment,
      plan: this.plan(),
      patient: this.patient(),
      veterinarian: this.veterinarian(),
    }));
  }

  protected openReminderSettingsDialog(): void {
    void this.editor.editLeadTime(this.plan().id, this.plan().getUnPerformedAssignments());
  }

  protected openAssignmentDateTimeDialog(): void {
    void this.editor.editTimesOfDay(
      this.plan().id,
      this.plan().getUnPerformedAssignments(),
      (task) => task.getDateUtc(),
    );
  }
}
