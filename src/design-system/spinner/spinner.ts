import { Component } from '@angular/core';

/** A busy indicator. It takes its colour from the surrounding text and its width from the parent. */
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
