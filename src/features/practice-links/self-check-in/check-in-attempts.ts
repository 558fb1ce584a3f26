import { computed, signal } from '@angular/core';

const MAX_ATTEMPTS = 3;

/** Shown after a lost answer. To check in twice harms nobody. */
export const CHECK_IN_UNKNOWN = 'kalmio.ui.self-check-in-process.error.outcome-unknown';

/** The answers to the requests of one check-in. A request that got no answer is no attempt. */
export class CheckInAttempts {
  private readonly outcomes = signal<readonly boolean[]>([]);

  readonly hasSucceeded = computed(() => this.outcomes().at(-1) ?? false);
  readonly areExhausted = computed(() => this.outcomes().length >= MAX_ATTEMPTS);
  readonly canRetry = computed(() => !this.hasSucceeded() && !this.areExhausted());

  record(success: boolean): void {
    this.outcomes.update((outcomes) => [...outcomes, success]);
  }
}
