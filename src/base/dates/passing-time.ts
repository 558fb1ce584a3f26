import { DOCUMENT, inject, Service } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import {
  debounceTime,
  filter,
  fromEvent,
  interval,
  map,
  merge,
  of,
  Subject,
  switchMap,
  take,
} from 'rxjs';
import { followCurrentDay } from './current-day';

/** How often to look for midnight. One timer until then would be late on a device that slept meanwhile. */
const MINUTE = 60_000;
/** A device that wakes up needs a moment to find its network. */
const WAKING_UP = 1000;

/** Notices what no event tells: the page is back in view, or a new day has begun. */
@Service()
export class PassingTime {
  private readonly passed = new Subject<unknown>();

  /**
   * Emits when the page has come back into view, and when a new day begins while it is in view. What it shows
   * may have changed elsewhere by then. Several returns within a moment count as one, and an offline device
   * waits for its connection.
   */
  readonly passed$ = this.passed.asObservable();

  constructor() {
    const document = inject(DOCUMENT);
    followCurrentDay();
    merge(
      fromEvent(document, 'visibilitychange').pipe(map(() => true)),
      interval(MINUTE).pipe(map(() => false)),
    )
      .pipe(
        filter(() => !document.hidden),
        filter((isReturn) => followCurrentDay() || isReturn),
        debounceTime(WAKING_UP),
        switchMap(() => (navigator.onLine ? of(true) : fromEvent(window, 'online').pipe(take(1)))),
        takeUntilDestroyed(),
      )
      .subscribe((moment) => this.passed.next(moment));
  }
}
