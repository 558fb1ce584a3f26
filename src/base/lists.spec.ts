import {
  groupBy,
  mapByKey,
  partitionBy,
  reduceByKey,
  rotateToFirstMatch,
  sortBy,
  unzip,
} from './lists';

describe('lists', () => {
  it('sorts a copy and keeps the order of equal elements', () => {
    const list = ['bb', 'a', 'cc', 'd'];
    expect(sortBy(list, (text) => text.length)).toEqual(['a', 'd', 'bb', 'cc']);
    expect(sortBy(list, (text) => text.length, 'desc')).toEqual(['bb', 'cc', 'a', 'd']);
    expect(list).toEqual(['bb', 'a', 'cc', 'd']);
  });

  it('puts an element into the first partition that takes it, or into none', () => {
    const predicates = [(n: number) => n % 2 === 0, (n: number) => n > 0];
    expect(partitionBy([2, 1, -3], predicates)).toEqual([[2], [1]]);
    expect(partitionBy(null, predicates)).toEqual([[], []]);
  });

  it('unzips tuples', () => {
    expect(unzip([[1, 'x'] as const, [2, 'y'] as const])).toEqual([
      [1, 2],
      ['x', 'y'],
    ]);
    expect(unzip(null)).toEqual([]);
  });

  it('maps the first element and folds all elements of a key', () => {
    const list = [
      { id: 'a', n: 1 },
      { id: 'a', n: 2 },
      { id: 'b', n: 4 },
    ];
    expect(mapByKey(list, 'id').get('a')).toBe(list[0]);
    const sums = reduceByKey(
      list,
      (e) => e.id,
      (e, sum: number | undefined) => (sum ?? 0) + e.n,
    );
    expect([...sums]).toEqual([
      ['a', 3],
      ['b', 4],
    ]);
    expect([...groupBy(list, (e) => e.id)]).toEqual([
      ['a', [list[0], list[1]]],
      ['b', [list[2]]],
    ]);
  });

  it('rotates a list to its first match', () => {
    expect(rotateToFirstMatch([0, 1, 2, 3], (n) => n > 1)).toEqual([2, 3, 0, 1]);
  });
});
