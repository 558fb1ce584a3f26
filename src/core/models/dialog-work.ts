import { computed, signal } from '@angular/core';

/** The saves that run for a dialog. Until they have ended, it stays open and nothing in it can be pressed. */
export class DialogWork {
  private readonly outcomes = signal<readonly Promise<boolean>[]>([]);

  readonly isRunning = computed(() => this.outcomes().length > 0);

  async add(outcome: Promise<boolean>): Promise<void> {
    this.outcomes.update((all) => [...all, outcome]);
    await outcome;
    this.outcomes.update((all) => all.filter((one) => one !== outcome));
  }

  /** Waits for the end, and resolves to whether all has succeeded. */
  async end(): Promise<boolean> {
    return (await Promise.all(this.outcomes())).every(Boolean);
  }
}
