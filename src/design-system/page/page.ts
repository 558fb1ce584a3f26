import { Component } from '@angular/core';
import { KuiFlexLayoutComponent } from '../flex-layout/flex-layout';

/** The column of panels of which a page inside the shell is made. */
@Component({
  selector: 'kui-page',
  imports: [KuiFlexLayoutComponent],
  template: `
    <kui-flex-layout gap="gap_3" gapSM="gap_4" gapMD="gap_6">
      <ng-content select="kui-page-section" />
      <ng-content select="kui-page-content" />
    </kui-flex-layout>
  `,
  host: { class: 'block pt-1 sm:pt-0' },
})
export class KuiPageComponent {}
