import { booleanAttribute, Directive, effect, ElementRef, inject, input } from '@angular/core';
import { WHITELABEL_VARIANT } from './whitelabel-variant';

const toList = (classes: string): string[] => classes.split(/\s+/).filter(Boolean);

/** Changes the classes of its element in the edition `solvanta`, and does nothing in any other. */
@Directive({ selector: '[kuiSolvantaClass]' })
export class KuiSolvantaClassDirective {
  /** The classes to add. */
  readonly solvantaClass = input('');
  /** The classes to remove. */
  readonly solvantaReset = input('');
  /** Removes all classes that the element declares itself. */
  readonly solvantaResetAll = input(false, { transform: booleanAttribute });

  constructor() {
    if (inject(WHITELABEL_VARIANT) !== 'solvanta') return;
    const { classList } = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const ownClasses = [...classList];
    effect((onCleanup) => {
      const added = toList(this.solvantaClass());
      const removed = this.solvantaResetAll() ? ownClasses : toList(this.solvantaReset());
      classList.remove(...removed);
      classList.add(...added);
      onCleanup(() => {
        classList.remove(...added);
        classList.add(...removed.filter((name) => ownClasses.includes(name)));
      });
    });
  }
}
