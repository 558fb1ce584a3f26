import { Component } from '@angular/core';

/** Cards that open and close one by one. */
@Component({
  selector: 'kui-accordion',
  template: '<ng-content select="kui-accordion-item" />',
  host: { class: 'flex flex-col gap-2' },
})
export class KuiAccordionComponent {}
