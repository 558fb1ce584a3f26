/*
 * Bundles what the demo serves in place of outside services into one router: browser scripts, two
 * place searches and the payment API. Scripts are compiled from TypeScript at each request, the
 * searches filter fixed lists in memory, and the payment routes are mounted under their own
 * prefix.
 */
import { Hono } from 'hono';
import { readFileSync } from 'node:fs';
import type { WorldBinding } from '../api/operations.ts';
import { PLACES, STREET_ADDRESSES } from '../world/addresses.ts';
import { createProviderApi } from './payment-provider.ts';

/** Stand-ins for third-party scripts. They implement only what the application uses. */
export function createStandIns(): Hono<WorldBinding> {
  const standIns = new Hono<WorldBinding>();
  // The pattern admits only small letters and hyphens before ".js", and the slice cuts that ending
  // off: map-control.js asks for 'map-control'.
  standIns.get('/:file{[a-z-]+[.]js}', async (context) => {
    const script = await compile(context.req.param('file').slice(0, -3));
    return script
      ? context.body(script, 200, { 'Content-Type': 'text/javascript' })
      : context.notFound();
  });
  for (const [path, known] of [
    ['/towns', PLACES],
    ['/street-addresses', STREET_ADDRESSES],
  ] as const) {
    standIns.get(path, (context) => {
      // A missing or blank query becomes an empty text, with which every name starts, so the whole
      // list is returned. "lo" finds only London among the towns.
      const wanted = context.req.query('query')?.trim().toLowerCase() ?? '';
      return context.json(known.filter(({ name }) => name.toLowerCase().startsWith(wanted)));
    });
  }
  standIns.route('/payment-provider', createProviderApi());
  return standIns;
}

/**
 * Only these names reach the file system. Each needs a source file of the same name in the browser
 * folder, or reading it throws.
 */
const SCRIPTS = ['map-control', 'payment-library'];

async function compile(name: string): Promise<string | undefined> {
  if (!SCRIPTS.includes(name)) return undefined;
  const source = readFileSync(new URL(`browser/${name}.ts`, import.meta.url), 'utf8');
  // The compiler takes a while to load, and most who start the demo never open a map.
  const { default: typescript } = await import('typescript');
  // Transpiling strips the types without checking them, so a type error in a browser script
  // doesn't show here.
  return typescript.transpile(source, { target: typescript.ScriptTarget.ES2022 });
}
