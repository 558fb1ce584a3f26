import { inject } from '@angular/core';
import { quietly, sendVerified } from '#api/quiet-requests';
import { MINUTE_MS } from '#base/dates/durations';
import { LoggingService } from '#base/logging-service';
import { ApplicationStateService } from '#core/contracts/application-state-service';
import { MedicationPlanService } from '#core/contracts/medication-plan-service';
import type { AssignmentModel } from '#core/models/assignments/assignment-model';
import { MedicationAssignmentChangedEvent } from '#core/models/events/application-events';
import { MedicationPlansGroup } from '#core/models/plans/medication-plans-group';
import { dialogOpener } from '#shared/dialog-opener/dialog-opener';
import { Refusal } from '#shared/save-state/refusal';
import { KnownPlans } from '../medication/known-plans';

/** `afterSave` runs once the backend has agreed and the task has changed, also when the screen has gone. */
export type MarkAsDone = (assignment: AssignmentModel, afterSave?: () => void) => Promise<void>;

/** A backend may store whole seconds only. */
const minuteOf = (date: Date | null) => Math.floor(Number(date) / MINUTE_MS);
const stateOf = (task: AssignmentModel | null) => `${task?.handled} ${task?.performedDateUtc}`;

/**
 * For a screen that lets the owner record a task as done or not done. It opens the dialog and sends the answer. A dose is
 * recorded in the plan that runs, and raises `MedicationAssignmentChangedEvent`.
 */
export function markAsDoneOpener(openDialog = dialogOpener()): MarkAsDone {
  const planService = inject(MedicationPlanService);
  const applicationStateService = inject(ApplicationStateService);
  const log = inject(LoggingService);
  const knownPlans = new KnownPlans();

  return async (assignment, afterSave) => {
    const group = assignment.isMedication() ? new MedicationPlansGroup(assignment.plans) : null;
    /** Another device may have recorded the task, or changed the reminder. */
    const refresh = (): Promise<unknown> =>
      group ? knownPlans.refresh(group) : planService.getAssignments([assignment]);
    const look = () =>
      quietly(refresh).catch((reason: unknown) => log.warn('task not read again', reason));
    const findTask = () => (group ? group.findPlanned(assignment.id) : assignment);
    const inputs = () => {
      const task = findTask() ?? assignment;
      return { assignment: task, dateTime: group && task.getPerformedOrAssignmentDateUtc() };
    };

    const dialog = await openDialog(async () => {
      const [file] = await Promise.all([import('./assignment-mark-as-done-dialog'), look()]);
      return file;
    }, inputs);
    const save = (performedDate: Date | null) =>
      void dialog?.instance.closeAfter(async () => {
        const shown = stateOf(findTask());
        // Only a dose does harm when it is given twice.
        await (group ? refresh() : look());
        const task = findTask();
        if (!task || stateOf(task) !== shown) {
          // The dialog has said what has become of the task since the refresh.
          for (const [name, value] of Object.entries(inputs())) {
            dialog.componentRef.setInput(name, value);
          }
          throw new Refusal([]);
        }
        await sendVerified<unknown>(
          () => planService.performAssignment(task.id, performedDate),
          async () => {
            await refresh();
            const stored = findTask();
            const isSame = stored && minuteOf(stored.performedDate) === minuteOf(performedDate);
            return (isSame && stored.handled) || undefined;
          },
        );
        Object.assign(task, { handled: true, performedDate });
        afterSave?.();
        if (group) {
          applicationStateService.raiseEventSpecific(
            new MedicationAssignmentChangedEvent({ assignment: task }),
          );
        }
      });
    dialog?.events.markedAsDone.subscribe(save);
    dialog?.events.markedAsUnDone.subscribe(() => save(null));
  };
}
