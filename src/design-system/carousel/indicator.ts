import { booleanAttribute, Component, input } from '@angular/core';

/** A dot that stands for one of several pictures. */
@Component({
  selector: 'kui-indicator',
  template: '',
  host: {
    class: 'block h-3 w-3 rounded-full transition-colors',
    '[class]':
      "active() ? 'bg-brand dark:bg-brand-dark' : 'bg-selected-active dark:bg-selected-active-dark'",
  },
})
export class KuiIndicatorComponent {
  readonly active = input(false, { transform: booleanAttribute });
}
