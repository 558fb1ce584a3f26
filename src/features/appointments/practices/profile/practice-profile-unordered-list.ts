/*
 * Turns profile items into the plain strings of a bullet list, translating an item's key or
 * falling back on its own text.
 */
import { Component, computed, inject, input } from '@angular/core';
import type { PracticeProfileItem } from '#api/veterinarian';
import { SortComparers } from '#base/sort-comparers';
import { KuiUnorderedListComponent } from '#design-system/unordered-list/unordered-list';
import { LanguageService } from '#i18n/language-service';

/** A practice's services or equipment, or an employee's qualifications. */
@Component({
  selector: 'kal-practice-profile-unordered-list',
  imports: [KuiUnorderedListComponent],
  template: '<kui-unordered-list [items]="texts()" />',
  host: { class: 'block' },
})
export class PracticeProfileUnorderedListComponent {
  private readonly languageService = inject(LanguageService);

  readonly items = input<readonly PracticeProfileItem[]>([]);
  /** Counts the items in the order received, before they are sorted. */
  readonly maxInitialShown = input<number>();

  /**
   * The slice copies the input, so sorting leaves the caller's array alone; without a maximum it
   * takes everything. With a maximum of 2, orders 3, 2, 1 show as 2, 3. Blank texts are dropped
   * last, so fewer may remain.
   */
  protected readonly texts = computed(() =>
    this.items()
      .slice(0, this.maxInitialShown())
      .sort(SortComparers.bySortOrder)
      .map(({ resourceKey, text }) => this.languageService.translateOrCustom(resourceKey, text))
      .filter(Boolean),
  );
}
