import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { brotliCompressSync } from 'node:zlib';
import type { Measurement } from './bench.ts';

interface Chunk {
  readonly entryPoint?: string;
  readonly inputs: Readonly<Record<string, unknown>>;
  readonly imports: readonly { readonly path: string; readonly kind: string }[];
}

const APPLICATION = 'dist';
/** What the browser must have before the login page shows. */
const FIRST_SCREEN = ['src/main.ts', 'src/features/account-access/login/login-page.ts'];
/** Home's own code. The timeline lies in chunks of its own, because other pages use it too. */
const IS_OF_HOME = /^src\/features\/(dashboards\/home|timeline)\//;
const IS_PAGE = /^src\/(app|features)\//;

const kilobytes = (file: string): number =>
  brotliCompressSync(readFileSync(join(APPLICATION, file))).byteLength / 1000;

/** What has to be fetched for the first screen, and for the heaviest page after it. */
export function measureBundles(): Measurement[] {
  const stats = readFileSync(join(APPLICATION, 'browser-stats.json'), 'utf8');
  const chunks = Object.entries((JSON.parse(stats) as { outputs: Record<string, Chunk> }).outputs);
  const chunkOf = new Map(chunks.map(([file, { entryPoint }]) => [entryPoint, file]));
  const importsOf = new Map(
    chunks.map(([file, { imports }]) => [
      file,
      imports.filter(({ kind }) => kind === 'import-statement').map(({ path }) => path),
    ]),
  );

  const needed = new Set<string>();
  const need = (file: string | undefined): void => {
    if (!file || needed.has(file)) return;
    needed.add(file);
    importsOf.get(file)?.forEach(need);
  };
  FIRST_SCREEN.forEach((entryPoint) => need(chunkOf.get(entryPoint)));

  const pages = [...chunkOf]
    .filter(([entryPoint]) => entryPoint && IS_PAGE.test(entryPoint))
    .map(([entryPoint = '', file]) => ({ name: entryPoint, size: kilobytes(file) }))
    .sort((a, b) => b.size - a.size);

  return [
    {
      what: 'initial JavaScript (Brotli)',
      value: [...needed].reduce((sum, file) => sum + kilobytes(file), 0),
      unit: 'kB',
      limit: 130,
    },
    {
      what: 'home with its timeline (Brotli)',
      value: chunks
        .filter(([, { inputs }]) => Object.keys(inputs).some((input) => IS_OF_HOME.test(input)))
        .reduce((sum, [file]) => sum + kilobytes(file), 0),
      unit: 'kB',
      limit: 30,
    },
    {
      what: `heaviest page, ${pages[0].name.split('/').pop()} (Brotli)`,
      value: pages[0].size,
      unit: 'kB',
      limit: 30,
    },
  ];
}
