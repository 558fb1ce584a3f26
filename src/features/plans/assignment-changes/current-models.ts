import { inject, type Signal } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { skip } from 'rxjs';
import { LoadedData } from '#shared/loaded-data/loaded-data';
import { AssignmentRevision, tracked } from './tracked';

/**
 * The plans or tasks of a dialog: those of its opener, until the owner comes back to the page. Another device may
 * have recorded a dose by then, so they are loaded again.
 */
export function currentModels<T extends object>(
  given: () => T,
  load: (shown: T) => Promise<T>,
): Signal<T> {
  const latest: LoadedData<T, T> = new LoadedData(() => load(shown()), given)
    .startWith((models) => models)
    .keepCurrent();
  const shown = tracked(() => latest.value() ?? given());
  outdateByTaskChanges(latest);
  return shown;
}

/** Tasks change in place. An answer that is on its way meanwhile lacks the change, and is asked for again. */
export function outdateByTaskChanges(data: Pick<LoadedData<unknown>, 'reloadIfLoading'>): void {
  toObservable(inject(AssignmentRevision).current)
    .pipe(skip(1), takeUntilDestroyed())
    .subscribe(() => data.reloadIfLoading());
}
