import type { ListItem } from './list-item';

/** Items with a `sortOrder` come first, then those where it is null, then those where it is undefined. */
function rank({ sortOrder }: ListItem): number {
  if (sortOrder === undefined) return Number.POSITIVE_INFINITY;
  return sortOrder ?? Number.MAX_VALUE;
}

const compare = <T>(a: T, b: T): number => (a < b ? -1 : a > b ? 1 : 0);

/** By number, then by label; items that are alike in both keep their order. */
export const sortItems = <T extends ListItem>(items: readonly T[]): T[] =>
  items.toSorted((a, b) => compare(rank(a), rank(b)) || compare(a.label, b.label));
