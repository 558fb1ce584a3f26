import { inject, Injectable } from '@angular/core';
import type { PlanCreateModel } from '#api/plan';
import { ApplicationStateService } from '#core/contracts/application-state-service';
import { MedicationPlanService } from '#core/contracts/medication-plan-service';
import { MedicationPlansUpdatedEvent } from '#core/models/events/application-events';
import type { MedicationPlansGroup } from '#core/models/plans/medication-plans-group';
import type { PlanModel } from '#core/models/plans/plan-model';
import type { ReferencedData } from '#core/models/referenced-data';
import { AssignmentRevision } from '../assignment-changes/tracked';

/** Saves and deletes reminder plans. The group changes, and the event is raised, once the backend has agreed. */
@Injectable()
export class MedicationPlanChanges {
  private readonly planService = inject(MedicationPlanService);
  private readonly applicationStateService = inject(ApplicationStateService);
  private readonly revision = inject(AssignmentRevision);

  /** The saved plan replaces the active one, if there is one. */
  async save(
    group: MedicationPlansGroup,
    body: PlanCreateModel,
    knownData: ReferencedData,
  ): Promise<PlanModel> {
    const active = group.getActivePlan();
    const plan = await (active
      ? this.planService.updateAssignmentPlan(active.id, body, knownData)
      : this.planService.createAssignmentPlan(body, knownData));
    group.addPlan(plan);
    this.announce(group, [plan], active ? [active.id] : []);
    return plan;
  }

  async archiveActivePlan(group: MedicationPlansGroup): Promise<void> {
    const active = group.getActivePlan();
    if (!active) return;
    await this.planService.archiveAssignmentPlan(active.id);
    group.archivePlan(active.id);
    this.announce(group, [], [active.id]);
  }

  private announce(
    { medication }: MedicationPlansGroup,
    plansCreated: PlanModel[],
    archivedPlansIds: string[],
  ): void {
    this.revision.bump();
    if (!medication) return;
    this.applicationStateService.raiseEventSpecific(
      new MedicationPlansUpdatedEvent({
        medicationId: medication.id,
        plansCreated,
        archivedPlansIds,
      }),
    );
  }
}
