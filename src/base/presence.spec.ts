import { firstValueFrom, of } from 'rxjs';
import { fallbackIfEmpty, fallbackIfEmptyObservable } from './fallback';
import { hasValue } from './presence';

it.each([
  [null, false],
  [undefined, false],
  ['', false],
  [[], false],
  [0, true],
  [false, true],
  [' ', true],
  [{}, true],
])('tells whether %j is a value', (value, expected) => {
  expect(hasValue(value)).toBe(expected);
});

it('fetches a fallback only for an empty value', async () => {
  const fetch = vi.fn(() => Promise.resolve(['fetched']));
  expect(await fallbackIfEmpty(['known'], fetch)).toEqual(['known']);
  expect(fetch).not.toHaveBeenCalled();
  expect(await fallbackIfEmpty([], fetch)).toEqual(['fetched']);
  expect(await firstValueFrom(fallbackIfEmptyObservable(null, () => of(1, 2)))).toBe(1);
});
