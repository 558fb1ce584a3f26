import { inject } from '@angular/core';
import { ApplicationStateService } from '#core/contracts/application-state-service';
import { MedicationPlanService } from '#core/contracts/medication-plan-service';
import type { AssignmentModel } from '#core/models/assignments/assignment-model';
import { MedicationAssignmentChangedEvent } from '#core/models/events/application-events';
import { dialogOpener } from '#shared/dialog-opener/dialog-opener';
import { AssignmentRevision } from '../assignment-changes/tracked';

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
        }
      });
    dialog?.events.markedAsDone.subscribe(save);
    dialog?.events.markedAsUnDone.subscribe(() => save(null));
  };
}
