/*
 * Routes requests for the demo's own pages to the functions that render them. Handlers take the
 * world from the request's environment, so a single router can serve several worlds. Posts change
 * that world and, for forms, answer with a 303 redirect, which the browser follows with a GET;
 * reloading the control page then does not send the form again.
 */
import { Hono } from 'hono';
import { csrf } from 'hono/csrf';
import { secureHeaders } from 'hono/secure-headers';
import { readFileSync } from 'node:fs';
import type { WorldBinding } from '../api/operations.ts';
import { treatWaitingAnimals } from '../world/visits.ts';
import { controlPage, readFaults } from './control.ts';
import { mailboxPage } from './mailbox.ts';
import { termsPage } from './terms.ts';

/**
 * Read once when the module loads, so an edited stylesheet shows only after a restart.
 */
const STYLE = readFileSync(new URL('style.css', import.meta.url), 'utf8');

/** The demo backend's own pages. Their links are relative, so they stay within a world. */
export function createPages(): Hono<WorldBinding> {
  const pages = new Hono<WorldBinding>();
  const self = ["'self'"];
  const none = ["'none'"];
  const contentSecurityPolicy = {
    defaultSrc: none,
    styleSrc: self,
    formAction: self,
    baseUri: none,
    frameAncestors: none,
  };
  // With the default policy, "no-referrer", the control form would be sent without its origin.
  pages.use(secureHeaders({ contentSecurityPolicy, referrerPolicy: 'same-origin' }));
  // Hono runs handlers in the order of their registration, so this check has to stand before the
  // control routes.
  pages.use('/control', csrf());

  pages.get('/style.css', (context) => context.body(STYLE, 200, { 'Content-Type': 'text/css' }));
  pages.get('/mailbox', (context) => context.html(mailboxPage(context.env.world.mailbox)));
  pages.get('/control', (context) => context.html(controlPage(context.env.world)));
  pages.post('/control', async (context) => {
    const isJson = context.req.header('content-type')?.startsWith('application/json');
    const sent: unknown = isJson ? await context.req.json() : await context.req.parseBody();
    // Parsing comes first: if it throws, the faults stay as they were. Assigning into the existing
    // object keeps references to it valid.
    Object.assign(context.env.world.faults, readFaults(sent));
    return isJson ? context.body(null, 204) : context.redirect('control', 303);
  });
  pages.get('/findings', (context) => context.json(context.env.world.judge.findings));
  pages.post('/visits', csrf(), (context) => {
    treatWaitingAnimals(context.env.world);
    return context.redirect('control', 303);
  });
  pages.get('/terms/:culture/:document', (context) => {
    const page = termsPage(context.req.param());
    return page ? context.html(page) : context.notFound();
  });
  return pages;
}
