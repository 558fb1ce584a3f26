/*
 * Checks the addresses built for article pictures, in light and dark.
 */
import { articleImageSources } from './article-image-sources';

it('offers each size and its double, the widest one as the default', () => {
  const { src, srcset } = articleImageSources('https://host/picture', 'header', 0, false);
  const candidates = srcset.split(', ');
  // Five header sizes, each also doubled.
  expect(candidates).toHaveLength(10);
  expect(candidates[0]).toBe('https://host/picture/0/320x180.jpg 320w');
  expect(candidates[1]).toBe('https://host/picture/0/640x360.jpg 640w');
  // The widest header size is 864 x 486, doubled 1728 x 972.
  expect(src).toBe('https://host/picture/0/1728x972.jpg');
});

it('offers dark pictures in their quality', () => {
  // The address already ends in a slash here, and must not get a second one.
  const { src } = articleImageSources('https://host/picture/', 'medical', 2, true);
  expect(src).toBe('https://host/picture/2/1664x1040_dark.jpg');
});
