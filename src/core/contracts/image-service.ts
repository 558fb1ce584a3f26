import type { TemporaryImage } from '#api/shared-records';

/** Uploads pictures, out of which an avatar or a background is cut later. */
export abstract class ImageService {
  /** The file's content in Base64, as a JSON text. */
  abstract blobToBase64(blob: Blob): Promise<string>;
  abstract saveTemporaryImage(blob: Blob): Promise<TemporaryImage>;
  /** Never rejects: a leftover upload is harmless. */
  abstract deleteTemporaryImage(image: TemporaryImage): Promise<void>;
}
