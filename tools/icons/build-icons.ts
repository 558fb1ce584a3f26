/*
 * Runs once from top to bottom: it reads the installed icon set, joins its drawings with the
 * project's own, turns each shape into SVG markup and writes all symbols into one template. The
 * order of the constants matters, because `fromSet` needs `set` and `markup` needs `STROKE` to be
 * initialised when they are called.
 */
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { IconName } from '#base/icon-name';
import { roundPath } from '../path-data.ts';
import { DRAWN_ICONS, type Shape } from './drawn-icons.ts';
import { SET_ICONS } from './set-icons.ts';

/** Writes the template of the sprite: one symbol for each icon name. */
const SET = 'node_modules/@iconify-json/iconoir/icons.json';
const TARGET = 'src/shared/sprite/generated';

const { icons: set } = JSON.parse(readFileSync(SET, 'utf8')) as {
  icons: Record<string, { body: string }>;
};
const shapes: Record<IconName, Shape[]> = { ...DRAWN_ICONS, ...fromSet() };

function fromSet() {
  const entries = Object.entries(SET_ICONS).map(([name, drawing]) => {
    const { body } = set[drawing];
    // The space before `d` keeps attributes such as `id` from matching.
    const paths = [...body.matchAll(/ d="([^"]+)"/g)].map(([, path]) => path);
    // One solid fill anywhere in the body makes all paths of the icon solid.
    return [name, body.includes('fill="currentColor"') ? paths.map((solid) => ({ solid })) : paths];
  });
  return Object.fromEntries(entries) as Record<keyof typeof SET_ICONS, Shape[]>;
}

// A large icon's lines are as thin as a small one's.
const STROKE =
  'stroke-width="1.5" stroke-linecap="round" stroke-linejoin="round" vector-effect="non-scaling-stroke"';

/**
 * The circle is what remains after the other kinds are ruled out, so a new kind of `Shape` needs
 * its test before it.
 */
function markup(shape: Shape): string {
  if (typeof shape === 'string') return `<path ${STROKE} d="${roundPath(shape)}" />`;
  if ('solid' in shape)
    return `<path ${STROKE} fill="currentColor" d="${roundPath(shape.solid)}" />`;
  if ('fill' in shape) return `<path fill="#252525" d="${roundPath(shape.fill)}" />`;
  const [x, y, radius] = shape.circle;
  return `<circle ${STROKE} cx="${x}" cy="${y}" r="${radius}" />`;
}

const symbols = Object.values(IconName).map(
  (name) =>
    `<symbol id="${name}" fill="none" viewBox="0 0 24 24">${shapes[name].map(markup).join('')}</symbol>`,
);
// The position is bound, since the content security policy refuses style attributes.
const root = `<svg aria-hidden="true" width="0" height="0" [style.position]="'absolute'">`;
mkdirSync(TARGET, { recursive: true });
writeFileSync(`${TARGET}/sprite.html`, [root, ...symbols, '</svg>', ''].join('\n'));
console.log(`${symbols.length} icons`);
