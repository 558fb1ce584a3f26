import { mkdirSync, writeFileSync } from 'node:fs';
import { CULTURES, readTranslations } from './translation-files.ts';

/**
 * Turns the translators' tables into one module for each culture, which the application loads on
 * demand, and into the tree of all keys.
 */
const TARGET = 'src/i18n/generated';

interface KeyTree {
  [segment: string]: KeyTree | string;
}

/** Nests the keys by their segments. A key that is also the stem of longer keys stays a group. */
function keyTree(keys: readonly string[]): KeyTree {
  const root: KeyTree = {};
  for (const key of keys) {
    const path = key.replaceAll('-', '_').split('.');
    const leaf = path.pop() as string;
    let group = root;
    for (const segment of path) {
      if (typeof group[segment] !== 'object') group[segment] = {};
      group = group[segment];
    }
    group[leaf] ??= key;
  }
  return root;
}

// The backend composes its messages itself; the application never shows these texts.
const translations = readTranslations().filter(({ key }) => !key.startsWith('kalmio.messaging.'));
const json = (value: unknown): string => JSON.stringify(value, null, 1);

mkdirSync(TARGET, { recursive: true });
for (const culture of CULTURES) {
  const table = Object.fromEntries(
    translations.map(({ key, texts }) => [key, texts[culture] || null]),
  );
  writeFileSync(
    `${TARGET}/${culture.toLowerCase()}.ts`,
    `import type { TranslationTable } from '../translation-tables';

const table: TranslationTable = ${json(table)};
export default table;
`,
  );
}
writeFileSync(
  `${TARGET}/resources.ts`,
  `/** Every resource key at the path of its segments. */
export const RESOURCES = ${json(keyTree(translations.map(({ key }) => key)))} as const;
`,
);
console.log(`${translations.length} texts in ${CULTURES.length} cultures`);
