/*
 * Compares the translation tables with the keys named in the sources, as soon as it is run. The
 * tables are read first; their rows are checked singly and against each other, then the source
 * files are searched for keys without a text. Faults are gathered in one list, so a single run
 * reports them together before it exits with 1.
 */
import { existsSync, globSync, readFileSync } from 'node:fs';
import { CULTURES, readTranslations, type Translation } from './translation-files.ts';

/**
 * Fails when a key that the application or the demo backend names lacks a text in any culture, or
 * when the translators' tables contradict themselves.
 */
const KEY_FORM = /^(kalmio|referencedata)(\.[a-z0-9_-]+){2,}$/;
/**
 * Needs two segments after the prefix: "kalmio.ui" is passed over. The optional tail keeps a final
 * "." or "${", by which findUnknownKeys recognises a beginning.
 */
const NAMED_KEY = /(?<=['"`])(?:kalmio|referencedata)(?:\.[\w-]+){2,}\.?(\$\{)?/gi;

/**
 * Sorted and without repeats, so word order may differ between languages. A name ends at "|" or
 * "}": "{{ name | x }}" gives "name".
 */
const placeholdersOf = (text: string): string =>
  [...new Set(text.match(/\{\{[^}|]*/g)?.map((start) => start.slice(2).trim()))].sort().join(', ');

function checkTranslation({ key, texts }: Translation): string[] {
  const missing = CULTURES.filter((culture) => !texts[culture]);
  const expected = placeholdersOf(texts['de-DE']);
  const deviating = CULTURES.filter((culture) => placeholdersOf(texts[culture]) !== expected);
  // A missing text is left out of the deviations, or one empty cell would be reported twice.
  return [
    ...(KEY_FORM.test(key) ? [] : ['is no resource key']),
    ...missing.map((culture) => `has no text in ${culture}`),
    ...deviating
      .filter((culture) => !missing.includes(culture))
      .map(
        (culture) =>
          `has the placeholders [${placeholdersOf(texts[culture])}] in ${culture}, [${expected}] in de-DE`,
      ),
  ];
}

function findDuplicates(translations: readonly Translation[]): string[] {
  const paths = new Map<string, Translation>();
  return translations.flatMap((translation) => {
    // Keys that differ only in "-" and "_" collide: "a.b-c" and "a.b_c" both become "a.b_c".
    const path = translation.key.replaceAll('-', '_');
    const former = paths.get(path);
    paths.set(path, translation);
    return former
      ? [`${translation.file}: ${translation.key} stands in ${former.file} too, as ${former.key}`]
      : [];
  });
}

/** A literal that ends in "." or before "${" is the beginning of keys that are put together. */
function findUnknownKeys(file: string, keys: ReadonlySet<string>): string[] {
  const named = readFileSync(file, 'utf8').matchAll(NAMED_KEY);
  return [...new Set([...named].map(([literal]) => literal.toLowerCase()))]
    .filter((literal) => {
      const stem = literal.replace('${', '');
      const isBeginning = stem !== literal || stem.endsWith('.');
      // For "kalmio.ui.state.${" one key starting with "kalmio.ui.state." is enough; a whole
      // literal must match exactly.
      return !(isBeginning ? [...keys].some((key) => key.startsWith(stem)) : keys.has(stem));
    })
    .map((literal) => `${file}: ${literal} has no text`);
}

const translations = readTranslations();
const keys = new Set(translations.map(({ key }) => key));
const sources = ['src', 'demo']
  .filter((folder) => existsSync(folder))
  .flatMap((folder) => globSync(`${folder}/**/*.{ts,html}`))
  .filter((file) => !file.endsWith('.spec.ts') && !file.includes('i18n/generated'));

const faults = [
  ...translations.flatMap((translation) =>
    checkTranslation(translation).map(
      (fault) => `${translation.file}: ${translation.key} ${fault}`,
    ),
  ),
  ...findDuplicates(translations),
  ...sources.flatMap((file) => findUnknownKeys(file, keys)),
];

for (const fault of faults) console.error(fault);
if (faults.length) process.exit(1);
console.log(`${keys.size} texts are complete; ${sources.length} files name only these`);
