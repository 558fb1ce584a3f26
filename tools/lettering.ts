import { readFileSync } from 'node:fs';
import { create, type Font } from 'fontkit';
import { roundPath } from './path-data.ts';

/**
 * Text as outlines. A picture shown through an image element cannot use the application's fonts, so
 * its words are drawn in Rubik once, here.
 */
const RUBIK = 'node_modules/@fontsource-variable/rubik/files/rubik-latin-wght-normal.woff2';

const weights = new Map<number, Font>();

function rubik(weight: number): Font {
  const known = weights.get(weight);
  if (known) return known;
  const font = create(readFileSync(RUBIK));
  if ('fonts' in font) throw new Error(`${RUBIK} is a collection of fonts`);
  const instance = font.getVariation({ wght: weight });
  weights.set(weight, instance);
  return instance;
}

export interface Lettering {
  /** Path data; the text starts at the origin and stands on y = 0. */
  path: string;
  width: number;
}

export function letter(text: string, size: number, weight = 500): Lettering {
  const font = rubik(weight);
  const scale = size / font.unitsPerEm;
  const { glyphs, positions } = font.layout(text);
  let pen = 0;
  let path = '';
  glyphs.forEach((glyph, index) => {
    if (glyph.id === 0) throw new Error(`Rubik has no letter for a sign of "${text}"`);
    const { xAdvance, xOffset } = positions[index];
    path += glyph.path
      .scale(scale, -scale)
      .translate((pen + xOffset) * scale, 0)
      .toSVG();
    pen += xAdvance;
  });
  return { path: roundPath(path), width: pen * scale };
}
