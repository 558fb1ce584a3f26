import { inject } from '@angular/core';
import { PassingTime } from '#base/dates/passing-time';
import type { AssignmentList } from '#core/models/assignments/assignment-list';
import { LoadedData } from '#shared/loaded-data/loaded-data';
import { followAppointmentChanges } from '../appointment-button/follow-appointment-changes';
import { AssignmentListLoader } from './assignment-list-loader';

/** The tasks of one animal, or without an identifier of all, kept current while the screen lives. */
export function liveAssignmentList(patientId?: () => string): LoadedData<AssignmentList> {
  const assignmentListLoader = inject(AssignmentListLoader);
  const list = new LoadedData(
    (id) => assignmentListLoader.loadAssignmentList(id ? [id] : []),
    patientId,
  );
  // Kept after a failed reload, the old list would show wrong days or offer a second booking.
  list.invalidateOn(assignmentListLoader.reloadRequired);
  // Another device may have recorded a dose meanwhile, which must not be given twice.
  list.reloadOn(inject(PassingTime).passed$);
  // Here and not in the cards: those of other tabs, or further down, do not exist yet.
  followAppointmentChanges(() => list.value()?.getAssignmentListItems() ?? []);
  return list;
}
