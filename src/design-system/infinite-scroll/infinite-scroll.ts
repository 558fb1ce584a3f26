import {
  afterRenderEffect,
  Component,
  effect,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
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
  /** How many items `$currentItems` takes over from the source in one step. */
  readonly amountOfItemsToAdd = input(14);

  readonly doInfinite = output();

  /** The items taken over so far; a source that shrinks removes none. */
  readonly $currentItems = signal<readonly unknown[]>([]);

  private readonly marker = viewChild.required(KuiObserveVisibilityDirective);
  private knownLength = 0;

  constructor() {
    effect(() => {
      const taken = this.$currentItems();
      const next = this.itemSource()?.slice(taken.length, taken.length + this.amountOfItemsToAdd());
      if (next?.length) this.$currentItems.set([...taken, ...next]);
    });

    // New items may leave the end in view, which is no change that the browser reports.
    afterRenderEffect(() => {
      const length = this.itemSource()?.length ?? 0;
      if (length > this.knownLength) this.marker().observeAgain();
      this.knownLength = length;
    });
  }
}
