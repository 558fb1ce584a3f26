import { inject, Injectable } from '@angular/core';
import type { PlanCreateModel, PlanMedicationDetails } from '#api/plan';
import { sendVerified } from '#api/quiet-requests';
import { MedicationPlanService } from '#core/contracts/medication-plan-service';
import type { MedicationPlansGroup } from '#core/models/plans/medication-plans-group';
import { isPlanMedicationDetails } from '#core/models/plans/plan-details';
import type { PlanModel } from '#core/models/plans/plan-model';
import type { ReferencedData } from '#core/models/referenced-data';
import { dialogOpener } from '#shared/dialog-opener/dialog-opener';
import { Refusal } from '#shared/save-state/refusal';
import { KnownPlans } from './known-plans';
import { loadChangedPlanNotice } from './medication-dialogs';
import type { KnownDoses, PlannedDoses } from './plan-dialog/schedule/planned-doses';
import type { PlanSchedule } from './plan-dialog/schedule/plan-schedule';

/**
 * Saves and deletes reminder plans. The group changes, and the event is raised, once the backend has agreed.
 *
 * A change to an outdated plan would fail forever, leave the real one running, or plan a dose again that was
 * given. So the group is refreshed first.
 */
@Injectable()
export class MedicationPlanChanges {
  private readonly planService = inject(MedicationPlanService);
  private readonly known = new KnownPlans();
  private readonly openDialog = dialogOpener();

  /** The plan that the owner knows of, and so may replace. */
  shownPlan: PlanModel | null = null;
  /** What was sent last, with the doses that were still to come. It may be stored without an answer, or in part. */
  private latest?: { readonly request: PlanCreateModel; readonly open: KnownDoses['open'] };

  /**
   * Replaces the active plan, if there is one, by what the form says. When the active plan is not the one that was shown,
   * the owner sees what has changed, so that only a second save replaces it.
   */
  async save(
    group: MedicationPlansGroup,
    schedule: PlanSchedule,
    toRequest: (planned: PlannedDoses) => PlanCreateModel,
    knownData: ReferencedData,
  ): Promise<PlanModel> {
    const [knownChanges, { open }] = [schedule.changesToday(), schedule.known()];
    /** Null when nothing is left to plan, or when doses that others have recorded change what the owner has read. */
    const readRequest = () => {
      const [planned, changes] = [schedule.complete(), schedule.changesToday()];
      const isAsShown = !changes || changes === knownChanges;
      return planned?.sent.length && isAsShown ? toRequest(planned) : null;
    };
    const intended = readRequest();
    await this.known.refresh(group);
    const [active, { latest }] = [group.getActivePlan(), this];
    if (active && latest && isStored(latest.request, active)) {
      await this.markDropped(latest.open, active);
      if (!intended || JSON.stringify(intended) === JSON.stringify(latest.request)) return active;
      // The form has been changed since. What it says of today now compares with the stored plan.
      [this.shownPlan, this.latest] = [active, undefined];
      return this.save(group, schedule, toRequest, knownData);
    }
    if (active !== this.shownPlan) return this.showCurrentPlan(active);
    const request = readRequest();
    if (!request) {
      throw new Refusal([
        { text: 'kalmio.ui.medication.medication-reminder.error.dose-recorded-meanwhile' },
      ]);
    }

    this.latest = { request, open };
    const stored = await sendVerified<PlanModel | null>(
      () =>
        this.known.announce(group, () =>
          active
            ? this.planService.updateAssignmentPlan(active.id, request, knownData)
            : this.planService.createAssignmentPlan(request, knownData),
        ),
      async () => {
        await this.known.refresh(group);
        const current = group.getActivePlan();
        return current === active ? undefined : current;
      },
    );
    if (!stored || !isStored(request, stored)) return this.showCurrentPlan(stored);
    await this.markDropped(open, stored);
    return stored;
  }

  /** Stops the plan that runs now, which need not be the one that the group knew. */
  async archiveActivePlan(group: MedicationPlansGroup): Promise<void> {
    await this.known.refresh(group);
    const active = group.getActivePlan();
    if (!active) return;
    await this.known.announce(group, async () => {
      await this.planService.archiveAssignmentPlan(active.id);
      group.archivePlan(active.id);
    });
  }

  /** What the form has dropped may have fallen due since, and would be asked for beside the doses that replace it. */
  private async markDropped(open: KnownDoses['open'], plan: PlanModel): Promise<void> {
    for (const dose of open) {
      if (dose.handled || dose.date > plan.created) continue;
      if (plan.assignments.some(({ dateUtc }) => dateUtc === dose.dateUtc)) continue;
      await this.planService.performAssignment(dose.id, null);
      dose.handled = true;
    }
  }

  private showCurrentPlan(current: PlanModel | null): never {
    void this.openDialog(loadChangedPlanNotice, () => {
      // Only now: while the notice is loading, another press on "Save" would replace what nobody has seen.
      this.shownPlan = current;
      return { plan: current };
    });
    throw new Error('the reminder plan has changed meanwhile');
  }
}

/** Whether the plan is the one that was sent, and not another device's. */
function isStored({ assignments, details }: PlanCreateModel, plan: PlanModel): boolean {
  const datesOf = (doses: readonly { readonly dateUtc: string }[]) =>
    doses.map(({ dateUtc }) => dateUtc).sort();
  return (
    datesOf(assignments).join() === datesOf(plan.assignments).join() &&
    courseOf(details.find(isPlanMedicationDetails)) ===
      courseOf(plan.getPlanMedicationDetailsModel())
  );
}

/** How much is given, in which way and how often. */
function courseOf(details: PlanMedicationDetails | null | undefined): string {
  const { amount, medicationUnitId, routeOfAdministrationId, customUserData } = details ?? {};
  const { frequency, frequencyUnit } = customUserData ?? {};
  return [amount, medicationUnitId, routeOfAdministrationId, frequency, frequencyUnit].join();
}
