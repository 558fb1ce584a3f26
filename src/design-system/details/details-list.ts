/*
 * Stacks a header above the entries and reports whether either has something to show.
 */
import { Component, computed, contentChild } from '@angular/core';
import { KuiDetailsListContentComponent } from './details-list-content';
import { KuiDetailsListHeaderComponent } from './details-list-header';

/** The list at the end of a details view. */
@Component({
  selector: 'kui-details-list',
  template: `
    <ng-content select="kui-details-list-header" />
    <ng-content select="kui-details-list-content" />
  `,
  host: { class: 'flex flex-col gap-y-5' },
})
export class KuiDetailsListComponent {
  private readonly header = contentChild(KuiDetailsListHeaderComponent);
  private readonly content = contentChild(KuiDetailsListContentComponent);

  /**
   * Asks the children themselves, since a header or content element may be present yet empty. A
   * missing one counts as false.
   */
  readonly showSection = computed(
    () => !!this.header()?.showSection() || !!this.content()?.showSection(),
  );
}
