import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { serveStatic } from '@hono/node-server/serve-static';
import type { Hono } from 'hono';
import { NONCE, secureHeaders } from 'hono/secure-headers';
import type { WorldBinding } from './api/operations.ts';

/**
 * Serves the built application as strictly as a careful host would. The style elements that the
 * framework adds carry the page's nonce; nothing else may be inline.
 */
export function addApplication(app: Hono<WorldBinding>, folder: string): void {
  const page = readFileSync(join(folder, 'index.html'), 'utf8');
  app.use(
    secureHeaders({
      contentSecurityPolicy: {
        defaultSrc: ["'self'"],
        styleSrc: ["'self'", NONCE],
        imgSrc: ["'self'", 'data:', 'blob:'],
        objectSrc: ["'none'"],
        baseUri: ["'none'"],
        formAction: ["'none'"],
        frameAncestors: ["'none'"],
      },
    }),
  );
  app.get('/', (context) => {
    const nonce = context.get('secureHeadersNonce') ?? '';
    return context.html(page.replace('<kal-root', `<kal-root ngCspNonce="${nonce}"`));
  });
  app.use(serveStatic({ root: folder }));
}
