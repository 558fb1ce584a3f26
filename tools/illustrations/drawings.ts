import { readFileSync } from 'node:fs';
import { Resvg } from '@resvg/resvg-js';
import { OWN_DRAWINGS, RECOLOURED } from './own-drawings.ts';

const SET = 'node_modules/@iconify-json/fluent-emoji-flat/icons.json';

const { icons } = JSON.parse(readFileSync(SET, 'utf8')) as {
  icons: Record<string, { body: string }>;
};

interface Drawing {
  markup: string;
  /**
   * The bounding box of the drawing on the 32 by 32 grid, so that figures stand on the ground without a
   * margin.
   */
  ink: { x: number; y: number; width: number; height: number };
}

const measured = new Map<string, Drawing>();

export function drawing(name: string): Drawing {
  const known = measured.get(name);
  if (known) return known;
  const markup = OWN_DRAWINGS[name] ?? recoloured(name) ?? icons[name]?.body;
  if (!markup) throw new Error(`There is no drawing "${name}"`);
  if (markup.includes(' id="')) throw new Error(`"${name}" has ids, which would meet in a scene`);
  const ink = parse(svg(32, 32, markup)).getBBox();
  if (!ink) throw new Error(`"${name}" draws nothing`);
  const { x, y, width, height } = ink;
  const result = { markup, ink: { x, y, width, height } };
  measured.set(name, result);
  return result;
}

function recoloured(name: string): string | undefined {
  if (!(name in RECOLOURED)) return undefined;
  const { drawing, colours } = RECOLOURED[name];
  return Object.entries(colours).reduce(
    (markup, [from, to]) => markup.replaceAll(from, to),
    icons[drawing].body,
  );
}

export function svg(width: number, height: number, content: string): string {
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${content}</svg>`;
}

/** Without the fonts of the machine, which take longer to load than a picture to render. */
export function parse(picture: string, background?: string): Resvg {
  return new Resvg(picture, { background, font: { loadSystemFonts: false } });
}
