import { inject, Injectable } from '@angular/core';
import type { PlanCreateModel } from '#api/plan';
import { mapByKey, sortBy } from '#base/lists';
import { LoggingService } from '#base/logging-service';
import { ApplicationStateService } from '#core/contracts/application-state-service';
import { MedicationPlanService } from '#core/contracts/medication-plan-service';
import type { AssignmentModel } from '#core/models/assignments/assignment-model';
import { MedicationPlansUpdatedEvent } from '#core/models/events/application-events';
import { MedicationPlansGroup } from '#core/models/plans/medication-plans-group';
import { isPlanMedicationDetails } from '#core/models/plans/plan-details';
import type { PlanModel } from '#core/models/plans/plan-model';
import type { ReferencedData } from '#core/models/referenced-data';
import { dialogOpener } from '#shared/dialog-opener/dialog-opener';
import { AssignmentRevision } from '../assignment-changes/tracked';
import { loadChangedPlanNotice } from './medication-dialogs';

/**
 * Saves and deletes reminder plans. The group changes, and the event is raised, once the backend has agreed.
 *
 * The group can be outdated: another device may have changed the plan, or the answer to a save was lost. A
 * change to the outdated plan would fail forever, or leave the real one running.
 */
@Injectable()
export class MedicationPlanChanges {
  private readonly planService = inject(MedicationPlanService);
  private readonly applicationStateService = inject(ApplicationStateService);
  private readonly revision = inject(AssignmentRevision);
  private readonly log = inject(LoggingService);
  private readonly openDialog = dialogOpener();

  /**
   * The saved plan replaces the active one, if there is one. When the save fails because the group is outdated,
   * the group is updated and the owner sees what has changed, so that a second save replaces a known plan.
   */
  async save(
    group: MedicationPlansGroup,
    body: PlanCreateModel,
    knownData: ReferencedData,
  ): Promise<PlanModel> {
    const active = group.getActivePlan();
    try {
      const plan = await (active
        ? this.planService.updateAssignmentPlan(active.id, body, knownData)
        : this.planService.createAssignmentPlan(body, knownData));
      this.replaceActivePlan(group, [plan]);
      return plan;
    } catch (error) {
      const wasOutdated = await this.refresh(group).catch((reason: unknown) => {
        this.log.warn('plans not read after a failed save', reason);
        return false;
      });
      if (!wasOutdated) throw error;
      const current = group.getActivePlan();
      if (current && isStored(body, current)) return current;
      void this.openDialog(loadChangedPlanNotice, () => ({ plan: current }));
      throw error;
    }
  }

  /** Stops the plan that runs now, which need not be the one that the group knew. */
  async archiveActivePlan(group: MedicationPlansGroup): Promise<void> {
    await this.refresh(group);
    const active = group.getActivePlan();
    if (!active) return;
    await this.planService.archiveAssignmentPlan(active.id);
    this.replaceActivePlan(group, []);
  }

  /** Updates an outdated group from the backend. Resolves to whether it was outdated. */
  private async refresh(group: MedicationPlansGroup): Promise<boolean> {
    const { medication, patient, veterinarian } = group;
    if (!medication) return false;
    const plans = await this.planService.getMedicationPlansByMedicationIds([medication.id], true, {
      medications: [medication],
      patients: patient && [patient],
      veterinarians: veterinarian && [veterinarian],
    });
    const current = new MedicationPlansGroup(plans).getActivePlan();
    if (current?.id === group.getActivePlan()?.id) return false;

    const recorded = plans.flatMap(({ assignments }) => assignments).filter((dose) => dose.handled);
    if (current) await this.copyRecords(recorded, current);
    this.revision.bump(recorded);
    const unknown = plans.filter(({ id }) => !group.getPlanById(id));
    this.replaceActivePlan(
      group,
      sortBy(unknown, ({ created }) => created),
    );
    return true;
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

  /** The created plans must come oldest first. Without any, the medication has no active plan afterwards. */
  private replaceActivePlan(group: MedicationPlansGroup, plansCreated: PlanModel[]): void {
    const active = group.getActivePlan();
    for (const plan of plansCreated) group.addPlan(plan);
    if (active) group.archivePlan(active.id);
    this.revision.bump();
    if (!group.medication) return;
    this.applicationStateService.raiseEventSpecific(
      new MedicationPlansUpdatedEvent({
        medicationId: group.medication.id,
        plansCreated,
        archivedPlansIds: active ? [active.id] : [],
      }),
    );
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
