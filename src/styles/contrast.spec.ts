/*
 * Checks that the theme's colours contrast enough, in the light and in the dark scheme. Class
 * names are turned into the theme's custom properties, their colours are painted over one another
 * on a single canvas pixel, and the luminance read back gives the ratio. The tests collect the
 * pairs that fall below a minimum and expect an empty list, so a failed one shows which pairs are
 * too faint and by how much.
 */
import theme from './theme.css' with { loader: 'text' };

/** Where the classes of a property take their colours from. */
const NAMESPACES = {
  text: '--text-color-',
  bg: '--background-color-',
  border: '--border-color-',
  outline: '--outline-color-',
  placeholder: '--placeholder-color-',
};

const PAPER = ['bg-primary', 'bg-primary-alt', 'bg-elevated'];
const LEVELS = ['neutral', 'urgent', 'medium', 'info'];

/** Texts, and the surfaces on which they stand. */
const TEXTS: readonly (readonly [string, readonly string[]])[] = [
  ['text-primary', [...PAPER, 'bg-prominent', 'bg-hover', 'bg-active']],
  ['text-secondary', [...PAPER, 'bg-prominent']],
  ['text-subtle', PAPER],
  ['text-selected', [...PAPER, 'bg-selected']],
  ['text-active', ['bg-selected', 'bg-selected-hover']],
  ['text-brand', ['bg-brand', 'bg-brand-panel', 'bg-brand-hover', 'bg-brand-active']],
  ['text-brand-solid', [...PAPER, 'bg-selected']],
  ['text-brand-inverted', ['bg-brand-inverted']],
  ['text-brand-secondary-subtle', ['bg-brand-secondary-subtle']],
  ['text-error', ['bg-error']],
  ['text-warning', ['bg-warning']],
  ['text-success', ['bg-success']],
  ['text-error-solid', PAPER],
  ['text-warning-solid', PAPER],
  ['placeholder-disabled', ['bg-primary']],
  ['text-secondary-card', PAPER],
  ['text-attention', ['bg-attention']],
  ...LEVELS.flatMap((level): [string, string[]][] => [
    [`text-${level}`, [`bg-${level}`, `bg-${level}-alt`]],
    // In a card, the level's colour lies on the card's own surface.
    [`text-${level}`, PAPER],
    [`text-${level}-solid`, PAPER],
    [`text-${level}-inverted`, [`bg-${level}-inverted`]],
    ['text-secondary-card', [`bg-${level}`, `bg-${level}-alt`]],
  ]),
];

/** What has to be seen, but not read. */
const SHAPES: readonly (readonly [string, readonly string[]])[] = [
  ['border-primary', PAPER],
  ['border-hover', PAPER],
  ['border-error', PAPER],
  ['border-warning', PAPER],
  ['border-brand', ['bg-brand-panel']],
  ['border-brand-input', ['bg-brand-panel']],
  ['bg-brand-inverted', ['bg-brand-panel']],
  ['text-brand-disabled', ['bg-brand-panel']],
  ['outline-active', PAPER],
  ['outline-brand', ['bg-brand', 'bg-brand-panel']],
  ['bg-brand', PAPER],
  ['text-brand-secondary-solid', PAPER],
  ['text-brand-secondary', PAPER],
];

/**
 * One pixel serves all calls and is not cleared between them. The first layer of a stack therefore
 * has to be opaque, or the colour of the previous call would shine through.
 */
const canvas = new OffscreenCanvas(1, 1).getContext('2d', { willReadFrequently: true });

/** The colours as they appear: translucent ones lie on those before them. */
function luminance(...layers: readonly string[]): number {
  if (!canvas) throw new Error('no canvas');
  for (const color of layers) {
    // A canvas ignores a string that it cannot parse as a colour and keeps the fill it had, so a
    // token has to hold a literal colour and not a `var()` reference.
    canvas.fillStyle = color;
    canvas.fillRect(0, 0, 1, 1);
  }
  // The pixel has four bytes, and the destructuring drops the last, its alpha. The others are
  // converted from sRGB to linear light: 128 is a share of 0.502 and becomes about 0.216.
  const [red, green, blue] = [...canvas.getImageData(0, 0, 1, 1).data].map((value) => {
    const share = value / 255;
    return share <= 0.04045 ? share / 12.92 : ((share + 0.055) / 1.055) ** 2.4;
  });
  // The weights add up to 1, so black yields 0 and white yields 1.
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
}

/**
 * Reads only the first block of the style sheet, up to the first brace that starts a line, and in
 * it only declarations indented by two spaces.
 */
const TOKENS = new Map(
  [...theme.split('\n}')[0].matchAll(/^ {2}(--[\w-]+): ([^;]+);/gm)].map(([, name, value]) => [
    name,
    value,
  ]),
);

function colorOf(className: string): string {
  const [property, ...token] = className.split('-');
  // `bg-brand-panel-dark` is looked up as `--background-color-brand-panel-dark`. An unknown prefix
  // finds nothing either and ends in the error below.
  const color = TOKENS.get(NAMESPACES[property as keyof typeof NAMESPACES] + token.join('-'));
  if (!color) throw new Error(`${className} is not in the theme`);
  return color;
}

/** The contrast of the topmost layer with those beneath it. */
function contrast(layers: readonly string[]): number {
  const colors = layers.map(colorOf);
  // Compares the stack without its top layer to the whole stack. Sorting puts the darker one
  // first, whichever that is, so the ratio is never below 1; white on black gives 1.05 / 0.05 =
  // 21.
  const [dark, light] = [luminance(...colors.slice(0, -1)), luminance(...colors)].sort(
    (a, b) => a - b,
  );
  return (light + 0.05) / (dark + 0.05);
}

/** `ground` is what shows through a translucent surface. */
const tooFaint = (pairs: typeof TEXTS, minimum: number, ground = 'bg-primary'): string[] =>
  pairs.flatMap(([content, surfaces]) =>
    surfaces.flatMap((surface) =>
      ['', '-dark'].flatMap((scheme) => {
        // The scheme's suffix goes to all three names, so light and dark colours are never mixed.
        const found = contrast([ground, surface, content].map((name) => name + scheme));
        return found < minimum
          ? [`${content} on ${surface}${scheme && ', dark'}: ${found.toFixed(2)}`]
          : [];
      }),
    ),
  );

describe('colours', () => {
  it('texts can be read', () => {
    expect(tooFaint(TEXTS, 4.5)).toEqual([]);
  });

  it('borders, icons and focus rings can be seen', () => {
    expect(tooFaint(SHAPES, 3)).toEqual([]);
  });

  it('fields on the brand panel can be read', () => {
    const fields = ['bg-brand-input', 'bg-brand-input-hover'];
    const texts = ['text-brand', 'placeholder-brand-placeholder'];
    expect(
      tooFaint(
        texts.map((text) => [text, fields]),
        4.5,
        'bg-brand-panel',
      ),
    ).toEqual([]);
  });
});
