import { effect, type Signal, signal } from '@angular/core';
import type { AbstractControl } from '@angular/forms';

/** Changes with every event of a control, so that what is computed from the control follows it. */
export function controlEvents(control: Signal<AbstractControl | null | undefined>): Signal<number> {
  const count = signal(0);
  effect((onCleanup) => {
    const events = control()?.events.subscribe(() => count.update((before) => before + 1));
    onCleanup(() => events?.unsubscribe());
  });
  return count;
}
