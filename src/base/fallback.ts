import { defer, type Observable, of, take } from 'rxjs';
import { hasValue } from './presence';

function isEmpty(value: unknown): boolean {
  return !value || !hasValue(value);
}

/** The value, or what `getFallback` fetches when it is missing, false, 0 or an empty text or list. */
export async function fallbackIfEmpty<T>(
  value: T | null | undefined,
  getFallback: () => Promise<T>,
): Promise<T> {
  return isEmpty(value) ? getFallback() : (value as T);
}

/** As `fallbackIfEmpty`, with the first value of a stream. */
export function fallbackIfEmptyObservable<T>(
  value: T | null | undefined,
  getFallback: () => Observable<T>,
): Observable<T> {
  return isEmpty(value) ? defer(getFallback).pipe(take(1)) : of(value as T);
}
