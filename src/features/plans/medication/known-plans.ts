import { inject } from '@angular/core';
import { ApplicationStateService } from '#core/contracts/application-state-service';
import { MedicationPlanService } from '#core/contracts/medication-plan-service';
import { MedicationPlansUpdatedEvent } from '#core/models/events/application-events';
import type { MedicationPlansGroup } from '#core/models/plans/medication-plans-group';
import { LoadedData } from '#shared/loaded-data/loaded-data';

/** Tells the task lists when a medication gets another plan, or none, be it here or on another device. */
export class KnownPlans {
  private readonly planService = inject(MedicationPlanService);
  private readonly applicationStateService = inject(ApplicationStateService);

  /** Loads the plans again, which brings the group up to date. */
  async refresh(group: MedicationPlansGroup): Promise<void> {
    const { medication, patient, veterinarian } = group;
    if (!medication) return;
    await this.announce(group, () =>
      this.planService.getMedicationPlansByMedicationIds([medication.id], true, {
        medications: [medication],
        patients: patient && [patient],
        veterinarians: veterinarian && [veterinarian],
      }),
    );
  }

  /** For an open dialog: another device may have replaced the plan, whose doses must not be given any more. */
  keepCurrent(readGroup: () => MedicationPlansGroup): void {
    new LoadedData(() => this.refresh(readGroup())).startWith(() => undefined).keepCurrent();
  }

  /** Does the work, and announces what it has changed. */
  async announce<T>(group: MedicationPlansGroup, work: () => Promise<T>): Promise<T> {
    const before = group.getActivePlan();
    const result = await work();
    const active = group.getActivePlan();
    if (group.medication && before !== active) {
      this.applicationStateService.raiseEventSpecific(
        new MedicationPlansUpdatedEvent({
          medicationId: group.medication.id,
          plansCreated: active ? [active] : [],
          archivedPlansIds: before && before.id !== active?.id ? [before.id] : [],
        }),
      );
    }
    return result;
  }
}
