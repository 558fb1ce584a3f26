import {
  booleanAttribute,
  Component,
  computed,
  effect,
  input,
  linkedSignal,
  output,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { MixinBase } from '#base/mixin-base';
import { KuiDialogComponent } from '#design-system/dialog/dialog';
import { withDialog } from '#design-system/dialog/with-dialog';
import { KuiIconButtonComponent } from '#design-system/icon-button/icon-button';
import { applyFilters, type FilterItem, haveSameItems } from './apply-filters';
import type { FilterTerm, FilterTermGroups, KeyedFilterTerm } from './filter-terms';

/** The selected terms of a group; an empty list clears its selection. */
export interface FilterTermGroupSelection<T> {
  readonly filterTermGroupName: string;
  readonly filterTerms: readonly FilterTerm<T>[];
}

/** The chosen terms by the name of their group. */
type Selection<Term> = ReadonlyMap<string, readonly Term[]>;

function findInGroups<T>(
  groups: FilterTermGroups<T>,
  selection: Selection<FilterTerm<T>>,
): Selection<KeyedFilterTerm<T>> {
  const found = new Map<string, KeyedFilterTerm<T>[]>();
  for (const [name, chosen] of selection) {
    const terms = chosen.flatMap((term) => groups[name]?.findTerm(term) ?? []);
    if (terms.length) found.set(name, terms);
  }
  return found;
}

/**
 * The button that opens a list's filter, and its dialog. The page puts a view for each group of terms into
 * it. A selection updates the other terms at once, and the list only when the owner confirms.
 */
@Component({
  selector: 'kal-filter-dialog',
  imports: [KuiDialogComponent, KuiIconButtonComponent],
  templateUrl: './filter-dialog.html',
})
export class FilterDialogComponent<T extends FilterItem> extends withDialog(MixinBase) {
  readonly items = input<readonly T[]>();
  readonly filterTermGroups = input<FilterTermGroups<T>>();
  /** Whether a change of the items filters and emits them without the owner's confirmation. */
  readonly emitFilterItemsOnSourceChange = input(false, { transform: booleanAttribute });
  readonly titleResource = input('kalmio.ui.common.buttons-filter');
  readonly actionButtonResource = input('kalmio.ui.shared.kal.kal-modal.buttons.ok');

  readonly filteredItemsChanged = output<T[]>();

  readonly dialog = viewChild(KuiDialogComponent);

  private readonly presentItems = linkedSignal(() => this.items() ?? []);
  readonly presentGroups = linkedSignal(() => this.filterTermGroups() ?? {});

  /** The choice outlives a reload. A term that vanishes is dropped, and stays dropped when it returns. */
  private readonly selectedFilters = linkedSignal<
    FilterTermGroups<T>,
    Selection<KeyedFilterTerm<T>>
  >({
    source: this.presentGroups,
    computation: (groups, previous) => findInGroups(groups, previous?.value ?? new Map()),
  });
  private readonly result = computed(() =>
    applyFilters(this.presentItems(), this.presentGroups(), this.selectedFilters()),
  );

  protected readonly $active = signal(false);
  /** Stays enabled while a selection narrows the list, so that the owner can clear it. */
  protected readonly $disabled = computed(() => !this.isNarrowing() && !this.offersChoice());

  constructor() {
    super();
    effect(() => {
      if (!this.items() || !this.filterTermGroups()) return;
      if (this.emitFilterItemsOnSourceChange()) {
        untracked(() => this.onApplyFiltersButtonClicked());
      }
    });
  }

  /** For pages that feed the dialog from code. They read the result with `getFilteredItems`. */
  setFilterData(
    items: readonly T[],
    filterTermGroups: FilterTermGroups<T>,
    selections: readonly FilterTermGroupSelection<T>[] = [],
  ): void {
    this.presentItems.set(items);
    this.presentGroups.set(filterTermGroups);
    this.onSelectedFilterTermsChanged(selections);
    this.$active.set(this.isNarrowing());
  }

  onSelectedFilterTermsChanged(selections: readonly FilterTermGroupSelection<T>[]): void {
    const selection = new Map<string, readonly FilterTerm<T>[]>(this.selectedFilters());
    for (const { filterTermGroupName, filterTerms } of selections) {
      // A newly selected group goes to the end of the order; one that already has a selection keeps its
      // place.
      if (filterTerms.length) selection.set(filterTermGroupName, filterTerms);
      else selection.delete(filterTermGroupName);
    }
    this.selectedFilters.set(findInGroups(this.presentGroups(), selection));
  }

  onApplyFiltersButtonClicked(): void {
    this.$active.set(this.isNarrowing());
    this.filteredItemsChanged.emit(this.getFilteredItems());
  }

  getSelectedFilters(filterTermGroupName: string): readonly KeyedFilterTerm<T>[] {
    return this.selectedFilters().get(filterTermGroupName) ?? [];
  }

  getDisabledFilterTerms(filterTermGroupName: string) {
    return this.result().disabledFilterTerms.get(filterTermGroupName) ?? [];
  }

  getFilteredItems(): T[] {
    return [...this.result().filteredItems];
  }

  protected confirm(): void {
    this.onApplyFiltersButtonClicked();
    this.close();
  }

  private isNarrowing(): boolean {
    return !haveSameItems(this.result().filteredItems, this.presentItems());
  }

  private offersChoice(): boolean {
    if (!this.presentItems().length) return false;
    return Object.entries(this.presentGroups()).some(
      ([name, { keyedTermsMap }]) =>
        keyedTermsMap.size - this.getDisabledFilterTerms(name).length > 1,
    );
  }
}
