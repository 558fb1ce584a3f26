import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { type Observable, of } from 'rxjs';
import { LoadedData } from '#shared/loaded-data/loaded-data';

type Load<T> = () => Promise<T> | Observable<T>;

/** Loads once, then takes each saved value. That also ends a failed load, or replaces a running one. */
export function loadAndFollow<T>(load: Load<T>, saved$: Observable<T>): LoadedData<T> {
  let saved: Observable<T> | undefined;
  const data = new LoadedData(() => saved ?? load());
  saved$.pipe(takeUntilDestroyed()).subscribe((value) => {
    saved = of(value);
    void data.reload();
  });
  return data;
}

/** Loads again after each change. If that fails, the failure shows in place of the outdated value. */
export function loadOnChange<T>(load: Load<T>, changed$: Observable<unknown>): LoadedData<T> {
  const data = new LoadedData(load);
  changed$.pipe(takeUntilDestroyed()).subscribe(() => data.invalidate());
  return data;
}
