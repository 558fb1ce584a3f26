import { randomUUID } from 'node:crypto';
import type { ImageDto, TemporaryImageViewPort } from '#api/shared-records';
import { instant } from './clock.ts';

/** The first bytes of the formats that can be uploaded. */
const FORMATS: readonly [bytes: string, type: string][] = [
  ['ffd8ff', 'image/jpeg'],
  ['89504e47', 'image/png'],
  ['47494638', 'image/gif'],
  ['424d', 'image/bmp'],
];

export interface Upload {
  readonly id: string;
  readonly ownerId: string;
  readonly type: string;
  readonly content: Buffer;
  isInUse: boolean;
}

/** The pictures that owners have uploaded, and the parts that they have cut out of them. */
export class Uploads {
  private readonly uploads = new Map<string, Upload>();

  /** Returns undefined when the content is not a picture. */
  add(ownerId: string, base64: string): Upload | undefined {
    const content = Buffer.from(base64, 'base64');
    const start = content.toString('hex', 0, 4);
    const type = FORMATS.find(([bytes]) => start.startsWith(bytes))?.[1];
    if (!type) return undefined;
    const upload = { id: randomUUID(), ownerId, type, content, isInUse: false };
    this.uploads.set(upload.id, upload);
    return upload;
  }

  find(id: string): Upload | undefined {
    return this.uploads.get(id);
  }

  /** Deletes an upload, unless it is in use. */
  remove(ownerId: string, id: string): void {
    const upload = this.uploads.get(id);
    if (upload?.ownerId === ownerId && !upload.isInUse) this.uploads.delete(id);
  }

  /** The picture that shows the chosen part of the owner's upload. */
  crop(ownerId: string, viewPort: TemporaryImageViewPort): ImageDto | undefined {
    const { temporaryImageId, x, y, width, height } = viewPort;
    const upload = this.uploads.get(temporaryImageId);
    if (upload?.ownerId !== ownerId) return undefined;
    upload.isInUse = true;
    return {
      id: randomUUID(),
      uri: `/demo/uploads/${temporaryImageId}/${[x, y, width, height].join(',')}`,
      createdUtc: instant(Date.now()),
      focalRatioX: 0.5,
      focalRatioY: 0.5,
    };
  }
}
