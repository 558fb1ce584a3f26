/*
 * Takes pictures in two steps. A picture is first uploaded and gets a temporary id; later
 * cropPicture turns that id and a chosen section into the final image. Uploads are kept by owner
 * id, which each step passes along.
 */
import { z } from 'zod';
import type { ImageBackendService } from '#api/image';
import type { ImageDto, TemporaryImageViewPort } from '#api/shared-records';
import { refuse, type ApiRequest, type Operations } from './operations.ts';

export const images: Operations<ImageBackendService> = {
  saveTemporaryImage: {
    endpoint: 'POST /api/user/temp',
    body: z.base64(),
    answer({ world, owner, body }) {
      const upload = world.uploads.add(owner.id, body);
      // The body is known to be base64 by now, but its content may still be no supported picture.
      if (!upload) refuse(400, 'the upload is no JPEG, PNG, GIF or BMP picture');
      return { temporaryId: upload.id, previewUri: `/demo/uploads/${upload.id}` };
    },
  },
  deleteTemporaryImage: {
    endpoint: 'DELETE /api/user/temp',
    query: ['id'],
    answer: ({ world, owner, one }) => world.uploads.remove(owner.id, one('id')),
  },
};

/** The part that the owner has chosen of a picture uploaded before. */
export function cropPicture({ world, owner, body }: ApiRequest<TemporaryImageViewPort>): ImageDto {
  const picture = world.uploads.crop(owner.id, body);
  return picture ?? refuse(400, `no temporary image "${body.temporaryImageId}"`);
}
