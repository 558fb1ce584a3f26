import { afterRenderEffect, Component, input, output, viewChild } from '@angular/core';
import { KuiObserveVisibilityDirective } from './observe-visibility';

/** Stands after a list and asks for more whenever the list's end comes into view. */
@Component({
  selector: 'kui-infinite-scroll',
  imports: [KuiObserveVisibilityDirective],
  template: `
    <div
      class="pointer-events-none relative"
      kuiObserveVisibility
      (visible)="doInfinite.emit()"
    ></div>
  `,
  host: { class: 'block' },
})
export class KuiInfiniteScrollComponent {
  /** The list as it is shown so far. */
  readonly itemSource = input<readonly unknown[] | null>([]);

  readonly doInfinite = output();

  private readonly marker = viewChild.required(KuiObserveVisibilityDirective);
  private knownLength = 0;

  constructor() {
    // New items may leave the end in view, which is no change that the browser reports.
    afterRenderEffect(() => {
      const length = this.itemSource()?.length ?? 0;
      if (length > this.knownLength) this.marker().observeAgain();
      this.knownLength = length;
    });
  }
}
