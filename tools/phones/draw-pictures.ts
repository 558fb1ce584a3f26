import { globSync, readFileSync, writeFileSync } from 'node:fs';
import { parse } from '../illustrations/drawings.ts';
import { toPng } from '../illustrations/encode.ts';
import { emblem } from '../illustrations/logo.ts';

const PAGE = '#F7F4ED';

type Draw = (width: number, height: number) => Uint8Array;

/** The pictures of a generated project, by the end of their paths. */
const PICTURES: Readonly<Record<string, Draw>> = {
  // Launchers cut this layer to their own shape: only its inner two thirds are sure to show.
  'ic_launcher_foreground.png': (...size) => toPng(emblem(...size, 0.4)),
  // The App Store refuses an icon that could be transparent, as the renderer's own files could.
  '{ic_launcher,ic_launcher_round,AppIcon-*}.png': (...size) => toPng(emblem(...size, 0.64), PAGE),
  'splash*.png': (...size) =>
    parse(emblem(...size, 0.2), PAGE)
      .render()
      .asPng(),
};

/** Redraws each icon and splash screen of a generated phone project in the size that it has. */
export function drawPictures(platform: string): void {
  for (const [files, draw] of Object.entries(PICTURES)) {
    for (const file of globSync(`${platform}/**/${files}`)) {
      // A PNG file begins with its size.
      const png = readFileSync(file);
      writeFileSync(file, draw(png.readUInt32BE(16), png.readUInt32BE(20)));
    }
  }
}
