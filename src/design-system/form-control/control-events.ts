import { effect, type Signal, signal, untracked } from '@angular/core';
import type { AbstractControl } from '@angular/forms';

/**
 * Calls back after every event of a control, and when an event of its form finds the control's errors
 * changed.
 */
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
 * A signal that changes with every event of a control, for values computed from the control. It is held back
 * during a press, since an error message appearing then would move the pressed element away.
 */
export function controlEvents(control: Signal<AbstractControl | null | undefined>): Signal<number> {
  const count = signal(0);
  let isWaiting = false;
  const update = (): void => {
    // Polled each frame: no event signals the end of a press on a disabled button or an embedded page.
    isWaiting = document.documentElement.matches(':active');
    if (isWaiting) requestAnimationFrame(update);
    else count.update((before) => before + 1);
  };
  effect((onCleanup) => {
    const followed = control();
    if (!followed) return;
    onCleanup(followControl(followed, () => isWaiting || update()));
    // The page may have changed the control between the field's first render and this subscription.
    untracked(update);
  });
  return count;
}
