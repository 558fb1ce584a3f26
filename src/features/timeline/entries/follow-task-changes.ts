/*
 * Keeps an entry's task models in step with changes made through other models of the same task.
 * Application events and the edits announced by the revision service are merged into one stream,
 * and each change is copied field by field to the tasks with the same id.
 */
import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { map, merge } from 'rxjs';
import { ApplicationStateService } from '#core/contracts/application-state-service';
import type { AssignmentModel } from '#core/models/assignments/assignment-model';
import {
  AssignmentChangedEvent,
  MedicationAssignmentChangedEvent,
} from '#core/models/events/application-events';
import { AssignmentRevision } from '#features/plans/assignment-changes/tracked';

/** Copies what the owner does with a task elsewhere to an entry's own models of that task. */
export function followTaskChanges(tasks: () => readonly AssignmentModel[]): void {
  // Both `inject` and `takeUntilDestroyed()` need an injection context, so call this while the
  // entry is being constructed.
  const events = inject(ApplicationStateService);
  const revision = inject(AssignmentRevision);
  const announced = merge(
    events.getObservableEvent(AssignmentChangedEvent),
    events.getObservableEvent(MedicationAssignmentChangedEvent),
  ).pipe(map(({ eventArgs }) => eventArgs.assignment));
  merge(announced, revision.editedTasks$)
    .pipe(takeUntilDestroyed())
    .subscribe((changed) => {
      // The list is asked for anew with each change, so tasks added later are found too. Without a
      // match nothing is copied and the revision stays as it is.
      for (const task of tasks().filter(({ id }) => id === changed.id)) {
        task.handled = changed.handled;
        task.performedDate = changed.performedDate;
        task.customUserDate = changed.customUserDate;
        task.customUserReminderTimeSettings = changed.customUserReminderTimeSettings;
        revision.bump();
      }
    });
}
