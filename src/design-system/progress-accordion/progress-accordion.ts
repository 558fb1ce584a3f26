import { Component, input, numberAttribute } from '@angular/core';

/** The steps of a process, one below the other; only the current one is open. */
@Component({
  selector: 'kui-progress-accordion',
  template: '<ng-content select="kui-progress-accordion-item" />',
  host: { class: 'block' },
})
export class KuiProgressAccordionComponent {
  readonly currentStep = input(0, { transform: numberAttribute });
}
