import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { map, merge } from 'rxjs';
import { ApplicationStateService } from '#core/contracts/application-state-service';
import type { AssignmentModel } from '#core/models/assignments/assignment-model';
import {
  AssignmentChangedEvent,
  MedicationAssignmentChangedEvent,
} from '#core/models/events/application-events';
import { AssignmentRevision } from './tracked';

/**
 * Copies what the owner does with a task on another screen to this screen's own models of that task. A dose
 * that was given elsewhere, but still showed as due here, could be given twice.
 */
export function followTaskChanges(tasks: () => readonly AssignmentModel[]): void {
  const events = inject(ApplicationStateService);
  const revision = inject(AssignmentRevision);
  const announced = merge(
    events.getObservableEvent(AssignmentChangedEvent),
    events.getObservableEvent(MedicationAssignmentChangedEvent),
  ).pipe(map(({ eventArgs }) => eventArgs.assignment));
  merge(announced, revision.editedTasks$)
    .pipe(takeUntilDestroyed())
    .subscribe((changed) => {
      for (const task of tasks().filter(({ id }) => id === changed.id)) {
        task.handled = changed.handled;
        task.performedDate = changed.performedDate;
        task.customUserDate = changed.customUserDate;
        task.customUserReminderTimeSettings = changed.customUserReminderTimeSettings;
        revision.bump();
      }
    });
}
