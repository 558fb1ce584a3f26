import { booleanAttribute, Component, input } from '@angular/core';

/** A dot that stands for one of several pictures. */
@Component({
  selector: 'kui-indicator',
  template: '',
  host: {
    class: 'block h-3 w-3 rounded-full transition-colors forced-colors:border',
    '[class]':
      "active() ? 'bg-brand dark:bg-brand-dark forced-colors:bg-[Highlight]!' : 'bg-selected-active dark:bg-selected-active-dark'",
  },
})
export class KuiIndicatorComponent {
  readonly active = input(false, { transform: booleanAttribute });
}
