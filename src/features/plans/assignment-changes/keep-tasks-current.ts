import { inject } from '@angular/core';
import { AppointmentService } from '#core/contracts/appointment-service';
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
  const appointmentService = inject(AppointmentService);
  followAppointmentChanges(items);
  const reload = async () => {
    const tasks = items().flatMap((item) =>
      isAssignmentGroupModel(item) ? item.assignments : [item],
    );
    const shown = items().map((item) => ({ item, appointment: item.appointment }));
    const stored = await planService.getAssignments(tasks);
    await Promise.all(
      shown.map(async ({ item, appointment }) => {
        const task = findById(stored, firstAssignmentOf(item).id);
        // The task list may lag behind a booking or a move, so only the appointment tells whether it has been cancelled.
        const latest = task?.hasAppointment()
          ? task.appointment
          : appointment && (await appointmentService.getLatestAppointment(appointment));
        // What the owner has booked, moved or cancelled meanwhile is newer, and so is what a later look has found.
        const isUnchanged =
          item.appointment?.id === appointment?.id &&
          item.appointment?.hasBeenCanceled === appointment?.hasBeenCanceled;
        if (latest && isUnchanged) assignAppointment(item, latest);
      }),
    );
  };
  new LoadedData(reload).startWith(() => undefined).keepCurrent();
}
