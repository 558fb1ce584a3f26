/*
 * Arranges the list's entries in fixed slots below their headline, text and tabs, and shows
 * nothing until one of the queried kinds is present. The result is public because the surrounding
 * list reads it to decide whether it has content.
 */
import { Component, computed, contentChild } from '@angular/core';
import { KuiCardComponent } from '../card/card';
import { KuiHeadlineComponent } from '../headline/headline';
import { KuiTabButtonGroupComponent } from '../tab-button/tab-button-group';
import { KuiTextComponent } from '../text/text';

/** The entries of the list of a details view. */
@Component({
  selector: 'kui-details-list-content',
  template: `
    @if (showSection()) {
      <ng-content select="kui-headline" />
      <ng-content select="kui-text" />
      <ng-content select="kui-tab-button-group" />
      <div role="list" class="contents"><ng-content select="kui-card" /></div>
      <ng-content select="[kuiDetailsListContentAssignments]" />
    }
  `,
  host: { class: 'flex flex-col gap-y-5 empty:hidden' },
})
export class KuiDetailsListContentComponent {
  private readonly headline = contentChild(KuiHeadlineComponent);
  private readonly text = contentChild(KuiTextComponent);
  private readonly tabs = contentChild(KuiTabButtonGroupComponent);
  /**
   * Counts only direct children, which are also the ones that the slot within the list role can
   * take.
   */
  private readonly card = contentChild(KuiCardComponent, { descendants: false });

  /**
   * When this is false, the template leaves no element in the host, and `empty:hidden` removes the
   * host and its gap from the layout.
   */
  readonly showSection = computed(
    () => !!(this.headline() || this.text() || this.tabs() || this.card()),
  );
}
