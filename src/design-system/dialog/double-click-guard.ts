import { DestroyRef, Directive, inject, signal } from '@angular/core';

/** The pause between the two clicks of a double click is hardly ever longer. */
const DOUBLE_CLICK_MS = 400;

/**
 * For what appears where the owner has just pressed: the pointer does not reach it in the first moment. The second
 * click of a double click would otherwise answer a question, or change a choice, that nobody has read.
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
