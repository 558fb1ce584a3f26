export const ImageType = {
  avatar: 'avatar',
  logo: 'logo',
  placeholder: 'placeholder',
  other: 'other',
} as const;
export type ImageType = keyof typeof ImageType;

/** Where the browser finds a picture: one address, and the sizes among which it can choose. */
export interface ImageSources {
  readonly src: string;
  readonly srcset: string;
}

/** The sizes that the backend keeps of each kind of picture. */
const RENDITIONS: Readonly<Record<Exclude<ImageType, 'placeholder'>, readonly string[][]>> = {
  avatar: [
    ['64x64.jpeg', '64w'],
    ['128x128.jpeg', '128w'],
    ['256x256.jpeg', '256w'],
  ],
  logo: [
    ['192x64.jpeg', '192w'],
    ['384x128.jpeg', '384w'],
  ],
  other: [
    ['860x300.jpeg', '300w'],
    ['1720x600.jpeg', '600w'],
  ],
};

export function imageSources(uri: string, type: ImageType): ImageSources {
  if (type === 'placeholder') return { src: uri, srcset: uri };
  const base = uri.endsWith('/') ? uri : `${uri}/`;
  return {
    src: `${base}original.jpeg`,
    srcset: RENDITIONS[type].map(([file, width]) => `${base}${file} ${width}`).join(', '),
  };
}
