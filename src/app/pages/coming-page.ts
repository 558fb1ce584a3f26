import { Component, input } from '@angular/core';
import { KuiPageComponent } from '#design-system/page/page';
import { KuiPageSectionComponent } from '#design-system/page/page-section';

/** Stands in the place of a page that is still to come, so that every menu entry leads somewhere. */
@Component({
  selector: 'kal-coming-page',
  imports: [KuiPageComponent, KuiPageSectionComponent],
  template: '<kui-page><kui-page-section [title]="headline()" /></kui-page>',
})
export class ComingPageComponent {
  readonly headline = input.required<string>();
}
