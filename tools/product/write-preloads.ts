import { mkdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';
import {
  BUILD_STATS,
  chunksFor,
  FRAME_SOURCES,
  HOME_SOURCE,
  LOGIN_SOURCES,
  readBuildStats,
} from './chunks.ts';

/**
 * The last step of the build. A browser learns of a module's imports only when that module has arrived,
 * which costs a round trip for each level. So index.html lists them all: those of the login page as
 * preloads, and those of home in a template, which `preloadHome` activates once there is a session.
 */
const FOLDER = process.argv[2] ?? 'dist';
const PAGE = `${FOLDER}/index.html`;

mkdirSync(dirname(BUILD_STATS), { recursive: true });
renameSync(`${FOLDER}/browser-stats.json`, BUILD_STATS);
const stats = readBuildStats();

const links = (files: readonly string[]): string =>
  files.map((file) => `<link rel="modulepreload" href="${file}">`).join('');
const login = links(chunksFor(stats, LOGIN_SOURCES));
const home = links(chunksFor(stats, [...FRAME_SOURCES, HOME_SOURCE], LOGIN_SOURCES));

const preloads = `${login}<template id="home-preloads">${home}</template>`;
writeFileSync(PAGE, readFileSync(PAGE, 'utf8').replace('</head>', `${preloads}</head>`));
