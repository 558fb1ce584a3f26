import { Hono } from 'hono';
import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import type { ImageDto } from '#api/shared-records';
import { daysFromNow } from '../world/clock.ts';
import { FINDINGS } from './findings.ts';

/**
 * The pictures of the demo data. One is named after the drawings that it shows, the main one first,
 * and is drawn in whatever size the file name asks for: `/demo/pictures/dog-face+bone/128x128.jpeg`.
 * An X-ray or an electrocardiogram has a name of its own.
 */
export const picture = (scene: string): ImageDto => ({
  id: scene,
  uri: pictureAddress(scene),
  createdUtc: daysFromNow(-30),
  focalRatioX: 0.5,
  focalRatioY: 0.5,
});

export const pictureAddress = (scene: string): string => `/demo/pictures/${scene}`;

interface Drawings {
  readonly icons: Readonly<Record<string, { readonly body: string } | undefined>>;
}

const DRAWING_SIZE = 32;
const BACKGROUNDS = ['#E3F0EC', '#FBEAE8', '#F3EBDD', '#E4ECF4', '#EEE8F3'];
const DARK_BACKGROUNDS = ['#1D3A35', '#43282A', '#3A3325', '#253444', '#352C40'];
const BANNER_RATIO = 2.5;
const ORIGINAL_SIZE = { width: 1200, height: 800 };

let loadedDrawings: Drawings | undefined;

/** The drawings are nine megabytes, so they are loaded on the first request for a picture. */
function drawings(): Drawings {
  const file = createRequire(import.meta.url).resolve('@iconify-json/fluent-emoji-flat/icons.json');
  loadedDrawings ??= JSON.parse(readFileSync(file, 'utf8')) as Drawings;
  return loadedDrawings;
}

/** An SVG picture; browsers go by the content type and not by the name's ending. */
export function createPictures(): Hono {
  const pictures = new Hono();
  pictures.get('/:scene/:path{.+}', (context) => {
    const { scene, path } = context.req.param();
    const finding = FINDINGS[scene];
    const bodies = finding ? [] : scene.split('+').map((name) => drawings().icons[name]?.body);
    if (bodies.includes(undefined)) return context.text(`no drawing for ${scene}`, 404);
    const { width, height } = sizeIn(path);
    const svg = finding
      ? `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 1200 800" preserveAspectRatio="xMidYMid slice">${finding}</svg>`
      : draw(scene, bodies as string[], path);
    return context.body(svg, 200, {
      'Content-Type': 'image/svg+xml',
      'Cache-Control': 'max-age=86400',
    });
  });
  return pictures;
}

function sizeIn(path: string) {
  const size = /(\d+)x(\d+)/.exec(path);
  return {
    width: Number(size?.[1] ?? ORIGINAL_SIZE.width),
    height: Number(size?.[2] ?? ORIGINAL_SIZE.height),
  };
}

function draw(scene: string, bodies: string[], path: string): string {
  const { width, height } = sizeIn(path);
  const backgrounds = path.includes('_dark') ? DARK_BACKGROUNDS : BACKGROUNDS;
  const background = backgrounds[scene.length % backgrounds.length];
  const arrange = width / height > BANNER_RATIO ? arrangeBanner : arrangeEmblem;
  return [
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}">`,
    `<rect width="100%" height="100%" fill="${background}"/>`,
    ...arrange(bodies, width, height),
    '</svg>',
  ].join('');
}

const place = (body: string, x: number, y: number, length: number): string =>
  `<svg x="${x}" y="${y}" width="${length}" height="${length}" ` +
  `viewBox="0 0 ${DRAWING_SIZE} ${DRAWING_SIZE}">${body}</svg>`;

/** The main drawing in the middle, and the others at its lower corners. */
function arrangeEmblem([main, ...extras]: string[], width: number, height: number): string[] {
  const edge = Math.min(width, height) * 0.7;
  const left = (width - edge) / 2;
  const top = (height - edge) / 2;
  return [
    `<circle cx="50%" cy="50%" r="${edge * 0.66}" fill="#fff" fill-opacity=".25"/>`,
    place(main, left, top, edge),
    ...extras.map((body, index) =>
      place(body, left + edge * (0.72 - index * 0.9), top + edge * 0.62, edge * 0.42),
    ),
  ];
}

/** Two drawings on a hill. The middle stays free, since a profile's avatar covers it. */
function arrangeBanner([left, right = left]: string[], width: number, height: number): string[] {
  const edge = height * 0.5;
  const top = height * 0.9 - edge;
  return [
    '<ellipse cx="50%" cy="112%" rx="75%" ry="45%" fill="#45AC9C" fill-opacity=".25"/>',
    place(left, width * 0.24 - edge / 2, top, edge),
    place(right, width * 0.76 - edge / 2, top, edge),
  ];
}
