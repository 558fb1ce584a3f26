import { inject } from '@angular/core';
import { quietly } from '#api/quiet-requests';
import { LoggingService } from '#base/logging-service';
import { ApplicationStateService } from '#core/contracts/application-state-service';
import { MedicationPlanService } from '#core/contracts/medication-plan-service';
import type { AssignmentModel } from '#core/models/assignments/assignment-model';
import { MedicationAssignmentChangedEvent } from '#core/models/events/application-events';
import { MedicationPlansGroup } from '#core/models/plans/medication-plans-group';
import { dialogOpener } from '#shared/dialog-opener/dialog-opener';
import { Refusal } from '#shared/save-state/refusal';
import { AssignmentRevision } from '../assignment-changes/tracked';
import { KnownPlans } from '../medication/known-plans';

/** `afterSave` runs once the backend has agreed and the task has changed, also when the screen has gone. */
export type MarkAsDone = (assignment: AssignmentModel, afterSave?: () => void) => Promise<void>;

/**
 * For a screen that lets the owner record a task as done or not done. It opens the dialog, sends the
 * answer and then changes the task in place. A dose also raises `MedicationAssignmentChangedEvent`.
 */
export function markAsDoneOpener(openDialog = dialogOpener()): MarkAsDone {
  const planService = inject(MedicationPlanService);
  const applicationStateService = inject(ApplicationStateService);
  const revision = inject(AssignmentRevision);
  const log = inject(LoggingService);
  const knownPlans = new KnownPlans();

  /** Brings the task up to date. Resolves to whether it has been recorded since, such as on another device. */
  const refresh = async (assignment: AssignmentModel): Promise<boolean> => {
    const { handled, performedDateUtc } = await planService.getAssignment(assignment.id);
    const { handled: wasHandled, performedDate } = assignment;
    assignment.handled = handled;
    assignment.performedDateUtc = performedDateUtc;
    const hasChanged =
      handled !== wasHandled || assignment.performedDate?.getTime() !== performedDate?.getTime();
    if (hasChanged) revision.bump([assignment]);
    return hasChanged;
  };

  return async (assignment, afterSave) => {
    const proposal = () =>
      assignment.isMedication() ? assignment.getPerformedOrAssignmentDateUtc() : null;
    const dialog = await openDialog(
      async () => {
        const [file] = await Promise.all([
          import('./assignment-mark-as-done-dialog'),
          quietly(() => refresh(assignment)).catch((reason: unknown) =>
            log.warn('task not read before its dialog', reason),
          ),
        ]);
        return file;
      },
      () => ({ assignment, dateTime: proposal() }),
    );
    const save = (performedDate: Date | null) =>
      void dialog?.instance.closeAfter(async () => {
        if (await refresh(assignment)) {
          // The dialog has said how the task stands since the refresh.
          dialog.componentRef.setInput('dateTime', proposal());
          throw new Refusal([]);
        }
        await planService.performAssignment(assignment.id, performedDate);
        assignment.handled = true;
        assignment.performedDate = performedDate;
        revision.bump([assignment]);
        afterSave?.();
        if (assignment.isMedication()) {
          applicationStateService.raiseEventSpecific(
            new MedicationAssignmentChangedEvent({ assignment }),
          );
          // Another device may have replaced the plan. The dose must not stay open in the new one.
          void quietly(() => knownPlans.refresh(new MedicationPlansGroup(assignment.plans))).catch(
            (reason: unknown) => log.warn('plans not read after a dose', reason),
          );
        }
      });
    dialog?.events.markedAsDone.subscribe(save);
    dialog?.events.markedAsUnDone.subscribe(() => save(null));
  };
}
