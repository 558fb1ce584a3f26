/**
 * Builds from a picture's base address what an image element needs to choose a rendition: the
 * candidates, a default and its size. Each listed size goes in as it is and doubled, and the
 * address names quality, width, height and, for dark pictures, a suffix.
 */
type Size = readonly [width: number, height: number];

/** The sizes that the backend keeps; each also in double width and height. */
const ARTICLE_IMAGE_SIZES = {
  header: [
    [320, 180],
    [576, 324],
    [712, 400],
    [684, 385],
    [864, 486],
  ],
  medical: [
    [288, 180],
    [544, 340],
    [680, 425],
    [652, 407],
    [832, 520],
    [332, 207],
    [318, 198],
    [408, 255],
  ],
  illustration: [
    [208, 180],
    [294, 255],
    [239, 207],
    [228, 198],
  ],
} as const satisfies Record<string, readonly Size[]>;
export type ArticleImageType = keyof typeof ARTICLE_IMAGE_SIZES;

export interface ArticleImageSources {
  readonly src: string;
  readonly srcset: string;
  /** The size of the widest rendition. All renditions have nearly the same proportions. */
  readonly width: number;
  readonly height: number;
}

export function articleImageSources(
  baseUri: string,
  type: ArticleImageType,
  quality: number,
  dark: boolean,
): ArticleImageSources {
  // Accepts the base address with or without a slash at its end.
  const folder = `${baseUri.endsWith('/') ? baseUri : `${baseUri}/`}${quality}/`;
  const addressOf = ([width, height]: Size) =>
    `${folder}${width}x${height}${dark ? '_dark' : ''}.jpg`;
  const sizes = ARTICLE_IMAGE_SIZES[type].flatMap(([width, height]): Size[] => [
    [width, height],
    [2 * width, 2 * height],
  ]);
  // Compared by width, since the lists are not sorted: the widest medical size, 832, stands in the
  // middle and gives 1664 x 1040.
  const widest = sizes.reduce((best, size) => (size[0] > best[0] ? size : best));
  return {
    src: addressOf(widest),
    srcset: sizes.map((size) => `${addressOf(size)} ${size[0]}w`).join(', '),
    width: widest[0],
    height: widest[1],
  };
}
