import { readFileSync } from 'node:fs';

/** Where `npm run build` leaves the bundler's report. It is no part of the application. */
export const BUILD_STATS = '.angular/browser-stats.json';

/** The sources that the browser needs before the login form shows, apart from its texts. */
export const LOGIN_SOURCES = ['src/main.ts', 'src/features/account-access/login/login-page.ts'];

/** The sources that are loaded with `import()` on the way to any page of an owner. */
export const FRAME_SOURCES = [
  'src/base/dates/dayjs.ts',
  'src/app/routes/feature-routes.ts',
  'src/app/routes/dashboard-routes.ts',
  'src/app/dashboard/dashboard.ts',
];

export const HOME_SOURCE = 'src/features/dashboards/home/user-dashboard.ts';

interface Import {
  readonly path: string;
  readonly kind: string;
}

export interface BuildStats {
  /** By source file. */
  readonly inputs: Readonly<Record<string, { readonly imports: readonly Import[] }>>;
  /** By built file. */
  readonly outputs: Readonly<Record<string, Chunk>>;
}

interface Chunk {
  readonly entryPoint?: string;
  readonly inputs: Readonly<Record<string, unknown>>;
  readonly imports: readonly Import[];
}

export const readBuildStats = (): BuildStats => JSON.parse(readFileSync(BUILD_STATS, 'utf8'));

/** The built file that an `import()` of the source fetches. */
function chunkOf({ outputs }: BuildStats, source: string): string {
  const file = Object.keys(outputs).find((name) => outputs[name].entryPoint === source);
  if (!file) throw new Error(`The build has no chunk that starts at ${source}.`);
  return file;
}

/** The built files that must be there before the sources can run, without those that `loaded` needs too. */
export function chunksFor(
  stats: BuildStats,
  sources: readonly string[],
  loaded: readonly string[] = [],
): string[] {
  const files = new Set(sources.map((source) => chunkOf(stats, source)));
  // Iterating a set also visits what is added meanwhile.
  for (const file of files) {
    for (const { path, kind } of stats.outputs[file].imports) {
      if (kind === 'import-statement') files.add(path);
    }
  }
  const present = loaded.length ? chunksFor(stats, loaded) : [];
  return [...files].filter((file) => !present.includes(file));
}
