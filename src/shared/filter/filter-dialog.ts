import {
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
import { isToday } from '#base/dates/current-day';
import { MixinBase } from '#base/mixin-base';
import { KuiDialogComponent } from '#design-system/dialog/dialog';
import { withDialog } from '#design-system/dialog/with-dialog';
import { KuiIconButtonComponent } from '#design-system/icon-button/icon-button';
import { applyFilters } from './apply-filters';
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
): Map<string, readonly KeyedFilterTerm<T>[]> {
  const found = new Map<string, readonly KeyedFilterTerm<T>[]>();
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
export class FilterDialogComponent<T> extends withDialog(MixinBase) {
  readonly items = input<readonly T[]>();
  readonly filterTermGroups = input<FilterTermGroups<T>>({});
  /** What the page starts with, on each new day too. */
  readonly preselected = input<readonly FilterTermGroupSelection<T>[]>([]);
  readonly titleResource = input('kalmio.ui.common.buttons-filter');
  readonly actionButtonResource = input('kalmio.ui.shared.kal.kal-modal.buttons.ok');

  /** What the page shows: emitted when the owner confirms a choice, and for all that the list brings later. */
  readonly filteredItemsChanged = output<T[]>();

  readonly dialog = viewChild(KuiDialogComponent);

  /** Also while the dialog fades out. */
  readonly isShown = signal(false);

  private readonly presentItems = computed(() => this.items() ?? []);

  /** What is chosen in the dialog. It stays there when the dialog is dismissed. */
  private readonly selectedFilters = this.lastingSelection();
  private readonly result = computed(() => this.apply(this.selectedFilters()));
  /** What the page's list is filtered by. */
  private readonly confirmedFilters = this.lastingSelection();
  private readonly confirmedItems = computed(
    () => this.apply(this.confirmedFilters()).filteredItems,
  );
  private confirmedAt = 0;

  protected readonly $active = computed(() => this.isNarrowed(this.confirmedItems()));
  /** Stays enabled while a selection narrows the list, so that the owner can clear it. */
  protected readonly $disabled = computed(
    () => !this.$active() && !this.isNarrowed(this.result().filteredItems) && !this.offersChoice(),
  );

  constructor() {
    super();
    // A filter ends with its day: on the next one it would hide what is due for the other animals.
    effect(() => {
      if (!this.isShown() && !isToday(this.confirmedAt)) untracked(() => this.reset());
    });
    effect(() => {
      if (this.items()) this.filteredItemsChanged.emit([...this.confirmedItems()]);
    });
  }

  override open(): void {
    this.isShown.set(true);
    super.open();
  }

  onSelectedFilterTermsChanged(selections: readonly FilterTermGroupSelection<T>[]): void {
    const selection = new Map<string, readonly FilterTerm<T>[]>(this.selectedFilters());
    for (const { filterTermGroupName, filterTerms } of selections) {
      // A newly selected group goes to the end of the order; one that already has a selection keeps its
      // place.
      if (filterTerms.length) selection.set(filterTermGroupName, filterTerms);
      else selection.delete(filterTermGroupName);
    }
    this.selectedFilters.set(this.findPossible(selection));
  }

  onApplyFiltersButtonClicked(): void {
    this.confirmedFilters.set(this.selectedFilters());
    this.confirmedAt = Date.now();
  }

  /** Shows again what the page starts with. */
  reset(): void {
    this.selectedFilters.set(new Map());
    this.onSelectedFilterTermsChanged(this.preselected());
    this.onApplyFiltersButtonClicked();
  }

  getSelectedFilters(filterTermGroupName: string): readonly KeyedFilterTerm<T>[] {
    return this.selectedFilters().get(filterTermGroupName) ?? [];
  }

  getDisabledFilterTerms(filterTermGroupName: string) {
    return this.result().disabledFilterTerms.get(filterTermGroupName) ?? [];
  }

  protected confirm(): void {
    this.onApplyFiltersButtonClicked();
    this.close();
  }

  /**
   * A selection outlives a reload. A term that vanishes is dropped, and stays dropped when it returns. Without
   * items nothing is dropped, since a failed reload leaves none.
   */
  private lastingSelection() {
    return linkedSignal<FilterTermGroups<T> | null, Selection<KeyedFilterTerm<T>>>({
      source: () => (this.presentItems().length ? this.filterTermGroups() : null),
      computation: (groups, previous) => {
        const selection = previous?.value ?? new Map();
        return groups ? this.findPossible(selection) : selection;
      },
    });
  }

  /**
   * Drops what the groups lack, and what an earlier choice has ruled out, such as an animal when its practice is no
   * longer chosen: the list would show those of others.
   */
  private findPossible(selection: Selection<FilterTerm<T>>): Selection<KeyedFilterTerm<T>> {
    const found = findInGroups(this.filterTermGroups(), selection);
    const { disabledFilterTerms } = this.apply(found);
    const [, ...later] = found;
    for (const [name, terms] of later) {
      const disabledKeys = disabledFilterTerms.get(name)?.map(({ termKey }) => termKey);
      const possible = terms.filter(({ key }) => !disabledKeys?.includes(key));
      if (possible.length) found.set(name, possible);
      else found.delete(name);
    }
    return found;
  }

  private apply(selection: Selection<KeyedFilterTerm<T>>) {
    return applyFilters(this.presentItems(), this.filterTermGroups(), selection);
  }

  private isNarrowed(filteredItems: readonly T[]): boolean {
    return filteredItems.length < this.presentItems().length;
  }

  private offersChoice(): boolean {
    if (!this.presentItems().length) return false;
    return Object.entries(this.filterTermGroups()).some(
      ([name, { keyedTermsMap }]) =>
        keyedTermsMap.size - this.getDisabledFilterTerms(name).length > 1,
    );
  }
}
