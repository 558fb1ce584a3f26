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
import type { PlannedDoses } from './plan-dialog/schedule/planned-doses';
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

  /** Replaces the active plan, if there is one, by what the form says. */
  async save(
    group: MedicationPlansGroup,
    schedule: PlanSchedule,
    toRequest: (planned: PlannedDoses) => PlanCreateModel,
    knownData: ReferencedData,
  ): Promise<PlanModel> {
    const [knownChanges, { open }] = [schedule.changesToday(), schedule.known()];
    const readRequest = () => {
      const [planned, changes] = [schedule.complete(), schedule.changesToday()];
      const isAsShown = !changes || changes === knownChanges;
      return planned?.sent.length && isAsShown ? toRequest(planned) : null;
    };
    const plan = await this.replaceActivePlan(group, readRequest, knownData);
    // What the form has dropped may have fallen due since, and would be asked for beside the doses that replace it.
    for (const dose of open) {
      if (dose.handled || dose.date > plan.created) continue;
      if (plan.assignments.some(({ dateUtc }) => dateUtc === dose.dateUtc)) continue;
      await this.planService.performAssignment(dose.id, null);
      dose.handled = true;
    }
    return plan;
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

  /**
   * When the active plan is not the one that was shown, the owner sees what has changed, so that only a second save
   * replaces it. `readRequest` is called again once the group knows the doses that were recorded on other devices. It
   * gives null when they change what the owner has read.
   */
  private async replaceActivePlan(
    group: MedicationPlansGroup,
    readRequest: () => PlanCreateModel | null,
    knownData: ReferencedData,
  ): Promise<PlanModel> {
    const intended = readRequest();
    await this.known.refresh(group);
    const active = group.getActivePlan();
    if (active !== this.shownPlan) return this.acceptCurrentPlan(active, intended);
    const request = readRequest();
    if (!request) {
      throw new Refusal([
        { text: 'kalmio.ui.medication.medication-reminder.error.dose-recorded-meanwhile' },
      ]);
    }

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
    return this.acceptCurrentPlan(stored, request);
  }

  /** The plan of another device, or of an earlier save whose answer was lost. The owner must see any other. */
  private acceptCurrentPlan(current: PlanModel | null, request: PlanCreateModel | null): PlanModel {
    if (current && request && isStored(request, current)) return current;
    void this.openDialog(loadChangedPlanNotice, () => {
      // Only now: while the notice is loading, another press on "Save" would replace what nobody has seen.
      this.shownPlan = current;
      return { plan: current };
    });
    throw new Error('the reminder plan has changed meanwhile');
  }
}

/** Whether the plan asks for the doses that were sent, once those already recorded or due are left out. */
function isStored({ assignments, details }: PlanCreateModel, plan: PlanModel): boolean {
  const sent = assignments.map(({ dateUtc }) => dateUtc).sort();
  const [start] = [...sent, new Date().toISOString()].sort();
  const stored = plan.assignments
    .filter(({ handled, dateUtc }) => !handled && dateUtc >= start)
    .map(({ dateUtc }) => dateUtc)
    .sort();
  return (
    stored.join() === sent.join() &&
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
