import { Component, input, numberAttribute } from '@angular/core';

/** The steps of a process, one below the other; only the current one is open. */
@Component({
  selector: 'kui-progress-accordion',
  template: '<ng-content select="kui-progress-accordion-item" />',
  host: { class: 'block', '(focusin)': 'focusEntered = true' },
})
export class KuiProgressAccordionComponent {
  readonly currentStep = input(0, { transform: numberAttribute });

  /** Whether the focus has ever been inside the accordion; until then its steps do not take the focus. */
  focusEntered = false;
}
