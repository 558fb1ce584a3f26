import { effect, inject, untracked } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { skip } from 'rxjs';
import { mapByKey } from '#base/lists';
import { AssignmentPlanService } from '#core/contracts/assignment-plan-service';
import {
  type AssignmentListItem,
  firstAssignmentOf,
  isAssignmentGroupModel,
} from '#core/models/assignments/assignment-list-item';
import { LoadedData } from '#shared/loaded-data/loaded-data';
import {
  assignAppointment,
  followAppointmentChanges,
} from '../appointment-button/follow-appointment-changes';
import { followTaskChanges } from './follow-task-changes';
import { AssignmentRevision } from './tracked';

/**
 * Brings the tasks of an open dialog up to date after changes on other screens, and when the owner comes back: another
 * device may have recorded a dose. They are changed in place.
 */
export function keepTasksCurrent(items: () => readonly AssignmentListItem[]): void {
  const planService = inject(AssignmentPlanService);
  const revision = inject(AssignmentRevision);
  const tasks = () =>
    items().flatMap((item) => (isAssignmentGroupModel(item) ? item.assignments : [item]));
  followTaskChanges(tasks);
  followAppointmentChanges(items);

  const stored = new LoadedData(() => planService.getAssignments(tasks().map(({ id }) => id)))
    .startWith(() => [])
    .keepCurrent();
  repeatAfterTaskChanges(stored);
  effect(() => {
    const records = mapByKey(stored.value() ?? [], 'id');
    if (!records.size) return;
    untracked(() => {
      for (const item of items()) {
        const appointment = records.get(firstAssignmentOf(item).id)?.appointment;
        if (appointment) assignAppointment(item, appointment);
      }
      const shown = new Set(tasks().map((task) => task.trackBy()));
      revision.bump([...records.values()].filter((record) => !shown.has(record.trackBy())));
    });
  });
}

/** Tasks change in place. An answer that is on its way meanwhile lacks the change, and is asked for again. */
export function repeatAfterTaskChanges(
  data: Pick<LoadedData<unknown>, 'isRequesting' | 'reload'>,
): void {
  toObservable(inject(AssignmentRevision).current)
    .pipe(skip(1), takeUntilDestroyed())
    .subscribe(() => data.isRequesting() && void data.reload());
}
