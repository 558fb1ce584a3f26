import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { type Observable, of } from 'rxjs';
import { LoadedData } from '#shared/loaded-data/loaded-data';

/** Loads once, then takes each saved value. That also ends a failed load, or replaces a running one. */
export function loadAndFollow<T>(
  load: () => Promise<T> | Observable<T>,
  saved$: Observable<T>,
): LoadedData<T> {
  let saved: Observable<T> | undefined;
  const data = new LoadedData(() => saved ?? load());
  saved$.pipe(takeUntilDestroyed()).subscribe((value) => {
    saved = of(value);
    void data.reload();
  });
  return data;
}
