import {
  afterRenderEffect,
  Component,
  computed,
  effect,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { KuiObserveVisibilityDirective } from './observe-visibility';

/**
 * Placed after a list; requests more items whenever the list's end comes into view. A page that wants them
 * earlier gives the marker a height, of which any part counts: half of a high one may never show.
 */
@Component({
  selector: 'kui-infinite-scroll',
  imports: [KuiObserveVisibilityDirective],
  template: `
    <div
      class="pointer-events-none relative"
      kuiObserveVisibility
      [threshold]="0"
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
  private readonly listEnd = computed(
    () => ({ length: this.itemSource()?.length, last: this.itemSource()?.at(-1) }),
    { equal: (one, other) => one.length === other.length && one.last === other.last },
  );

  constructor() {
    effect(() => {
      const taken = this.$currentItems();
      const next = this.itemSource()?.slice(taken.length, taken.length + this.amountOfItemsToAdd());
      if (next?.length) this.$currentItems.set([...taken, ...next]);
    });

    // The new end may be in view like the old one, and the observer does not fire without a change.
    afterRenderEffect(() => {
      this.listEnd();
      this.marker().observeAgain();
    });
  }
}
