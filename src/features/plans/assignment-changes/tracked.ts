import { computed, inject, Service, type Signal, signal } from '@angular/core';

/** Counts the in-place changes to tasks. Cards and dialogs share their models, so all must redraw. */
@Service()
export class AssignmentRevision {
  private readonly count = signal(0);

  readonly current = this.count.asReadonly();

  /** Call after changing a task or a group in place. */
  bump(): void {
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
