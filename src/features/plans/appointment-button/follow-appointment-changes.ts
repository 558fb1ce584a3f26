import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import type { AppointmentModel } from '#api/appointment-records';
import { ApplicationStateService } from '#core/contracts/application-state-service';
import {
  type AssignmentListItem,
  isAssignmentGroupModel,
} from '#core/models/assignments/assignment-list-item';
import { AppointmentChangedEvent } from '#core/models/events/appointment-changed-event';
import { announceChange } from '#core/models/shared-state';

/**
 * Keeps the appointments of a screen's tasks and groups current for as long as the screen lives.
 * `onUnmatched` runs for a change that could not be applied to any of them.
 */
export function followAppointmentChanges(
  items: () => readonly AssignmentListItem[],
  onUnmatched?: () => void,
): void {
  inject(ApplicationStateService)
    .getObservableEvent(AppointmentChangedEvent)
    .pipe(takeUntilDestroyed())
    .subscribe((event) => {
      // Missing when the changed records could not be read, which does not mean "no appointment".
      const appointment = event.getRelevantAppointmentModel();
      const affected = items().filter((item) => event.isForAssignment(item));
      if (!appointment || !affected.length) return onUnmatched?.();
      for (const item of affected) assignAppointment(item, appointment);
    });
}

export function assignAppointment(item: AssignmentListItem, appointment: AppointmentModel): void {
  const members = isAssignmentGroupModel(item) ? item.assignments : [];
  for (const model of [item, ...members]) model.appointment = appointment;
  announceChange();
}
