import { computed, inject, Service, type Signal, signal } from '@angular/core';
import { Subject } from 'rxjs';
import type { AssignmentModel } from '#core/models/assignments/assignment-model';

/** Counts the in-place changes to tasks. Cards and dialogs share their models, so all must redraw. */
@Service()
export class AssignmentRevision {
  private readonly count = signal(0);
  private readonly edited = new Subject<AssignmentModel>();

  readonly current = this.count.asReadonly();
  /** Every task of an edit, for screens with copies of their own. `AssignmentChangedEvent` names only the first. */
  readonly editedTasks$ = this.edited.asObservable();

  /** Call after changing a task or a group in place. */
  bump(editedTasks: readonly AssignmentModel[] = []): void {
    for (const task of editedTasks) this.edited.next(task);
    this.count.update((count) => count + 1);
  }
}

/** Like `computed`, but also notifies its readers whenever a task has been changed in place. */
export function tracked<T>(read: () => T): Signal<T> {
  const revision = inject(AssignmentRevision);
  return computed(
    () => {
      revision.current();
      return read();
    },
    { equal: () => false },
  );
}
