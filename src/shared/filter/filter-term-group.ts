import { computed, Directive, inject, input } from '@angular/core';
import { FilterDialogComponent } from './filter-dialog';
import type { KeyedFilterTerm } from './filter-terms';

export interface FilterTermView<T = unknown> extends KeyedFilterTerm<T> {
  /** The term as a resource key or plain text; empty when its title is a record. */
  readonly label: string;
  readonly disabled: boolean;
  readonly selected: boolean;
}

/** The base of every view of a group of terms. It works inside the filter dialog only. */
@Directive()
export class FilterTermGroupDirective {
  private readonly filterDialog: FilterDialogComponent<unknown> = inject(FilterDialogComponent);

  readonly filterTermGroupName = input<string>();

  readonly $filterTermGroup = computed(
    () => this.filterDialog.filterTermGroups()[this.filterTermGroupName() ?? ''],
  );
  readonly $title = computed(() => this.$filterTermGroup()?.title ?? '');
  readonly $selectedTerms = computed(() =>
    this.filterDialog.getSelectedFilters(this.filterTermGroupName() ?? '').map(({ key }) => key),
  );
  readonly $disabledTerms = computed(() =>
    this.filterDialog.getDisabledFilterTerms(this.filterTermGroupName() ?? ''),
  );

  /** Empty while the dialog is closed, since the page would wait for what can be hundreds of tiles. */
  readonly $keyedTerms = computed((): FilterTermView[] => {
    if (!this.filterDialog.isShown()) return [];
    return [...(this.$filterTermGroup()?.keyedTermsMap.values() ?? [])].map((term) => {
      const disabledTerm = this.$disabledTerms().find(({ termKey }) => termKey === term.key);
      return {
        ...term,
        label: typeof term.titleObject === 'string' ? term.titleObject : '',
        disabled: !!disabledTerm,
        selected: !!disabledTerm?.highlighted || this.$selectedTerms().includes(term.key),
      };
    });
  });

  /** Makes the terms with these keys the group's choice. */
  checkedChanged(keys: readonly string[]): void {
    const filterTermGroupName = this.filterTermGroupName();
    if (!filterTermGroupName) return;
    const terms = this.$filterTermGroup()?.keyedTermsMap;
    const filterTerms = keys.flatMap((key) => terms?.get(key) ?? []);
    this.filterDialog.onSelectedFilterTermsChanged([{ filterTermGroupName, filterTerms }]);
  }
}
