/*
 * Sorts the items, draws a row for each and emits the item whose row was clicked. The selection is
 * not kept here: the parent receives the item and passes a label back.
 */
import { Component, computed, input, output } from '@angular/core';
import { KuiFlexLayoutComponent } from '../flex-layout/flex-layout';
import { KuiHeadlineComponent } from '../headline/headline';
import { type ListItem, KuiListItemComponent } from './list-item';
import { sortItems } from './sort-items';

/** A titled list of rows from which one is pressed. */
@Component({
  selector: 'kui-list',
  imports: [KuiFlexLayoutComponent, KuiHeadlineComponent, KuiListItemComponent],
  template: `
    <kui-flex-layout gap="gap_2">
      @if (title()) {
        <kui-headline level="h2" [title]="title()" />
      }
      @for (item of sortedItems(); track item) {
        <kui-list-item
          [item]="item"
          [last]="$last"
          [selected]="isSelected(item)"
          (click)="selectedItemChanged.emit(item)"
        />
      }
    </kui-flex-layout>
  `,
  host: { class: 'block', '[attr.title]': 'null' },
})
export class KuiListComponent<T extends ListItem> {
  /**
   * The host clears the attribute of the same name, which a browser would otherwise show as a
   * tooltip over the list.
   */
  readonly title = input('');
  readonly items = input<readonly T[] | null>([]);
  readonly selectedElementLabel = input<string | null>();

  readonly selectedItemChanged = output<T>();

  /**
   * Sorting makes a new array, so the parent's stays as it is. Items pushed into that same array
   * go unnoticed; a new array has to be passed.
   */
  protected readonly sortedItems = computed(() => sortItems(this.items() ?? []));

  /**
   * Case is ignored, so 'cat' selects 'Cat'. Without a selected label the left side is undefined
   * and no row matches.
   */
  protected isSelected({ label }: T): boolean {
    return this.selectedElementLabel()?.toLowerCase() === label.toLowerCase();
  }
}
