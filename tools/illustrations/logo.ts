import { letter, textWidth } from './lettering.ts';
import { drawing, svg } from './drawings.ts';

/** Between the brand colours of the light and the dark scheme, since one file serves both. */
const COLOUR = '#23857A';
const HEIGHT = 48;

export function logo(): string {
  const { markup, ink } = drawing('paw-prints');
  const paws = markup.replace(/fill="[^"]+"/, `fill="${COLOUR}"`);
  const scale = 42 / ink.height;
  const bold = { size: 43, weight: 700 };
  const wordStart = ink.width * scale + 13;
  return svg(
    Math.ceil(wordStart + textWidth('kalmio', bold)),
    HEIGHT,
    `<g transform="translate(${(-ink.x * scale).toFixed(2)} ${(3 - ink.y * scale).toFixed(2)}) scale(${scale.toFixed(4)})">${paws}</g>` +
      `<path fill="${COLOUR}" d="${letter('kalmio', bold, wordStart, 38.5)}"/>`,
  );
}

/** The paws alone, for the browser's tab. */
export function favicon(): string {
  const { ink } = drawing('paw-prints');
  const size = Math.max(ink.width, ink.height);
  return svg(size, size, pawsAt(size / 2, size / 2));
}

/** The paws in the middle of a picture, as wide as the given share of its shorter side. */
export function emblem(width: number, height: number, share: number): string {
  const scale = (Math.min(width, height) * share) / drawing('paw-prints').ink.width;
  return svg(width, height, pawsAt(width / 2, height / 2, scale));
}

function pawsAt(x: number, y: number, scale = 1): string {
  const { markup, ink } = drawing('paw-prints');
  const paws = markup.replace(/fill="[^"]+"/, `fill="${COLOUR}"`);
  const middle = `${-ink.x - ink.width / 2} ${-ink.y - ink.height / 2}`;
  return `<g transform="translate(${x} ${y}) scale(${scale}) translate(${middle})">${paws}</g>`;
}
