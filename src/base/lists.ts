type List<T> = readonly T[] | null | undefined;

export type SortOrder = 'asc' | 'desc';

/** A sorted copy; elements with equal keys keep their order. */
export function sortBy<T, K extends string | number | Date>(
  list: readonly T[],
  getKey: (element: T) => K,
  order: SortOrder = 'asc',
): T[] {
  const direction = order === 'asc' ? 1 : -1;
  return list
    .map((element) => ({ element, key: getKey(element) }))
    .sort((a, b) => (a.key < b.key ? -direction : a.key > b.key ? direction : 0))
    .map(({ element }) => element);
}

/** One list for each predicate; an element goes to the first that it satisfies, or to none. */
export function partitionBy<T>(
  list: List<T>,
  predicates: readonly ((element: T) => boolean)[],
): T[][] {
  const partitions = predicates.map((): T[] => []);
  for (const element of list ?? []) {
    partitions[predicates.findIndex((predicate) => predicate(element))]?.push(element);
  }
  return partitions;
}

/** Turns a list of tuples into a list for each position of the tuple. */
export function unzip<A, B>(tuples: readonly (readonly [A, B])[]): [A[], B[]] | [];
export function unzip<T>(tuples: List<readonly T[]>): T[][];
export function unzip<T>(tuples: List<readonly T[]>): T[][] {
  const first = tuples?.[0];
  if (!tuples || !Array.isArray(first)) return [];
  return first.map((_, position) => tuples.map((tuple) => tuple[position]));
}

/** The elements by the value of a field; of several with the same value the first counts. */
export function mapByKey<T, K extends keyof T>(list: List<T>, field: K): Map<T[K], T> {
  return mapByKeySelect(
    list,
    (element) => element[field],
    (element) => element,
  );
}

export function mapByKeySelect<T, K, V>(
  list: List<T>,
  getKey: (element: T) => K,
  getValue: (element: T) => V,
): Map<K, V> {
  const map = new Map<K, V>();
  for (const element of list ?? []) {
    const key = getKey(element);
    if (!map.has(key)) map.set(key, getValue(element));
  }
  return map;
}

/** Reduces the elements with the same key to one value; for the first of them `valueSoFar` is undefined. */
export function reduceByKey<T, K, V>(
  list: List<T>,
  getKey: (element: T) => K,
  combine: (element: T, valueSoFar: V | undefined) => V,
): Map<K, V> {
  const map = new Map<K, V>();
  for (const element of list ?? []) {
    const key = getKey(element);
    map.set(key, combine(element, map.get(key)));
  }
  return map;
}

/** The elements with the same key, in their order. Older phones lack `Map.groupBy`. */
export function groupBy<T, K>(list: List<T>, getKey: (element: T) => K): Map<K, T[]> {
  return reduceByKey(list, getKey, (element, group: T[] = []) => {
    group.push(element);
    return group;
  });
}

/** Moves the elements before the first match to the end; without a match the order stays. */
export function rotateToFirstMatch<T>(list: readonly T[], matches: (element: T) => boolean): T[] {
  const start = Math.max(list.findIndex(matches), 0);
  return [...list.slice(start), ...list.slice(0, start)];
}
