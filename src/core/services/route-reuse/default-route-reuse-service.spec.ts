/*
 * Checks that a stored page handle comes back as the same object, that delete removes one page and
 * clear the rest.
 */
import { DefaultRouteReuseService } from './default-route-reuse-service';

it('keeps pages until it is told to forget them', () => {
  const pages = new DefaultRouteReuseService();
  const handle = {};
  pages.set('a', handle);
  pages.set('b', {});
  expect(pages.get('a')).toBe(handle);
  pages.delete('a');
  expect([pages.has('a'), pages.has('b')]).toEqual([false, true]);
  pages.clear();
  expect(pages.get('b')).toBeUndefined();
});
