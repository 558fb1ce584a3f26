/*
 * Checks that the position `findById` remembers for a list does not yield a wrong record once the
 * list changes.
 */
import { findById } from './referenced-data';

it('finds records in a list that changes between the searches', () => {
  const [drops, pills, salve] = [{ id: 'drops' }, { id: 'pills' }, { id: 'salve' }];
  const list = [drops, pills, salve];
  expect([findById(list, 'salve'), findById(list, 'salve')]).toEqual([salve, salve]);
  list.pop();
  expect([findById(list, 'salve'), findById(list, 'pills')]).toEqual([undefined, pills]);
  // The remembered position 1 now holds drops, so the search for pills must scan again.
  list.reverse();
  expect([findById(list, 'pills'), findById(list, 'drops')]).toEqual([pills, drops]);
  expect([findById(list, null), findById([], 'drops'), findById(null, 'drops')]).toEqual([
    undefined,
    undefined,
    undefined,
  ]);
});
