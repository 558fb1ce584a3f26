import dayjs from '#base/dates/dayjs';
import { Culture } from '#base/culture';

/** The placeholder of an empty date field: the culture's date format. */
export const DATE_PLACEHOLDERS: Readonly<Record<Culture, string>> = {
  [Culture.de_DE]: 'dd.mm.yyyy',
  [Culture.en_US]: 'mm/dd/yyyy',
  [Culture.en_GB]: 'dd/mm/yyyy',
  [Culture.nl_NL]: 'dd-mm-yyyy',
  [Culture.fr_FR]: 'dd/mm/yyyy',
  [Culture.nb_NO]: 'dd.mm.yyyy',
  [Culture.Development]: 'dd/mm/yyyy',
};

/**
 * Parses a date as `formatShortDate` writes it, with or without leading zeros. Any other text gives an invalid
 * date.
 */
export function parseDate(text: string): Date | null {
  // Dutch dates are written with non-breaking hyphens, and typed with common ones.
  const written = text.replace(/\s/g, '').replaceAll('-', '\u2011');
  if (!written) return null;
  const padded = written.replace(/\d+/g, (digits) => digits.padStart(2, '0'));
  return dayjs(padded, 'L', true).toDate();
}
