/*
 * Checks `sortItems` by the labels of its result, with inputs that start out of order.
 */
import { sortItems } from './sort-items';

const labels = (items: Parameters<typeof sortItems>[0]) => sortItems(items).map((one) => one.label);

describe('sortItems', () => {
  it('puts numbered items first, then those with an empty number, then those without', () => {
    expect(
      labels([
        { label: 'without' },
        { label: 'empty', sortOrder: null },
        { label: 'second', sortOrder: 2 },
        { label: 'first', sortOrder: 1 },
      ]),
    ).toEqual(['first', 'second', 'empty', 'without']);
  });

  // Without numbers the three rank alike, so the labels decide. They are compared by character
  // code, where 'C' (67) comes before 'b' (98).
  it('sorts by label where the numbers do not decide, capitals first', () => {
    expect(labels([{ label: 'bee' }, { label: 'Cat' }, { label: 'Ant' }])).toEqual([
      'Ant',
      'Cat',
      'bee',
    ]);
  });
});
