import { mkdirSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import Papa from 'papaparse';

/**
 * Turns the translators' tables in `src/i18n/texts/` (a row for each text, a column for each
 * culture) into one module for each culture, which the application loads on demand.
 */
const SOURCE = 'src/i18n/texts';
const TARGET = 'src/i18n/generated';
const CULTURES = ['de-DE', 'en-GB', 'en-US', 'fr-FR', 'nl-NL', 'nb-NO'] as const;

type Row = Record<'key' | (typeof CULTURES)[number], string>;

const rows = readdirSync(SOURCE)
  .filter((file) => file.endsWith('.tsv'))
  .flatMap((file) => {
    const { data, errors } = Papa.parse<Row>(readFileSync(join(SOURCE, file), 'utf8').trimEnd(), {
      header: true,
      delimiter: '\t',
    });
    if (errors.length) throw new Error(`${file}, row ${errors[0].row}: ${errors[0].message}`);
    return data;
  })
  .sort((a, b) => (a.key < b.key ? -1 : 1));

mkdirSync(TARGET, { recursive: true });
for (const culture of CULTURES) {
  // An empty cell of American English means: the same as British English.
  const table = Object.fromEntries(
    rows.map((row) => [row.key, row[culture] || (culture === 'en-US' ? row['en-GB'] : null)]),
  );
  const module = [
    "import type { TranslationTable } from '../translation-tables';",
    '',
    `const table: TranslationTable = ${JSON.stringify(table, null, 1)};`,
    'export default table;',
    '',
  ];
  writeFileSync(join(TARGET, `${culture.toLowerCase()}.ts`), module.join('\n'));
}
console.log(`${rows.length} texts in ${CULTURES.length} cultures`);
