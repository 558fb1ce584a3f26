import { inject } from '@angular/core';
import { mapByKey } from '#base/lists';
import { ApplicationStateService } from '#core/contracts/application-state-service';
import { MedicationPlanService } from '#core/contracts/medication-plan-service';
import type { AssignmentModel } from '#core/models/assignments/assignment-model';
import { MedicationPlansUpdatedEvent } from '#core/models/events/application-events';
import type { MedicationPlansGroup } from '#core/models/plans/medication-plans-group';
import type { PlanModel } from '#core/models/plans/plan-model';
import { AssignmentRevision } from '../assignment-changes/tracked';

/**
 * Keeps what the screens know of a medication's plans in step with the backend. Their groups can be outdated:
 * another device may have changed the plan or recorded a dose, or the answer to a save was lost.
 */
export class KnownPlans {
  private readonly planService = inject(MedicationPlanService);
  private readonly applicationStateService = inject(ApplicationStateService);
  private readonly revision = inject(AssignmentRevision);

  /** Updates the group from the backend. */
  async refresh(group: MedicationPlansGroup): Promise<void> {
    const { medication, patient, veterinarian } = group;
    if (!medication) return;
    const plans = await this.planService.getMedicationPlansByMedicationIds([medication.id], true, {
      medications: [medication],
      patients: patient && [patient],
      veterinarians: veterinarian && [veterinarian],
    });
    const recorded = plans.flatMap(({ assignments }) => assignments).filter((dose) => dose.handled);
    this.takeOverRecords(recorded, group);

    const active = group.getActivePlan();
    // Absent in a response that is older than the plan itself.
    const archived = plans.find(({ id }) => id === active?.id)?.archived;
    const unknown = plans.filter(({ id }) => !group.getPlanById(id));
    const current = unknown.find((plan) => plan.isActive());
    if (!archived && !current) {
      // Their doses count too when the next plan is set up.
      for (const plan of unknown) group.addPlan(plan);
      return;
    }
    if (current) await this.copyRecords(recorded, current);
    this.update(group, unknown, archived);
  }

  /** Adds the created plans, which replace older ones. `archived` tells when the active plan was deleted. */
  update(
    group: MedicationPlansGroup,
    plansCreated: PlanModel[],
    archived: Date | null = null,
  ): void {
    const active = group.getActivePlan();
    if (active && archived) group.archivePlan(active.id, true, archived);
    for (const plan of plansCreated) group.addPlan(plan);
    this.revision.bump();
    if (!group.medication) return;
    this.applicationStateService.raiseEventSpecific(
      new MedicationPlansUpdatedEvent({
        medicationId: group.medication.id,
        plansCreated,
        archivedPlansIds: active?.archived ? [active.id] : [],
        archived: active?.archived ?? undefined,
      }),
    );
  }

  private takeOverRecords(recorded: readonly AssignmentModel[], group: MedicationPlansGroup): void {
    const unknown = recorded.filter(({ id }) => group.getAssignment(id)?.isHandled() === false);
    for (const { id, performedDate } of unknown) group.performAssignment(id, performedDate);
    this.revision.bump(unknown);
  }

  /**
   * A dose that was recorded on a plan after its replacement is still open in the new plan. It is recorded
   * there too, or else the owner would be asked to give it a second time.
   */
  private async copyRecords(recorded: readonly AssignmentModel[], plan: PlanModel): Promise<void> {
    const byDate = mapByKey(recorded, 'dateUtc');
    for (const dose of plan.assignments.filter(({ handled }) => !handled)) {
      const record = byDate.get(dose.dateUtc);
      if (!record) continue;
      const { performedDate } = record;
      await this.planService.performAssignment(dose.id, performedDate);
      Object.assign(dose, { handled: true, performedDate });
    }
  }
}
