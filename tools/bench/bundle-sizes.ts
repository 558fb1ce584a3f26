/*
 * Weighs the JavaScript of the finished build without a browser. The build's statistics tell which
 * chunks belong to which sources, and the chunks are then read from `dist` and compressed.
 * Statistics and files therefore have to come from the same build.
 */
import { readFileSync } from 'node:fs';
import { basename, join } from 'node:path';
import { brotliCompressSync } from 'node:zlib';
import {
  type BuildStats,
  chunksFor,
  FRAME_SOURCES,
  LOGIN_SOURCES,
  readBuildStats,
} from '../product/chunks.ts';
import type { Measurement } from './bench.ts';

/** Home's own code. The timeline lies in chunks of its own, because other pages use it too. */
const IS_OF_HOME = /^src\/features\/(dashboards\/home|timeline)\//;
const IS_PAGE_OR_DIALOG = /^src\/(app|features)\//;
const IS_ROUTE_TABLE = /^src\/app\/routes\/.*-routes\.ts$/;

/** The JavaScript that is fetched, compressed with Brotli: at the start, and then for each page. */
export async function measureBundles(): Promise<Measurement[]> {
  const stats = readBuildStats();
  return [
    { ...sizeOf('initial JavaScript', chunksFor(stats, LOGIN_SOURCES)), limit: 130 },
    { ...homeChunks(stats), limit: 30 },
    { ...heaviestOwnChunk(stats), limit: 30 },
    sizeOf('services and frame, with all imports', chunksFor(stats, FRAME_SOURCES, LOGIN_SOURCES)),
    ...pagesWithImports(stats),
  ];
}

function homeChunks({ outputs }: BuildStats): Measurement {
  // One source from these folders is enough for a chunk to count, and then it counts with its
  // whole size.
  const files = Object.keys(outputs).filter((file) =>
    Object.keys(outputs[file].inputs).some((source) => IS_OF_HOME.test(source)),
  );
  return sizeOf('own chunks of home and timeline', files);
}

function heaviestOwnChunk({ outputs }: BuildStats): Measurement {
  // Chunks without an entry point get an empty name, which fails the test. Each chunk is weighed
  // alone, without its imports.
  return Object.entries(outputs)
    .flatMap(([file, { entryPoint = '' }]) =>
      IS_PAGE_OR_DIALOG.test(entryPoint)
        ? sizeOf(`heaviest own chunk: ${basename(entryPoint, '.ts')}`, [file])
        : [],
    )
    .sort(heaviestFirst)[0];
}

/** Each page with all that it imports, apart from the initial JavaScript. */
function pagesWithImports(stats: BuildStats): Measurement[] {
  // Pages are what the route tables import dynamically. A route table that is loaded by another is
  // dropped below, since its own pages are found through its own entry in the inputs.
  const pages = Object.entries(stats.inputs)
    .filter(([source]) => IS_ROUTE_TABLE.test(source))
    .flatMap(([, { imports }]) => imports.filter(({ kind }) => kind === 'dynamic-import'))
    .map(({ path }) => path)
    .filter(
      (source) =>
        ![...LOGIN_SOURCES, ...FRAME_SOURCES].includes(source) && !IS_ROUTE_TABLE.test(source),
    );
  // A page that several routes load is listed once.
  return [...new Set(pages)]
    .map((page) =>
      sizeOf(`${basename(page, '.ts')}, with all imports`, chunksFor(stats, [page], LOGIN_SOURCES)),
    )
    .sort(heaviestFirst);
}

function sizeOf(what: string, files: readonly string[]): Measurement {
  // Each file is compressed by itself, as it is fetched, and a kB is 1,000 bytes: files of 80,000
  // and 45,000 bytes make 125 kB.
  const bytes = files.map((file) => brotliCompressSync(readFileSync(join('dist', file))).length);
  return { what, value: bytes.reduce((sum, one) => sum + one, 0) / 1000, unit: 'kB' };
}

/**
 * Sorts in descending order.
 */
const heaviestFirst = (one: Measurement, other: Measurement): number => other.value - one.value;
