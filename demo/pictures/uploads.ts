import { Hono } from 'hono';
import type { WorldBinding } from '../api/operations.ts';
import type { Upload } from '../world/uploads.ts';

/** Uploaded pictures: whole for the cropper, and cut out in whatever size the file name asks for. */
export function createUploads(): Hono<WorldBinding> {
  const uploads = new Hono<WorldBinding>();
  uploads.get('/:id', (context) => {
    const upload = context.env.world.uploads.find(context.req.param('id'));
    if (!upload) return context.notFound();
    return context.body(new Uint8Array(upload.content), 200, { 'Content-Type': upload.type });
  });
  uploads.get('/:id/:area/:file', (context) => {
    const { id, area, file } = context.req.param();
    const upload = context.env.world.uploads.find(id);
    const viewBox = area.split(',').map(Number);
    if (!upload || viewBox.length !== 4 || viewBox.some(Number.isNaN)) return context.notFound();
    return context.body(cutOut(upload, viewBox, file), 200, { 'Content-Type': 'image/svg+xml' });
  });
  return uploads;
}

function cutOut({ type, content }: Upload, viewBox: number[], file: string): string {
  const [width, height] = /^(\d+)x(\d+)/.exec(file)?.slice(1) ?? viewBox.slice(2);
  const address = `data:${type};base64,${content.toString('base64')}`;
  return (
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" ` +
    `viewBox="${viewBox.join(' ')}" preserveAspectRatio="xMidYMid slice">` +
    `<image href="${address}"/></svg>`
  );
}
