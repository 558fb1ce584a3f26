import { DOCUMENT, inject, Service, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import {
  debounceTime,
  defer,
  filter,
  fromEvent,
  interval,
  map,
  merge,
  retry,
  Subject,
  switchMap,
  tap,
  timer,
} from 'rxjs';
import { CONFIG } from '../app-environment';
import { followCurrentDay } from './current-day';

/** How often to look for midnight. One timer until then would be late on a device that slept meanwhile. */
const MINUTE = 60_000;
/** A device that wakes up needs a moment to find its network. */
const WAKING_UP = 1000;
const NEXT_TRY = 10_000;

const isQuarterHour = () => new Date().getMinutes() % 15 === 0;

/** Notices what no event tells: the page is back in view, or time has passed. */
@Service()
export class PassingTime {
  private readonly passed = new Subject<unknown>();
  private readonly returned = new Subject<true>();
  private readonly time = signal(Date.now());

  /** The present time, which moves on every minute while the page is in view, and when it comes back. */
  readonly now = this.time.asReadonly();

  /**
   * Emits when the page has come back into view, and every quarter of an hour while it is in view: doses have
   * become due, and what it shows may have changed elsewhere. Several returns within a moment count as one. Waits
   * until the backend can be reached, so that the reloads which follow do not fail.
   */
  readonly passed$ = this.passed.asObservable();

  constructor() {
    const document = inject(DOCUMENT);
    const { API_BASE_PATH } = inject(CONFIG);
    const connected$ = defer(async () => {
      if (!navigator.onLine) throw new Error('offline');
      // Any response will do, also one that the script may not read.
      await fetch(`${API_BASE_PATH}/api/version/check`, { method: 'POST', mode: 'no-cors' });
    }).pipe(
      retry({ delay: () => (navigator.onLine ? timer(NEXT_TRY) : fromEvent(window, 'online')) }),
    );
    followCurrentDay();
    merge(
      fromEvent(document, 'visibilitychange').pipe(map(() => true)),
      this.returned,
      interval(MINUTE).pipe(map(() => false)),
    )
      .pipe(
        filter(() => !document.hidden),
        tap(() => this.time.set(Date.now())),
        filter((isReturn) => followCurrentDay() || isReturn || isQuarterHour()),
        debounceTime(WAKING_UP),
        switchMap(() => connected$),
        takeUntilDestroyed(),
      )
      .subscribe((moment) => this.passed.next(moment));
  }

  /** For a dialog that leads back to the page: what the page shows may have changed meanwhile. */
  comeBack(): void {
    this.returned.next(true);
  }
}
