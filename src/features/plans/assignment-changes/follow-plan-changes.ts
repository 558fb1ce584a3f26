import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ApplicationStateService } from '#core/contracts/application-state-service';
import { MedicationPlansUpdatedEvent } from '#core/models/events/application-events';
import type { MedicationPlansGroup } from '#core/models/plans/medication-plans-group';
import { AssignmentRevision } from './tracked';

/** Tells this screen's own group of a medication's plans about plans that were saved or deleted elsewhere. */
export function followPlanChanges(readGroup: () => MedicationPlansGroup): void {
  const revision = inject(AssignmentRevision);
  inject(ApplicationStateService)
    .getObservableEvent(MedicationPlansUpdatedEvent)
    .pipe(takeUntilDestroyed())
    .subscribe(({ eventArgs: { medicationId, archivedPlansIds, archived, plansCreated } }) => {
      const group = readGroup();
      if (medicationId !== group.medication?.id) return;
      for (const id of archivedPlansIds) group.archivePlan(id, true, archived);
      for (const plan of plansCreated) group.addPlan(plan);
      revision.bump();
    });
}
