/*
 * Shows one patient's health plans as cards, split into current and past, and opens the detail
 * dialog for a single plan. The plans are loaded by patient id into `plans`, which is also given
 * the stream of `AssignmentChangedEvent` to stay current. `cards` is derived from the loaded list
 * and the selected tab, so a change of tab filters and sorts what is already there instead of
 * asking the service again. `openPlan` then passes a plan on together with the patient from the
 * input.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { sortBy } from '#base/lists';
import { ApplicationStateService } from '#core/contracts/application-state-service';
import { AssignmentPlanService } from '#core/contracts/assignment-plan-service';
import { AssignmentChangedEvent } from '#core/models/events/application-events';
import type { PatientModel } from '#core/models/patients/patient-model';
import type { PlanModel } from '#core/models/plans/plan-model';
import { KuiCardComponent } from '#design-system/card/card';
import { KuiCardFooterContentDirective } from '#design-system/card/card-footer-content';
import { KuiDialogComponent } from '#design-system/dialog/dialog';
import { KuiTabButtonComponent } from '#design-system/tab-button/tab-button';
import { KuiTabButtonGroupComponent } from '#design-system/tab-button/tab-button-group';
import { KuiTextBlockComponent } from '#design-system/text-block/text-block';
import { LanguageService } from '#i18n/language-service';
import { PatientBarComponent } from '#shared/avatar-bars/patient-bar';
import { VeterinarianBarComponent } from '#shared/avatar-bars/veterinarian-bar';
import { DialogBase } from '#shared/dialog-base/dialog-base';
import { dialogOpener } from '#shared/dialog-opener/dialog-opener';
import { LoadedComponent } from '#shared/loaded-data/loaded';
import { LoadedData } from '#shared/loaded-data/loaded-data';
import { planAttentionLevel, planStateKey } from '../../attention-levels';
import { loadHealthPlanDetailDialog } from '../../plan-dialogs';
import { getPlanOrAssignmentIconName } from '../../plan-icons';
import { assignmentCountText } from '../assignment-count';

/**
 * The values are compared strictly with the selected tab, so they must stay numbers.
 */
const HealthPlanOverviewTabType = { current: 0, past: 1 } as const;

/** The treatment and therapy plans of one animal. */
@Component({
  selector: 'kal-health-plan-overview-dialog',
  imports: [
    KuiCardComponent,
    KuiCardFooterContentDirective,
    KuiDialogComponent,
    KuiTabButtonComponent,
    KuiTabButtonGroupComponent,
    KuiTextBlockComponent,
    LoadedComponent,
    PatientBarComponent,
    VeterinarianBarComponent,
  ],
  templateUrl: './health-plan-overview-dialog.html',
})
export default class HealthPlanOverviewDialogComponent extends DialogBase {
  private readonly planService = inject(AssignmentPlanService);
  private readonly languageService = inject(LanguageService);
  private readonly openDialog = dialogOpener();

  readonly patient = input.required<PatientModel>();

  protected readonly TabType = HealthPlanOverviewTabType;
  protected readonly $selectedTabIndex = signal<unknown>(this.TabType.current);
  /**
   * The second function gives the id to load for, and an empty or missing one becomes null.
   * `inject` works here because field initialisers run in the injection context.
   */
  protected readonly plans = new LoadedData(
    (patientId) => this.planService.getHealthPlans(patientId, false),
    () => this.patient().patientId || null,
  ).keepCurrent(inject(ApplicationStateService).getObservableEvent(AssignmentChangedEvent));

  /** A plan is past once the practice has closed it, not when its tasks are done. */
  protected readonly cards = computed(() => {
    // Whatever is selected other than exactly 1 counts as the current tab.
    const isPast = this.$selectedTabIndex() === this.TabType.past;
    // Until there is a value the list is empty. `completed` is reduced to true or false first: an
    // unset one gives false, which equals `isPast` on the current tab and keeps the plan there.
    const plans = (this.plans.value() ?? []).filter(({ completed }) => !!completed === isPast);
    // Current plans run from the oldest to the newest and past ones the other way round, so a plan
    // created in March stands before one of May under current, but after it under past.
    return sortBy(plans, ({ created }) => created, isPast ? 'desc' : 'asc').map((plan) => ({
      plan,
      icon: getPlanOrAssignmentIconName(plan),
      attentionLevel: planAttentionLevel(plan),
      stateText: this.languageService.translate(planStateKey(plan)),
      countText: assignmentCountText(plan, this.languageService),
    }));
  });

  protected openPlan(plan: PlanModel): void {
    // The loader is handed over uncalled, and the patient is read when the callback runs. Nothing
    // waits for the dialog, so the promise is dropped on purpose.
    void this.openDialog(loadHealthPlanDetailDialog, () => ({
      plan,
      patient: this.patient(),
      veterinarian: plan.veterinarian,
    }));
  }
}
