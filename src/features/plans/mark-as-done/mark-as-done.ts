import { inject } from '@angular/core';
import { LoggingService } from '#base/logging-service';
import { ApplicationStateService } from '#core/contracts/application-state-service';
import { MedicationPlanService } from '#core/contracts/medication-plan-service';
import type { AssignmentModel } from '#core/models/assignments/assignment-model';
import { MedicationAssignmentChangedEvent } from '#core/models/events/application-events';
import { MedicationPlansGroup } from '#core/models/plans/medication-plans-group';
import { dialogOpener } from '#shared/dialog-opener/dialog-opener';
import { AssignmentRevision } from '../assignment-changes/tracked';
import { KnownPlans } from '../medication/known-plans';

/** `afterSave` runs once the backend has agreed and the task has changed, also when the screen has gone. */
export type MarkAsDone = (assignment: AssignmentModel, afterSave?: () => void) => Promise<void>;

/**
 * For a screen that lets the owner record a task as done or not done. It opens the dialog, sends the
 * answer and then changes the task in place. A dose also raises `MedicationAssignmentChangedEvent`.
 */
export function markAsDoneOpener(): MarkAsDone {
  const openDialog = dialogOpener();
  const planService = inject(MedicationPlanService);
  const applicationStateService = inject(ApplicationStateService);
  const revision = inject(AssignmentRevision);
  const log = inject(LoggingService);
  const knownPlans = new KnownPlans();

  return async (assignment, afterSave) => {
    const dialog = await openDialog(
      () =>
        import('./assignment-mark-as-done-dialog').then(
          (file) => file.AssignmentMarkAsDoneDialogComponent,
        ),
      () => ({
        dateTime: assignment.isMedication() ? assignment.getPerformedOrAssignmentDateUtc() : null,
      }),
    );
    const save = (performedDate: Date | null) =>
      void dialog?.instance.closeAfter(async () => {
        await planService.performAssignment(assignment.id, performedDate);
        assignment.handled = true;
        assignment.performedDate = performedDate;
        revision.bump();
        afterSave?.();
        if (assignment.isMedication()) {
          applicationStateService.raiseEventSpecific(
            new MedicationAssignmentChangedEvent({ assignment }),
          );
          // Another device may have replaced the plan. The dose must not stay open in the new one.
          void knownPlans
            .refresh(new MedicationPlansGroup(assignment.plans))
            .catch((reason: unknown) => log.warn('plans not read after a dose', reason));
        }
      });
    dialog?.events.markedAsDone.subscribe(save);
    dialog?.events.markedAsUnDone.subscribe(() => save(null));
  };
}
