import type { ImageDto } from '#api/shared-records';

/** A stored picture; its `uri` is the address under which it lies in several sizes. */
export type ImageModel = Pick<ImageDto, 'uri'> & Partial<ImageDto>;
