import {
  computed,
  DestroyRef,
  effect,
  inject,
  linkedSignal,
  signal,
  untracked,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { defer, filter, type Observable, type Subscription, throwIfEmpty } from 'rxjs';
import { isToday } from '#base/dates/current-day';
import { LoggingService } from '#base/logging-service';

/** What `kal-loaded` needs to know of something that a screen loads. */
export interface LoadState {
  isLoading(): boolean;
  hasFailed(): boolean;
  reload(): unknown;
}

/** A device may believe to be online without a connection. */
const CONNECTING = 5000;

/**
 * Data that a screen loads from a promise, or from a stream that it stays subscribed to. A new key clears the
 * value and loads again; of several requests only the latest counts. A reload keeps the previous value, even
 * when it fails (the framework's `resource` would drop it, and would add to the first screen's code).
 */
export class LoadedData<T, Key = string> implements LoadState {
  private readonly log = inject(LoggingService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly key = computed(() => (this.readKey ? this.readKey() : ('' as Key)));

  /** Undefined before the first response. */
  readonly value = linkedSignal<Key | null, T | undefined>({
    source: this.key,
    computation: () => undefined,
  });
  private readonly failed = linkedSignal({ source: this.key, computation: () => false });
  private readonly outdated = signal(false);
  private request?: Subscription;
  private requestedAt = 0;
  /** When the present value was requested. */
  private readonly valueFrom = signal(0);

  readonly hasFailed = computed(() => this.failed() && this.value() === undefined);
  readonly isLoading = computed(
    () => this.key() !== null && !this.failed() && this.value() === undefined,
  );

  /** True from `invalidate` until the response. */
  readonly isOutdated = this.outdated.asReadonly();

  /** Whether the value was requested on the device's current day. */
  readonly isOfToday = computed(() => isToday(this.valueFrom()));

  /** Only the signals that `readKey` reads are tracked. It returns null while there is nothing to load. */
  constructor(
    private readonly load: (key: Key) => Promise<T> | Observable<T>,
    private readonly readKey?: () => Key | null,
  ) {
    effect(() => {
      this.key();
      untracked(() => void this.reload());
    });
    this.destroyRef.onDestroy(() => this.request?.unsubscribe());
  }

  /** Calls `invalidate` whenever the stream emits, for as long as the screen lives. */
  invalidateOn(changes: Observable<unknown>): this {
    changes.pipe(takeUntilDestroyed(this.destroyRef)).subscribe(() => this.invalidate());
    return this;
  }

  /** Reloads a value that is known to be outdated: it stays until the response, but a failure drops it. */
  invalidate(): void {
    this.outdated.set(true);
    void this.reload();
  }

  /**
   * Reloads whenever the stream emits, unless a request of today is still running. Unlike with `invalidateOn`, a
   * failure keeps the value.
   */
  reloadOn(moments: Observable<unknown>): this {
    moments.pipe(takeUntilDestroyed(this.destroyRef)).subscribe(() => {
      if (this.request?.closed || !isToday(this.requestedAt)) void this.reload();
    });
    return this;
  }

  /** Like `reloadOn`, but only for a value of a former day. */
  reloadDailyOn(moments: Observable<unknown>): this {
    return this.reloadOn(moments.pipe(filter(() => !this.isOfToday())));
  }

  /**
   * Drops a value that must not show any longer, until `reloadOn` loads it again. Without a connection that has
   * failed for now.
   */
  drop(): void {
    this.value.set(undefined);
    const fail = () => this.failed.set(this.value() === undefined && Boolean(this.request?.closed));
    if (navigator.onLine) setTimeout(fail, CONNECTING);
    else fail();
  }

  /** Resolves when the request has succeeded, has failed or was replaced. It never rejects. */
  reload(): Promise<void> {
    this.request?.unsubscribe();
    if (this.destroyRef.destroyed) return Promise.resolve();
    const key = this.key();
    this.failed.set(false);
    if (key === null) return Promise.resolve();

    const requestedAt = Date.now();
    this.requestedAt = requestedAt;
    return new Promise((settled) => {
      this.request = defer(() => this.load(key))
        .pipe(throwIfEmpty())
        .subscribe({
          next: (value) => {
            if (key === this.key()) this.value.set(value);
            this.outdated.set(false);
            this.valueFrom.set(requestedAt);
            settled();
          },
          error: (error: unknown) => {
            this.log.warn('not loaded', error);
            if (key !== this.key()) return;
            if (this.outdated()) this.value.set(undefined);
            this.outdated.set(false);
            this.failed.set(true);
          },
        });
      this.request.add(() => settled());
    });
  }
}
