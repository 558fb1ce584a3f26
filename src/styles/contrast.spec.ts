import theme from './theme.css' with { loader: 'text' };

/** Where the classes of a property take their colours from. */
const NAMESPACES = {
  text: '--text-color-',
  bg: '--background-color-',
  border: '--border-color-',
  outline: '--outline-color-',
  placeholder: '--placeholder-color-',
};

type Tokens = ReadonlyMap<string, string>;

const PAPER = ['bg-primary', 'bg-primary-alt', 'bg-elevated'];
const LEVELS = ['neutral', 'urgent', 'medium', 'info'];

/** Texts, and the surfaces on which they stand. */
const TEXTS: readonly (readonly [string, readonly string[]])[] = [
  ['text-primary', [...PAPER, 'bg-prominent', 'bg-hover', 'bg-active']],
  ['text-secondary', [...PAPER, 'bg-prominent']],
  ['text-subtle', PAPER],
  ['text-selected', [...PAPER, 'bg-selected']],
  ['text-active', ['bg-selected', 'bg-selected-hover']],
  ['text-brand', ['bg-brand', 'bg-brand-hover', 'bg-brand-active']],
  ['text-brand-solid', [...PAPER, 'bg-brand-inverted', 'bg-selected']],
  ['text-brand-secondary-subtle', ['bg-brand-secondary-subtle']],
  ['text-error', ['bg-error']],
  ['text-warning', ['bg-warning']],
  ['text-success', ['bg-success']],
  ['text-error-solid', PAPER],
  ['text-warning-solid', PAPER],
  ['placeholder-disabled', ['bg-primary']],
  ...LEVELS.flatMap((level): [string, string[]][] => [
    [`text-${level}`, [`bg-${level}`, `bg-${level}-alt`]],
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
  ['border-brand', ['bg-brand']],
  ['outline-active', PAPER],
  ['outline-brand', ['bg-brand']],
  ['bg-brand', PAPER],
  ['text-brand-secondary-solid', PAPER],
  ['text-brand-secondary', PAPER],
];

const canvas = new OffscreenCanvas(1, 1).getContext('2d', { willReadFrequently: true });

/** The colours as they appear: translucent ones lie on those before them. */
function luminance(...layers: readonly string[]): number {
  if (!canvas) throw new Error('no canvas');
  for (const color of layers) {
    canvas.fillStyle = color;
    canvas.fillRect(0, 0, 1, 1);
  }
  const [red, green, blue] = [...canvas.getImageData(0, 0, 1, 1).data].map((value) => {
    const share = value / 255;
    return share <= 0.04045 ? share / 12.92 : ((share + 0.055) / 1.055) ** 2.4;
  });
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
}

/** The tokens of the theme, or of one of its blocks with those of the theme behind them. */
function readTokens(...blocks: readonly string[]): Tokens {
  return new Map(
    blocks.flatMap((start) => {
      const from = theme.indexOf(start);
      const declarations = theme.slice(from, theme.indexOf('\n}', from));
      return [...declarations.matchAll(/^ {2}(--[\w-]+): ([^;]+);/gm)].map(
        ([, name, value]): [string, string] => [name, value],
      );
    }),
  );
}

function valueOf(tokens: Tokens, name: string): string {
  const value = tokens.get(name);
  if (!value) throw new Error(`${name} is not in the theme`);
  const [, reference] = /^var\((.+)\)$/.exec(value) ?? [];
  return reference ? valueOf(tokens, reference) : value;
}

function contrast(tokens: Tokens, content: string, surface: string, scheme: string): number {
  const [front, back] = [content, surface].map((name) => {
    const [property, ...token] = name.split('-');
    const namespace = NAMESPACES[property as keyof typeof NAMESPACES];
    return valueOf(tokens, `${namespace}${token.join('-')}${scheme}`);
  });
  const [dark, light] = [luminance(back), luminance(back, front)].sort((a, b) => a - b);
  return (light + 0.05) / (dark + 0.05);
}

const tooFaint = (tokens: Tokens, pairs: typeof TEXTS, minimum: number): string[] =>
  pairs.flatMap(([content, surfaces]) =>
    surfaces.flatMap((surface) =>
      ['', '-dark'].flatMap((scheme) => {
        const found = contrast(tokens, content, surface, scheme);
        return found < minimum
          ? [`${content} on ${surface}${scheme && ', dark'}: ${found.toFixed(2)}`]
          : [];
      }),
    ),
  );

describe('colours', () => {
  const tokens = readTokens('@theme');

  it('texts can be read', () => {
    expect(tooFaint(tokens, TEXTS, 4.5)).toEqual([]);
  });

  it('borders, icons and focus rings can be seen', () => {
    expect(tooFaint(tokens, SHAPES, 3)).toEqual([]);
  });

  it('the calm brand surface is as clear as a common page', () => {
    const page = readTokens('@theme', '.calm-brand-surfaces');
    const surfaces = ['bg-primary-alt', 'bg-brand-input', 'bg-brand-hover'];
    expect(tooFaint(page, [['text-brand', surfaces]], 4.5)).toEqual([]);
    const shapes = ['border-brand', 'border-brand-input', 'border-brand-hover', 'outline-brand'];
    expect(
      tooFaint(
        page,
        shapes.map((shape) => [shape, ['bg-primary-alt']]),
        3,
      ),
    ).toEqual([]);
  });
});
