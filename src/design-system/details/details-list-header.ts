/*
 * Puts headline, text, state blocks and buttons in a fixed order, whatever order the caller writes
 * them in. Queries on the same four kinds decide whether anything is rendered; otherwise the host
 * stays empty and its class hides it.
 */
import { Component, computed, contentChild } from '@angular/core';
import { KuiButtonComponent } from '../button/button';
import { KuiHeadlineComponent } from '../headline/headline';
import { KuiStateBlockListComponent } from '../state-block-list/state-block-list';
import { KuiTextComponent } from '../text/text';

/** The header of a details view's list. */
@Component({
  selector: 'kui-details-list-header',
  template: `
    @if (showSection()) {
      <ng-content select="kui-headline" />
      <ng-content select="kui-text" />
      <ng-content select="kui-state-block-list" />
      <ng-content select="kui-button" />
    }
  `,
  host: { class: 'flex flex-col gap-y-5 empty:hidden' },
})
export class KuiDetailsListHeaderComponent {
  private readonly headline = contentChild(KuiHeadlineComponent);
  private readonly text = contentChild(KuiTextComponent);
  private readonly stateBlockList = contentChild(KuiStateBlockListComponent);
  private readonly button = contentChild(KuiButtonComponent);

  /**
   * One kind is enough. The queries are signals, so the header appears or goes when the caller's
   * content changes later.
   */
  readonly showSection = computed(
    () => !!(this.headline() || this.text() || this.stateBlockList() || this.button()),
  );
}
