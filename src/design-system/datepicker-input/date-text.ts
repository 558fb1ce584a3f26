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

/** Formats a date in the current culture's short format. */
export const formatDate = (date: Date): string => dayjs(date).format('L');

/** Parses a date in that format, with or without leading zeros. Any other text gives an invalid date. */
export function parseDate(text: string): Date | null {
  const written = text.replace(/\s/g, '');
  if (!written) return null;
  const padded = written.replace(/\d+/g, (digits) => digits.padStart(2, '0'));
  return dayjs(padded, 'L', true).toDate();
}
