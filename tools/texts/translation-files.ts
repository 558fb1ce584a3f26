import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import Papa from 'papaparse';

const FOLDER = 'src/i18n/texts';

export const CULTURES = ['de-DE', 'en-GB', 'en-US', 'fr-FR', 'nl-NL', 'nb-NO'] as const;
export type TextCulture = (typeof CULTURES)[number];

export interface Translation {
  readonly file: string;
  readonly key: string;
  readonly texts: Readonly<Record<TextCulture, string>>;
}

type Row = Record<'key' | TextCulture, string>;

/** The translators' tables: a row for each text, a column for each culture. */
export function readTranslations(): Translation[] {
  return readdirSync(FOLDER)
    .filter((name) => name.endsWith('.tsv'))
    .flatMap((name) => readFile(join(FOLDER, name)))
    .sort((a, b) => (a.key < b.key ? -1 : 1));
}

function readFile(file: string): Translation[] {
  const { data, errors } = Papa.parse<Row>(readFileSync(file, 'utf8'), {
    header: true,
    delimiter: '\t',
    skipEmptyLines: true,
  });
  // The parser counts rows from 0 without the header; an editor counts lines from 1 with it.
  const [error] = errors;
  if (error) throw new Error(`${file}:${(error.row ?? 0) + 2}: ${error.message}`);
  return data.map(({ key, ...texts }) => ({
    file,
    key,
    texts: {
      ...texts,
      // An empty cell of American English means: the same as British English.
      'en-US': texts['en-US'] || texts['en-GB'],
      'fr-FR': keepFrenchMarksOnTheLine(texts['fr-FR']),
    },
  }));
}

/** French sets a blank beside some marks, where no line may break. Template tags stay as they are. */
function keepFrenchMarksOnTheLine(text: string): string {
  return text.replace(/( (?=[?!:;»])|(?<=«) )(?![^{]*[%}]\})/g, '\u00a0');
}
