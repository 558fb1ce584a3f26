import { type Observable, ReplaySubject, share } from 'rxjs';

/**
 * Asks the source once for as long as the page lives, and hands its last value to everyone who asks
 * later. A failure is not remembered: the next subscriber tries again.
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
