import { drawing } from './drawings.ts';

/** Translucent, so that a scene is as calm on a dark page as on a light one. */
export const MOODS = {
  mint: { far: 'rgba(47,160,143,.13)', near: 'rgba(47,160,143,.22)' },
  peach: { far: 'rgba(236,150,104,.2)', near: 'rgba(236,150,104,.32)' },
  rose: { far: 'rgba(226,104,100,.14)', near: 'rgba(226,104,100,.24)' },
  sky: { far: 'rgba(70,150,222,.14)', near: 'rgba(70,150,222,.24)' },
  sun: { far: 'rgba(250,170,66,.17)', near: 'rgba(250,170,66,.28)' },
};

export type Mood = keyof typeof MOODS;

interface Options {
  /** Looks the other way. */
  flip?: boolean;
  /** Degrees, clockwise. */
  tilt?: number;
  /** Moves a standing figure to the right, or to the left when negative. */
  shift?: number;
  /** Lifts a standing figure off the ground, for instance onto another one. */
  lift?: number;
  /** The width that a drawing of unusual proportions must not exceed. */
  within?: number;
}

/** A drawing, its height, and for one in the air its middle: right of the centre and above ground. */
export type Standing = [drawing: string, height: number, options?: Options];
export type Floating = [drawing: string, height: number, x: number, y: number, options?: Options];

/** Heights and distances are those of a scene 256 high. */
export interface Scene {
  mood: Mood;
  /** Figures side by side on the ground. */
  row: Standing[];
  /** Things in the air, behind the figures. */
  air?: Floating[];
  /** Things in front of the figures, such as a badge. */
  front?: Floating[];
  /** The room between the figures. */
  gap?: number;
}

const GAP = 14;

/** The figures of a scene; the origin is the middle of the ground. */
export function figures({ row, air = [], front = [], gap = GAP }: Scene): string {
  const widths = row.map(([name, height]) => {
    const { ink } = drawing(name);
    return (ink.width / ink.height) * height;
  });
  let left = -(widths.reduce((sum, width) => sum + width, 0) + gap * (row.length - 1)) / 2;
  const standing = row.map(([name, height, options = {}], index) => {
    const middle = left + widths[index] / 2 + (options.shift ?? 0);
    left += widths[index] + gap;
    return place(name, height, middle, height / 2 + (options.lift ?? 0), options);
  });
  const floating = (items: Floating[]) =>
    items.map(([name, height, x, y, options]) => place(name, height, x, y, options)).join('');
  return floating(air) + standing.join('') + floating(front);
}

/** A drawing with its middle at `x`, and `y` above the origin. */
export function place(
  name: string,
  height: number,
  x: number,
  y: number,
  options: Options = {},
): string {
  const { markup, ink } = drawing(name);
  const scale = Math.min(height / ink.height, (options.within ?? Infinity) / ink.width);
  const turn = options.tilt ? ` rotate(${options.tilt})` : '';
  const size = `scale(${(options.flip ? -scale : scale).toFixed(4)} ${scale.toFixed(4)})`;
  const middle = `translate(${(-ink.x - ink.width / 2).toFixed(3)} ${(-ink.y - ink.height / 2).toFixed(3)})`;
  return `<g transform="translate(${x.toFixed(1)} ${(-y).toFixed(1)})${turn} ${size} ${middle}">${markup}</g>`;
}
