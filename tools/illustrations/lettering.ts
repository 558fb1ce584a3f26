import { readFileSync } from 'node:fs';
import { create, type Font, type PathCommand } from 'fontkit';
import { coordinates } from '../path-data.ts';

/**
 * Text as outlines. A picture shown through an image element cannot use the application's fonts, so
 * its words are drawn in Rubik once, here.
 */
const RUBIK = 'node_modules/@fontsource-variable/rubik/files/rubik-latin-wght-normal.woff2';

const fonts = new Map<number, Font>();

function rubik(weight: number): Font {
  const known = fonts.get(weight);
  if (known) return known;
  const font = create(readFileSync(RUBIK));
  if ('fonts' in font) throw new Error(`${RUBIK} is a collection of fonts`);
  const instance = font.getVariation({ wght: weight });
  fonts.set(weight, instance);
  return instance;
}

interface Letter {
  outline: PathCommand[];
  advance: number;
}

const letters = new Map<string, Letter[]>();

/** Outlines of a weight take long to work out, so each text is laid out once. */
function layOut(text: string, weight: number): Letter[] {
  const key = `${weight} ${text}`;
  const known = letters.get(key);
  if (known) return known;
  const { glyphs, positions } = rubik(weight).layout(text);
  const result = glyphs.map((glyph, index) => {
    if (glyph.id === 0) throw new Error(`Rubik has no letter for a sign of "${text}"`);
    return { outline: outlineOf(glyph, weight), advance: positions[index].xAdvance };
  });
  letters.set(key, result);
  return result;
}

const outlines = new Map<string, PathCommand[]>();

function outlineOf(glyph: { id: number; path: { commands: PathCommand[] } }, weight: number) {
  const key = `${weight} ${glyph.id}`;
  const outline = outlines.get(key) ?? glyph.path.commands;
  outlines.set(key, outline);
  return outline;
}

export interface Style {
  size: number;
  weight: number;
}

export function textWidth(text: string, { size, weight }: Style): number {
  const advance = layOut(text, weight).reduce((sum, letter) => sum + letter.advance, 0);
  return (advance * size) / rubik(weight).unitsPerEm;
}

const SVG_COMMANDS = {
  moveTo: 'M',
  lineTo: 'l',
  quadraticCurveTo: 'q',
  bezierCurveTo: 'c',
  closePath: 'z',
};

/** The path data of a text that starts at `x` and stands on `baseline`. */
export function letter(text: string, style: Style, x: number, baseline: number): string {
  const scale = style.size / rubik(style.weight).unitsPerEm;
  let path = '';
  let start = x;
  for (const { outline, advance } of layOut(text, style.weight)) {
    let pen = [0, 0];
    for (const { command, args } of outline) {
      const points = args.map((value, index) =>
        round(index % 2 ? baseline - value * scale : start + value * scale),
      );
      const origin = command === 'moveTo' ? [0, 0] : pen;
      path +=
        SVG_COMMANDS[command] +
        coordinates(points.map((value, index) => value - origin[index % 2]));
      if (points.length) pen = points.slice(-2);
    }
    start += advance * scale;
  }
  return path;
}

/** Finer than the screen shows letters of this size, and half the bytes of exact outlines. */
const round = (value: number) => Math.round(value * 10) / 10;
