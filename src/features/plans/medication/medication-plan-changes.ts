import { inject, Injectable } from '@angular/core';
import type { PlanCreateModel } from '#api/plan';
import { sendVerified } from '#api/quiet-requests';
import { MedicationPlanService } from '#core/contracts/medication-plan-service';
import type { MedicationPlansGroup } from '#core/models/plans/medication-plans-group';
import { isPlanMedicationDetails } from '#core/models/plans/plan-details';
import type { PlanModel } from '#core/models/plans/plan-model';
import type { ReferencedData } from '#core/models/referenced-data';
import { dialogOpener } from '#shared/dialog-opener/dialog-opener';
import { KnownPlans } from './known-plans';
import { loadChangedPlanNotice } from './medication-dialogs';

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

  /**
   * The saved plan replaces the active one, if there is one. When that is not the plan that was shown, the owner
   * sees what has changed, so that only a second save replaces the other plan. `readRequest` is called again
   * for the doses to save once the group knows those that were recorded on other devices.
   */
  async save(
    group: MedicationPlansGroup,
    readRequest: () => PlanCreateModel | null,
    knownData: ReferencedData,
  ): Promise<PlanModel> {
    const intended = readRequest();
    await this.known.refresh(group);
    const active = group.getActivePlan();
    if (active !== this.shownPlan) return this.acceptCurrentPlan(active, intended);
    const request = readRequest();
    if (!request)
      throw new Error('a dose was recorded elsewhere, which changes what is left to plan');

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

  /** The plan of another device, or of an earlier save whose answer was lost. The owner must see any other. */
  private acceptCurrentPlan(current: PlanModel | null, request: PlanCreateModel | null): PlanModel {
    if (current && request && isStored(request, current)) return current;
    this.shownPlan = current;
    void this.openDialog(loadChangedPlanNotice, () => ({ plan: current }));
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
  const [how, storedHow] = [
    details.find(isPlanMedicationDetails),
    plan.getPlanMedicationDetailsModel(),
  ];
  return (
    stored.join() === sent.join() &&
    how?.amount === storedHow?.amount &&
    how?.medicationUnitId === storedHow?.medicationUnitId &&
    how?.routeOfAdministrationId === storedHow?.routeOfAdministrationId
  );
}
