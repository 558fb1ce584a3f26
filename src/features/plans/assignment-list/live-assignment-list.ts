import { inject } from '@angular/core';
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
  list.keepCurrent(assignmentListLoader.reloadRequired);
  // Here and not in the cards: those of other tabs, or further down, do not exist yet.
  followAppointmentChanges(() => list.value()?.getAssignmentListItems() ?? []);
  return list;
}
