import { computed, signal } from '@angular/core';

/** Counts the saves that run for a dialog. Until they have ended, it stays open and nothing in it can be pressed. */
export class DialogWork {
  private readonly saves = signal(0);

  readonly isRunning = computed(() => this.saves() > 0);

  start(): void {
    this.saves.update((count) => count + 1);
  }

  end(): void {
    this.saves.update((count) => count - 1);
  }
}
