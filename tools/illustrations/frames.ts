import { svg } from './drawings.ts';
import { figures, MOODS, type Mood, place, type Scene } from './scene.ts';

/** Scenes are 256 high and as wide as the picture's proportions ask. */
const SCENE_HEIGHT = 256;

function fit(width: number, height: number, paint: (sceneWidth: number) => string): string {
  const scale = height / SCENE_HEIGHT;
  return `<g transform="scale(${scale.toFixed(4)})">${paint(Math.round(width / scale))}</g>`;
}

/** A scene on a hill before a round sky; everything else is transparent. */
export function vignette(width: number, height: number, scene: Scene): string {
  const { far, near } = MOODS[scene.mood];
  const content = fit(width, height, (right) => {
    const middle = right / 2;
    return (
      `<circle cx="${middle}" cy="236" r="206" fill="${far}"/>` +
      `<ellipse cx="${middle}" cy="288" rx="292" ry="70" fill="${near}"/>` +
      `<g transform="translate(${middle} 244)">${figures(scene)}</g>`
    );
  });
  return svg(width, height, content);
}

/** A scene in a landscape that fills the picture from edge to edge. */
export function landscape(width: number, height: number, scene: Scene): string {
  const { far, near } = MOODS[scene.mood];
  const accent = MOODS[scene.mood === 'peach' ? 'mint' : 'peach'].far;
  return fit(width, height, (right) => {
    const at = (share: number) => Math.round(right * share);
    const hills = `M0 214C${at(0.16)} 176 ${at(0.32)} 186 ${at(0.5)} 204S${at(0.82)} 170 ${right} 204V256H0z`;
    return (
      `<path fill="${far}" d="M0 0h${right}v256H0z"/>` +
      `<circle cx="${at(0.14)}" cy="42" r="76" fill="${far}"/>` +
      `<circle cx="${at(0.86)}" cy="68" r="116" fill="${accent}"/>` +
      `<path fill="${near}" d="${hills}"/>` +
      `<g transform="translate(${at(0.5)} 236)">${figures(scene)}</g>`
    );
  });
}

export function band(width: number, height: number, scene: Scene): string {
  return svg(width, height, landscape(width, height, scene));
}

/** A drawing for the subject, with a smaller one in its corner for the action. */
export interface Emblem {
  mood: Mood;
  drawing: string;
  corner?: string;
}

/** An emblem on a square with round corners. */
export function tile(size: number, emblem: Emblem): string {
  return onSurface(size, size * 0.21, emblem);
}

export function disc(size: number, emblem: Emblem): string {
  return onSurface(size, size / 2, emblem);
}

function onSurface(size: number, radius: number, { mood, drawing, corner }: Emblem): string {
  const surface = `<rect width="${size}" height="${size}" rx="${radius}" fill="${MOODS[mood].near}"/>`;
  const whole = place(drawing, size * 0.58, size / 2, -size / 2, { within: size * 0.62 });
  const part = corner
    ? place(corner, size * 0.3, size * 0.7, -size * 0.7, { within: size * 0.34 })
    : '';
  return svg(size, size, surface + whole + part);
}
