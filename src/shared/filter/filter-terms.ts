import { groupBy } from '#base/lists';

/** One choice of a filter. */
export interface FilterTerm<T> {
  /** What is shown: a resource key, a plain text, or the record that a tile presents. */
  readonly titleObject: unknown;
  readonly func: (item: T) => boolean;
  /** Among terms for distinct values: the value that the items have, and how to read it. */
  readonly value?: unknown;
  readonly projection?: (item: T) => unknown;
}

export interface KeyedFilterTerm<T> extends FilterTerm<T> {
  readonly key: string;
}

/** The choices of a filter that answer the same question, under a common title. */
export class FilterTermGroup<T> {
  /** In the order of the terms. */
  readonly keyedTermsMap: ReadonlyMap<string, KeyedFilterTerm<T>>;

  constructor(
    readonly title: string,
    readonly filterTerms: readonly FilterTerm<T>[],
  ) {
    const keyedTerms = filterTerms.map((term, index) => ({ ...term, key: `term-${index}` }));
    this.keyedTermsMap = new Map(keyedTerms.map((term) => [term.key, term]));
  }

  /** The items that satisfy each term, by its key. */
  match(items: readonly T[]): Map<string, T[]> {
    // There can be hundreds of distinct values, and testing thousands of items for each would take seconds.
    const projection = this.filterTerms.at(0)?.projection;
    const byValue = projection && groupBy(items, projection);
    return new Map(
      [...this.keyedTermsMap.values()].map(({ key, func, value }) => [
        key,
        byValue ? (byValue.get(value) ?? []) : items.filter(func),
      ]),
    );
  }

  /** Finds this group's equivalent of a term, which may stem from before a reload replaced the records. */
  findTerm(term: FilterTerm<T>): KeyedFilterTerm<T> | undefined {
    const terms = [...this.keyedTermsMap.values()];
    return (
      terms.find(({ func }) => func === term.func) ??
      terms.find(({ titleObject }) => isSameValue(titleObject, term.titleObject))
    );
  }
}

/** The groups by name. Groups without a selection apply in this order. */
export type FilterTermGroups<T> = Readonly<Record<string, FilterTermGroup<T>>>;

/**
 * A term for each distinct value that the items have, in the order in which the values occur. It shows the value,
 * unless `title` maps it.
 */
export function buildDistinctFilterTerms<T, V>(
  items: readonly T[],
  projection: (item: T) => V,
  title: (value: NonNullable<V>) => unknown = (value) => value,
): FilterTerm<T>[] {
  return [...new Set(items.map(projection))].flatMap((value) => {
    const titleObject = value && title(value);
    const func = (item: T) => projection(item) === value;
    return titleObject ? [{ titleObject, func, value, projection }] : [];
  });
}

function isSameValue(a: unknown, b: unknown): boolean {
  const identifier = identifierOf(a);
  return a === b || (identifier !== undefined && identifier === identifierOf(b));
}

function identifierOf(value: unknown): unknown {
  if (typeof value !== 'object' || value === null) return undefined;
  const { patientId, id } = value as { patientId?: unknown; id?: unknown };
  return patientId ?? id ?? undefined;
}
