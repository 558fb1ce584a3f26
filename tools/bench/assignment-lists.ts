import { build } from 'esbuild';
import type { Measurement } from './bench.ts';

const SOURCE = 'src/core/models/assignments/assignment-list.bench.ts';

/** What the domain model needs to turn an owner's plans into the lists of the tasks pages. */
export async function measureAssignmentLists(): Promise<Measurement> {
  const { outputFiles } = await build({
    entryPoints: [SOURCE],
    bundle: true,
    format: 'esm',
    platform: 'node',
    write: false,
  });
  const code = Buffer.from(outputFiles[0].contents).toString('base64');
  const bench = (await import(`data:text/javascript;base64,${code}`)) as {
    measureAssignmentLists(): Measurement;
  };
  // The first round is for the compiler: a session of the app has run this code before.
  bench.measureAssignmentLists();
  return bench.measureAssignmentLists();
}
