import { computed, effect, inject, linkedSignal, untracked } from '@angular/core';
import { LoggingService } from '#base/logging-service';

/**
 * What a screen loads, for as long as the key stands; a new key starts anew. Of several requests only
 * the latest counts. What is known stays while it is read again, also when that fails.
 */
// The framework's `resource` forgets it then, and would weigh on the first screen.
export class LoadedData<T> {
  private readonly log = inject(LoggingService);

  /** Not there before the first answer. */
  readonly value = linkedSignal<string | null, T | undefined>({
    source: () => this.key(),
    computation: () => undefined,
  });
  private readonly failed = linkedSignal({ source: () => this.key(), computation: () => false });
  private requests = 0;

  readonly hasFailed = computed(() => this.failed() && this.value() === undefined);
  readonly isLoading = computed(
    () => this.key() !== null && !this.failed() && this.value() === undefined,
  );

  /** The key is null while there is nothing to load. */
  constructor(
    private readonly load: (key: string) => Promise<T>,
    private readonly key: () => string | null = () => '',
  ) {
    effect(() => {
      this.key();
      untracked(() => void this.reload());
    });
  }

  async reload(): Promise<void> {
    const key = this.key();
    const request = ++this.requests;
    const isOutdated = () => request !== this.requests || key !== this.key();
    this.failed.set(false);
    if (key === null) return;
    try {
      const value = await this.load(key);
      if (!isOutdated()) this.value.set(value);
    } catch (error) {
      this.log.warn('not loaded', error);
      if (!isOutdated()) this.failed.set(true);
    }
  }
}
