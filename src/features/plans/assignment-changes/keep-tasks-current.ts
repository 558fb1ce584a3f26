import { inject } from '@angular/core';
import { AssignmentPlanService } from '#core/contracts/assignment-plan-service';
import {
  type AssignmentListItem,
  firstAssignmentOf,
  isAssignmentGroupModel,
} from '#core/models/assignments/assignment-list-item';
import { findById } from '#core/models/referenced-data';
import { LoadedData } from '#shared/loaded-data/loaded-data';
import {
  assignAppointment,
  followAppointmentChanges,
} from '../appointment-button/follow-appointment-changes';

/**
 * Loads the tasks of an open dialog again when the owner comes back: another device may have recorded them. Only their
 * appointments need to be taken over, since all else exists once.
 */
export function keepTasksCurrent(items: () => readonly AssignmentListItem[]): void {
  const planService = inject(AssignmentPlanService);
  followAppointmentChanges(items);
  const reload = async () => {
    const tasks = items().flatMap((item) =>
      isAssignmentGroupModel(item) ? item.assignments : [item],
    );
    const stored = await planService.getAssignments(tasks);
    for (const item of items()) {
      const appointment = findById(stored, firstAssignmentOf(item).id)?.appointment;
      if (appointment) assignAppointment(item, appointment);
    }
  };
  new LoadedData(reload).startWith(() => undefined).keepCurrent();
}
