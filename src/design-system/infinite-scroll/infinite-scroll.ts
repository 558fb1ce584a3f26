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

/** Placed after a list; requests more items whenever the list's end comes into view. */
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
  /** How many items each step copies from the source to `$currentItems`. */
  readonly amountOfItemsToAdd = input(14);

  readonly doInfinite = output();

  /** The items copied so far; a source that shrinks removes none. */
  readonly $currentItems = signal<readonly unknown[]>([]);

  private readonly marker = viewChild.required(KuiObserveVisibilityDirective);
  private knownLength = 0;

  constructor() {
    effect(() => {
      const taken = this.$currentItems();
      const next = this.itemSource()?.slice(taken.length, taken.length + this.amountOfItemsToAdd());
      if (next?.length) this.$currentItems.set([...taken, ...next]);
    });

    // The end may still be in view after new items, and the observer does not fire without a change.
    afterRenderEffect(() => {
      const length = this.itemSource()?.length ?? 0;
      if (length > this.knownLength) this.marker().observeAgain();
      this.knownLength = length;
    });
  }
}
