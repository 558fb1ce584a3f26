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
  const { markup, ink } = drawing('paw-prints');
  const paws = markup.replace(/fill="[^"]+"/, `fill="${COLOUR}"`);
  const size = Math.max(ink.width, ink.height);
  return svg(size, size, `<g transform="translate(${-ink.x} ${-ink.y})">${paws}</g>`);
}
