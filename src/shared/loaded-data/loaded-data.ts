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
import { defer, merge, type Observable, type Subscription, throwIfEmpty } from 'rxjs';
import { quietly } from '#api/quiet-requests';
import { PassingTime } from '#base/dates/passing-time';
import { LoggingService } from '#base/logging-service';

/** What `kal-loaded` needs to know of something that a screen loads. */
export interface LoadState {
  isLoading(): boolean;
  hasFailed(): boolean;
  reload(): unknown;
}

/**
 * Data that a screen loads from a promise, or from a stream that it stays subscribed to. A new key clears the
 * value and loads again; of several requests only the latest counts. A reload keeps the previous value, even
 * when it fails (the framework's `resource` would drop it, and would add to the first screen's code).
 *
 * What an owner only looks at calls `keepCurrent`. A form does not: a reload would overwrite what was typed. After a
 * save of the screen's own, `takeFrom` and `value.set` spare the reload.
 */
export class LoadedData<T, Key = string> implements LoadState {
  private readonly log = inject(LoggingService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly key = computed(() => (this.readKey ? this.readKey() : ('' as Key)));

  /** Undefined before the first response. */
  readonly value = linkedSignal<Key | null, T | undefined>({
    source: this.key,
    computation: (key) => (key === null ? undefined : this.known?.(key)),
  });
  private readonly failed = linkedSignal({ source: this.key, computation: () => false });
  private readonly outdated = signal(false);
  private request?: Subscription;
  private known?: (key: Key) => T;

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
      if (!this.known) untracked(() => void this.reload());
    });
    this.destroyRef.onDestroy(() => this.request?.unsubscribe());
  }

  /** Shows what the opener of a screen has handed over, and loads only when that may be outdated. */
  startWith(known: (key: Key) => T): this {
    this.known = known;
    return this;
  }

  /**
   * Loads again after each of these changes, whenever the owner comes back to the page, and on a new day. The value
   * stays until the response. A failure drops it only after a change, which has made it wrong for certain.
   */
  keepCurrent(...changes: readonly Observable<unknown>[]): this {
    // Nobody has asked for these requests, so their failure must not open a dialog.
    return this.follow(merge(...changes), () => void quietly(() => this.invalidate())).follow(
      inject(PassingTime).passed$,
      () => void quietly(() => this.reload()),
    );
  }

  /** Takes each value that the stream emits, in place of one that is still loading or has failed to load. */
  takeFrom(saved: Observable<T>): this {
    return this.follow(saved, (value) => this.take(value));
  }

  /** Shows a saved value. What is still loading may lack the change, and is dropped. */
  take(value: T): void {
    this.request?.unsubscribe();
    this.accept(value);
  }

  /** Reloads a value that is known to be outdated: it stays until the response, but a failure drops it. */
  invalidate(): Promise<void> {
    this.outdated.set(true);
    return this.reload();
  }

  /** Also true during a reload, which `isLoading` is not. */
  isRequesting(): boolean {
    return this.request?.closed === false;
  }

  /** Resolves when the request has succeeded, has failed or was replaced. It never rejects. */
  reload(): Promise<void> {
    this.request?.unsubscribe();
    if (this.destroyRef.destroyed) return Promise.resolve();
    const key = this.key();
    this.failed.set(false);
    if (key === null) return Promise.resolve();

    return new Promise((settled) => {
      this.request = defer(() => this.load(key))
        .pipe(throwIfEmpty())
        .subscribe({
          next: (value) => {
            if (key === this.key()) this.accept(value);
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

  private accept(value: T): void {
    this.value.set(value);
    this.outdated.set(false);
  }

  private follow<E>(stream: Observable<E>, react: (emitted: E) => void): this {
    stream.pipe(takeUntilDestroyed(this.destroyRef)).subscribe(react);
    return this;
  }
}
