/*
 * Keeps a list of documents under a random key and serves them as small HTML pages, one picture on
 * each. openViewer puts the session into the world's viewers map and returns the address of the
 * page to start with. The route in createViewer then finds the session in the world that is bound
 * to the request, so both have to work on the same world. The router knows only the key and the
 * index, which means the /demo/viewer prefix of the returned address must match the place where it
 * is mounted.
 */
import { Hono } from 'hono';
import { html } from 'hono/html';
import { randomUUID } from 'node:crypto';
import type { DocumentDto } from '#api/shared-records';
import type { WorldBinding } from '../api/operations.ts';
import type { World } from '../world/world.ts';

/** What one address of the viewer shows. */
export interface ViewerSession {
  readonly documents: readonly DocumentDto[];
  readonly dark: boolean;
}

/** The page loads in an iframe and sends no token, so its URL must be unguessable. */
export function openViewer(
  world: World,
  documents: readonly DocumentDto[],
  start: number,
  dark: boolean,
): string {
  const key = randomUUID();
  world.viewers.set(key, { documents, dark });
  return `/demo/viewer/${key}/${start}`;
}

/** The stand-in for the outside page that shows pictures: one at a time, with a link to the next. */
export function createViewer(): Hono<WorldBinding> {
  const viewer = new Hono<WorldBinding>();
  // The pattern admits digits only, so an address that ends in "-1" or "next" does not match this
  // route at all.
  viewer.get('/:key/:index{[0-9]+}', (context) => {
    const { key, index } = context.req.param();
    const session = context.env.world.viewers.get(key);
    const document = session?.documents[Number(index)];
    // An unknown key and an index past the end get the same answer: with three documents, index 3
    // yields undefined and so a 404.
    if (!session || !document) return context.text('there is nothing to see here', 404);
    // The page has no scripts. Its style element needs 'unsafe-inline', and pictures may come from
    // any host because their address is put together from the environment.
    context.header(
      'Content-Security-Policy',
      "default-src 'none'; img-src *; style-src 'unsafe-inline'",
    );
    return context.html(page(context.env.address, session, document));
  });
  return viewer;
}

function page(address: string, { documents, dark }: ViewerSession, document: DocumentDto) {
  const index = documents.indexOf(document);
  // The target is relative and replaces the last segment of the address: on page 1, "2" leads to
  // the next one under the same key. At either end, as for index -1, an empty span fills the grid
  // cell so that the picture stays in the middle column.
  const link = (to: number, sign: string, label: string) =>
    documents[to] ? html`<a href="${to}" aria-label="${label}">${sign}</a>` : html`<span></span>`;
  return html`<!doctype html>
    <html lang="en">
      <meta charset="utf-8" />
      <meta name="viewport" content="width=device-width" />
      <title>Document ${index + 1} of ${documents.length}</title>
      <style>
        :root {
          color-scheme: ${dark ? 'dark' : 'light'};
          font: 1rem system-ui;
        }
        body {
          margin: 0;
        }
        main {
          display: grid;
          grid-template: 1fr auto / 3rem 1fr 3rem;
          place-items: center;
          height: 100vh;
        }
        img {
          max-width: 100%;
          max-height: 90vh;
        }
        a {
          padding: 1rem;
          font-size: 2rem;
          color: inherit;
          text-decoration: none;
        }
        p {
          grid-column: 1 / -1;
          margin: 0.5rem;
        }
      </style>
      <main>
        ${link(index - 1, '‹', 'Previous document')}
        <img src="${address}${document.image?.uri}/original.jpeg" alt="Document ${index + 1}" />
        ${link(index + 1, '›', 'Next document')}
        <p>${index + 1} / ${documents.length}</p>
      </main>
    </html>`;
}
