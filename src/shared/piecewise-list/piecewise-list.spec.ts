/*
 * Checks how a list of pieces of two grows when its source does.
 */
import { signal } from '@angular/core';
import { PiecewiseList } from './piecewise-list';

it('goes on by itself when a complete list whose end is in view becomes longer', () => {
  const all = signal([1, 2]);
  const list = new PiecewiseList(all, 2);
  // Asks for ceil(2 / 2) + 1 = 2 pieces, so four items may show once they exist.
  list.showMore();
  expect(list.shown()).toEqual([1, 2]);
  all.set([1, 2, 3, 4, 5, 6]);
  expect(list.shown()).toEqual([1, 2, 3, 4]);
  list.showMore();
  expect(list.shown()).toHaveLength(6);
  expect(list.hasMore()).toBe(false);
});
