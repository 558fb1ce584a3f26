import { DestroyRef, Directive, inject, signal } from '@angular/core';

/** The pause between the two clicks of a double click is hardly ever longer. */
const DOUBLE_CLICK_MS = 400;

/**
 * For buttons that act at once: the pointer does not reach them in the first moment. The second click of a double
 * click would otherwise answer a question, or confirm a summary, that nobody has read.
 */
@Directive({
  selector: '[kuiDoubleClickGuard]',
  host: { '[style.pointer-events]': "isGuarding() ? 'none' : null" },
})
export class DoubleClickGuardDirective {
  protected readonly isGuarding = signal(true);

  constructor() {
    const timer = setTimeout(() => this.isGuarding.set(false), DOUBLE_CLICK_MS);
    inject(DestroyRef).onDestroy(() => clearTimeout(timer));
  }
}
