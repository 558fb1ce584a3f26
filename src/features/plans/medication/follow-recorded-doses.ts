import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ApplicationStateService } from '#core/contracts/application-state-service';
import type { AssignmentModel } from '#core/models/assignments/assignment-model';
import { MedicationAssignmentChangedEvent } from '#core/models/events/application-events';
import { findById } from '#core/models/referenced-data';
import { AssignmentRevision } from '../assignment-changes/tracked';

/**
 * Updates a screen's doses when another screen records its own copy of one. A notification opens its dose
 * on top of whatever is open, and a given dose that still showed as due could be given twice.
 */
export function followRecordedDoses(doses: () => readonly AssignmentModel[]): void {
  const revision = inject(AssignmentRevision);
  inject(ApplicationStateService)
    .getObservableEvent(MedicationAssignmentChangedEvent)
    .pipe(takeUntilDestroyed())
    .subscribe(({ eventArgs: { assignment } }) => {
      const copy = findById(doses(), assignment.id);
      if (!copy || copy === assignment) return;
      copy.handled = assignment.handled;
      copy.performedDate = assignment.performedDate;
      revision.bump();
    });
}
