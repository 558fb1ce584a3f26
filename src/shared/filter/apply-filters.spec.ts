/*
 * Runs `applyFilters` on three small items with a colour group and a size group, and checks both
 * the items let through and the terms reported as disabled. `select` builds the selection in the
 * order of choice, on which both results depend. The last test covers `findTerm`, which carries a
 * selection over to rebuilt groups.
 */
import { applyFilters } from './apply-filters';
import { type FilterTerm, FilterTermGroup } from './filter-terms';

interface Item {
  readonly id: number;
  readonly color: string;
  readonly size: number;
}

const items: Item[] = [
  { id: 1, color: 'red', size: 1 },
  { id: 2, color: 'red', size: 2 },
  { id: 3, color: 'blue', size: 1 },
];
const ofColor = (color: string): FilterTerm<Item> => ({
  titleObject: color,
  func: (item) => item.color === color,
});
const ofSize = (least: number): FilterTerm<Item> => ({
  titleObject: least,
  // A lower bound, so the terms overlap: size 1 matches all three items and size 2 only item 2.
  func: ({ size }) => size >= least,
});
const groups = {
  color: new FilterTermGroup('Colour', ['red', 'blue', 'green'].map(ofColor)),
  size: new FilterTermGroup('Size', [1, 2].map(ofSize)),
};

/**
 * Numbers are positions in the group, so `['color', 1, 0]` means blue, then red. The order of
 * groups and of keys is kept.
 */
const select = (...choices: (readonly [name: keyof typeof groups, ...keys: number[]])[]) =>
  new Map(
    choices.map(([name, ...keys]) => [
      name as string,
      keys.flatMap((key) => groups[name].keyedTermsMap.get(`term-${key}`) ?? []),
    ]),
  );

// Items come in the order of the chosen terms and without duplicates: for `['size', 1, 0]` the
// bound 2 gives item 2, then the bound 1 adds 1 and 3. A selection without matches is skipped:
// size 2 leaves the red item 2, so blue has no effect.
it.each([
  { name: 'nothing', selected: select(), ids: [1, 2, 3] },
  { name: 'one term', selected: select(['color', 0]), ids: [1, 2] },
  { name: 'blue, then red', selected: select(['color', 1, 0]), ids: [3, 1, 2] },
  { name: 'overlapping terms', selected: select(['size', 1, 0]), ids: [2, 1, 3] },
  { name: 'terms of two groups', selected: select(['size', 1], ['color', 0]), ids: [2] },
  { name: 'a term without items', selected: select(['color', 2]), ids: [1, 2, 3] },
  { name: 'what another choice rules out', selected: select(['size', 1], ['color', 1]), ids: [2] },
])('lets through for $name the items $ids', ({ selected, ids }) => {
  const { filteredItems } = applyFilters(items, groups, selected);
  expect(filteredItems.map(({ id }) => id)).toEqual(ids);
});

it('judges the terms of the group that was chosen first by all items', () => {
  const disabledAfter = (selected: ReturnType<typeof select>) =>
    applyFilters(items, groups, selected).disabledFilterTerms.get('color');
  const green = { termKey: 'term-2', highlighted: false };
  expect(disabledAfter(select(['color', 0], ['size', 1]))).toEqual([green]);
  // With size 2 chosen first, colours are judged by item 2 alone, so blue is disabled along with
  // green.
  expect(disabledAfter(select(['size', 1], ['color', 0]))).toEqual([
    { termKey: 'term-1', highlighted: false },
    green,
  ]);
});

it('finds the term of a record again when a reload has made new objects', () => {
  const termOf = (titleObject: unknown): FilterTerm<Item> => ({ titleObject, func: () => true });
  const group = new FilterTermGroup('Records', [
    termOf({ id: 'x', patientId: 'mia' }),
    termOf({ id: 'practice' }),
    termOf('text'),
  ]);
  const keyOf = (titleObject: unknown) => group.findTerm(termOf(titleObject))?.key;
  // The `id` differs but the `patientId` is the same, and that is enough to find the term.
  expect(keyOf({ id: 'y', patientId: 'mia' })).toBe('term-0');
  expect(keyOf({ id: 'practice' })).toBe('term-1');
  expect(keyOf('text')).toBe('term-2');
  expect(keyOf({ name: 'without identifier' })).toBeUndefined();
});
