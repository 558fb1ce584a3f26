import type { FilterTermGroup, FilterTermGroups, KeyedFilterTerm } from './filter-terms';

/** A term that matches nothing, or (highlighted) one that would give the current result. */
export interface DisabledFilterTerm {
  readonly termKey: string;
  readonly highlighted: boolean;
}

export interface FilterResult<T> {
  readonly filteredItems: readonly T[];
  readonly disabledFilterTerms: ReadonlyMap<string, readonly DisabledFilterTerm[]>;
}

/** The selected terms by group, in the order in which the owner chose them. */
export type SelectedFilterTerms<T> = ReadonlyMap<string, readonly KeyedFilterTerm<T>[]>;

/**
 * Applies the groups one after the other, those with a selection first. Each filters the result of the
 * previous ones, and is skipped if its selection matches nothing.
 */
export function applyFilters<T>(
  items: readonly T[],
  groups: FilterTermGroups<T>,
  selected: SelectedFilterTerms<T>,
): FilterResult<T> {
  const disabledFilterTerms = new Map<string, readonly DisabledFilterTerm[]>();
  if (!items.length) return { filteredItems: items, disabledFilterTerms };
  let filteredItems = items;
  for (const name of new Set([...selected.keys(), ...Object.keys(groups)])) {
    const result = applyGroup(filteredItems, groups[name], selected.get(name) ?? []);
    disabledFilterTerms.set(name, result.disabledTerms);
    filteredItems = result.items;
  }
  return { filteredItems, disabledFilterTerms };
}

function applyGroup<T>(
  items: readonly T[],
  group: FilterTermGroup<T>,
  selectedTerms: readonly KeyedFilterTerm<T>[],
): { items: readonly T[]; disabledTerms: DisabledFilterTerm[] } {
  const matches = group.match(items);
  const selectedKeys = selectedTerms.map(({ key }) => key);
  // An item may satisfy several of the terms.
  const chosen = new Set(selectedKeys.flatMap((key) => matches.get(key) ?? []));
  const result = chosen.size ? chosen : new Set(items);

  const disabledTerms = [...matches].flatMap(([termKey, matching]) => {
    if (!matching.length) return [{ termKey, highlighted: false }];
    const changesNothing =
      !selectedKeys.includes(termKey) &&
      matching.length === result.size &&
      matching.every((item) => result.has(item));
    return changesNothing ? [{ termKey, highlighted: true }] : [];
  });
  return { items: [...result], disabledTerms };
}
