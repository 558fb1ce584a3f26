import { Component } from '@angular/core';

/** A thin line between two things. */
@Component({
  selector: 'kui-divider-line',
  template: '',
  host: { class: 'block h-px w-full border-t border-subtle dark:border-subtle-dark' },
})
export class KuiDividerLineComponent {}
