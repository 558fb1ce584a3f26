import { createHash } from 'node:crypto';
import {
  existsSync,
  globSync,
  mkdirSync,
  readFileSync,
  renameSync,
  rmSync,
  writeFileSync,
} from 'node:fs';
import { dirname, join } from 'node:path';

/** Draws the pictures into `public/`, unless nothing that they are made of has changed. */
const TARGET = 'public';
const INPUTS = [
  'tools/illustrations/**/*.ts',
  'tools/path-data.ts',
  'src/core/models/assets/*.ts',
  'src/base/culture.ts',
  'package-lock.json',
];
const MEMORY = 'node_modules/.cache/kalmio/illustrations.json';

interface Memory {
  inputs: string;
  files: string[];
}

const last: Memory = existsSync(MEMORY)
  ? JSON.parse(readFileSync(MEMORY, 'utf8'))
  : { inputs: '', files: [] };
const inputs = hashOfInputs();

if (last.inputs !== inputs || !last.files.every((file) => existsSync(file))) {
  const files = await draw();
  last.files
    .filter((file) => !files.includes(file))
    .forEach((file) => rmSync(file, { force: true }));
  remember({ inputs, files });
  console.log(`${files.length} pictures`);
}

function hashOfInputs(): string {
  const hash = createHash('sha256');
  for (const file of globSync(INPUTS).sort()) hash.update(file).update(readFileSync(file));
  return hash.digest('hex');
}

/** The drawings are imported lazily, because loading them takes a second. */
async function draw(): Promise<string[]> {
  const { assets } = await import('./assets.ts');
  return [...assets()].map(([path, content]) => {
    const file = join(TARGET, path);
    mkdirSync(dirname(file), { recursive: true });
    writeFileSync(file, content);
    return file;
  });
}

/** Writes to a temporary file and renames it, so that an interrupted build leaves no partial file. */
function remember(memory: Memory): void {
  mkdirSync(dirname(MEMORY), { recursive: true });
  writeFileSync(`${MEMORY}.new`, JSON.stringify(memory));
  renameSync(`${MEMORY}.new`, MEMORY);
}
