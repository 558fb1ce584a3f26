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
import { defer, type Observable, type Subscription, throwIfEmpty } from 'rxjs';
import { isToday } from '#base/dates/current-day';
import { PassingTime } from '#base/dates/passing-time';
import { LoggingService } from '#base/logging-service';

/** What `kal-loaded` needs to know of something that a screen loads. */
export interface LoadState {
  isLoading(): boolean;
  hasFailed(): boolean;
  reload(): unknown;
}

/** `daily` spares a value of today. `today only` also drops yesterday's value as soon as the new day begins. */
type WhenToReload = 'always' | 'daily' | 'today only';

/** A device may believe to be online without a connection. */
const CONNECTING = 5000;

/**
 * Data that a screen loads from a promise, or from a stream that it stays subscribed to. A new key clears the
 * value and loads again; of several requests only the latest counts. A reload keeps the previous value, even
 * when it fails (the framework's `resource` would drop it, and would add to the first screen's code).
 *
 * After a change it either loads again (`invalidateOn`, or a key that reads a signal) or takes the saved value
 * (`takeFrom`, or `value.set`).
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
  private readonly valueFrom = signal(0);
  /** Whether the present value was requested on the device's current day. */
  private readonly isOfToday = computed(() => isToday(this.valueFrom()));

  readonly hasFailed = computed(() => this.failed() && this.value() === undefined);
  readonly isLoading = computed(
    () => this.key() !== null && !this.failed() && this.value() === undefined,
  );

  /** True from `invalidate` until the response. */
  readonly isOutdated = this.outdated.asReadonly();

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

  /** Calls `invalidate` whenever the stream emits. */
  invalidateOn(changes: Observable<unknown>): this {
    return this.follow(changes, () => this.invalidate());
  }

  /** Takes each value that the stream emits, in place of one that is still loading or has failed to load. */
  takeFrom(saved: Observable<T>): this {
    return this.follow(saved, (value) => {
      this.request?.unsubscribe();
      this.accept(value, Date.now());
    });
  }

  /** Reloads a value that is known to be outdated: it stays until the response, but a failure drops it. */
  invalidate(): void {
    this.outdated.set(true);
    void this.reload();
  }

  /**
   * Loads again when the owner comes back to the page, and when a new day begins. Unlike after `invalidate`, a
   * failure keeps the value.
   */
  followTime(when: WhenToReload): this {
    if (when === 'today only') effect(() => this.dropOfFormerDay());
    return this.follow(inject(PassingTime).passed$, () => {
      const isRunning = this.request?.closed === false && isToday(this.requestedAt);
      const isFresh = when === 'daily' && this.isOfToday();
      if (!isRunning && !isFresh) void this.reload();
    });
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
            if (key === this.key()) this.accept(value, requestedAt);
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

  private accept(value: T, from: number): void {
    this.value.set(value);
    this.valueFrom.set(from);
    this.outdated.set(false);
  }

  /** The reload waits until the backend can be reached. Without a connection it has failed for now. */
  private dropOfFormerDay(): void {
    if (this.value() === undefined || this.isOfToday()) return;
    this.value.set(undefined);
    const fail = () => this.failed.set(this.value() === undefined && Boolean(this.request?.closed));
    if (navigator.onLine) setTimeout(fail, CONNECTING);
    else fail();
  }

  private follow<E>(stream: Observable<E>, react: (emitted: E) => void): this {
    stream.pipe(takeUntilDestroyed(this.destroyRef)).subscribe(react);
    return this;
  }
}
