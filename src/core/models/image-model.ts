import type { ImageDto } from '#api/shared-records';

/** A stored picture; the URLs of its sizes are derived from `uri`. */
export type ImageModel = Pick<ImageDto, 'uri'> & Partial<ImageDto>;
