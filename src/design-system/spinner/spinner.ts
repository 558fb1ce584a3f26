import { Component } from '@angular/core';

/** A turning ring that says: busy. It has the colour of the text around it and takes its width from whoever shows it. */
@Component({
  selector: 'kui-spinner',
  template: `
    <svg class="animate-spin" viewBox="0 0 24 24" fill="none" aria-hidden="true">
      <circle class="opacity-25" cx="12" cy="12" r="10" stroke="currentColor" stroke-width="4" />
      <path
        class="opacity-75"
        d="M4.9 19.1A10 10 0 0 1 12 2"
        stroke="currentColor"
        stroke-width="4"
      />
    </svg>
  `,
})
export class KuiSpinnerComponent {}
