import { type Observable, ReplaySubject, share } from 'rxjs';

/**
 * Subscribes to the source once and replays its last value to later subscribers. An error is not cached: the
 * next subscriber retries.
 */
export function rememberLast<T>(source: Observable<T>): Observable<T> {
  return source.pipe(
    share({
      connector: () => new ReplaySubject<T>(1),
      resetOnError: true,
      resetOnComplete: false,
      resetOnRefCountZero: false,
    }),
  );
}
