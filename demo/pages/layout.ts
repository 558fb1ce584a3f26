/*
 * Gives the demo's pages their common HTML frame and navigation.
 */
import { html } from 'hono/html';

type Html = ReturnType<typeof html>;

/**
 * The stylesheet's path is absolute because pages lie at different depths: under terms/en-GB/ a
 * relative style.css would be looked for in that folder.
 */
export const layout = (title: string, content: Html, language = 'en'): Html =>
  html`<!doctype html>
    <html lang="${language}">
      <head>
        <meta charset="utf-8" />
        <meta name="viewport" content="width=device-width, initial-scale=1" />
        <title>${title}</title>
        <link rel="stylesheet" href="/demo/style.css" />
      </head>
      <body>
        <main>
          <h1>${title}</h1>
          ${content}
        </main>
      </body>
    </html>`;

/** The navigation between the demo's own pages. */
export const navigation = html`<nav aria-label="Demo">
  <a href="../">Application</a>
  <a href="mailbox">Mailbox</a>
  <a href="control">Control</a>
</nav>`;
