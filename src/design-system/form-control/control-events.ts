import { effect, type Signal, signal, untracked } from '@angular/core';
import type { AbstractControl } from '@angular/forms';

/** Calls back after every event of a control, and after its form has checked it silently. */
export function followControl(control: AbstractControl, callback: () => void): () => void {
  let { errors } = control;
  const tell = (): void => {
    errors = control.errors;
    callback();
  };
  const events = control.events.subscribe(tell);
  events.add(control.root.events.subscribe(() => errors === control.errors || tell()));
  return () => events.unsubscribe();
}

/**
 * Changes with every event of a control, so that what is computed from the control follows it. While
 * something is pressed it waits: a message that appears then would push away what is being pressed.
 */
export function controlEvents(control: Signal<AbstractControl | null | undefined>): Signal<number> {
  const count = signal(0);
  let isWaiting = false;
  const update = (): void => {
    // Asked in each frame: no event tells the end of a press on a disabled button or an embedded page.
    isWaiting = document.documentElement.matches(':active');
    if (isWaiting) requestAnimationFrame(update);
    else count.update((before) => before + 1);
  };
  effect((onCleanup) => {
    const followed = control();
    if (!followed) return;
    onCleanup(followControl(followed, () => isWaiting || update()));
    // The page may have changed it since the field has first shown it.
    untracked(update);
  });
  return count;
}
