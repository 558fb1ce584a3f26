/*
 * Gathers the contents of the picture files in memory, by path, and leaves the writing to the
 * caller.
 */
import { toJpeg, toPng } from './encode.ts';
import { licences } from './licences.ts';
import { loadingAnimation } from './loading-animation.ts';
import { pictures } from './pictures.ts';

/** The contents of the picture files, by path. */
export function assets(): Map<string, string | Buffer> {
  const files = new Map<string, string | Buffer>([
    ['assets/licences.txt', licences()],
    ['assets/loading/loading.json', loadingAnimation()],
  ]);
  for (const [path, picture] of pictures()) files.set(path, encode(path, picture));
  return files;
}

/**
 * The ending of the path decides the format; a picture with another ending stays the text it is.
 */
function encode(path: string, picture: string): string | Buffer {
  if (path.endsWith('.png')) return toPng(picture);
  return path.endsWith('.jpeg') ? toJpeg(picture) : picture;
}
