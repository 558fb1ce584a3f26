import jpeg from 'jpeg-js';
import UPNG from 'upng-js';
import { parse } from './drawings.ts';

/** Flat drawings need few colours: a palette saves a third of the bytes. */
const COLOURS = 256;
const JPEG_QUALITY = 60;

export function toPng(picture: string, background?: string): Buffer {
  const { width, height, pixels } = render(picture, background);
  return Buffer.from(UPNG.encode([pixels], width, height, COLOURS));
}

/** JPEG knows no transparency. */
export function toJpeg(picture: string): Buffer {
  const { width, height, pixels } = render(picture, '#FFF');
  return jpeg.encode({ width, height, data: new Uint8Array(pixels) }, JPEG_QUALITY).data;
}

function render(picture: string, background?: string) {
  const png = parse(picture, background).render().asPng();
  const image = UPNG.decode(new Uint8Array(png).buffer);
  return { width: image.width, height: image.height, pixels: UPNG.toRGBA8(image)[0] };
}
