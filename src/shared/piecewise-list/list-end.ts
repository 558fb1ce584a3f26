import { Component, input } from '@angular/core';
import { KuiInfiniteScrollComponent } from '#design-system/infinite-scroll/infinite-scroll';
import type { PiecewiseList } from './piecewise-list';

/** Stands after the shown items of a long list, and has it grow as its end comes near the screen. */
@Component({
  selector: 'kal-list-end',
  imports: [KuiInfiniteScrollComponent],
  template: `
    @if (list().hasMore()) {
      <!-- The marker overlaps the last items, so that it comes into view before the list ends. -->
      <kui-infinite-scroll
        class="*:-mt-[50svh] *:h-[50svh]"
        [itemSource]="list().shown()"
        (doInfinite)="list().showMore()"
      />
    }
  `,
  // Invisible, or the browser would count its moves as a layout shift.
  host: { class: 'invisible block' },
})
export class ListEndComponent {
  readonly list = input.required<PiecewiseList<unknown>>();
}
