import { Culture } from '#base/culture';

/** The date library's locale name for each culture. */
export const CultureDateLocales: Readonly<Record<Culture, string>> = {
  [Culture.Development]: 'de',
  [Culture.de_DE]: 'de',
  [Culture.en_GB]: 'en-gb',
  [Culture.en_US]: 'en',
  [Culture.fr_FR]: 'fr',
  [Culture.nl_NL]: 'nl',
  [Culture.nb_NO]: 'nb',
};

/** Loaders by date locale. American English is built into the date library. */
const LOCALES: Readonly<Record<string, () => Promise<unknown>>> = {
  de: () => import('dayjs/esm/locale/de'),
  'en-gb': () => import('dayjs/esm/locale/en-gb'),
  fr: () => import('dayjs/esm/locale/fr'),
  nl: async () => {
    const { default: dutch } = await import('dayjs/esm/locale/nl');
    // With common hyphens, lines would break within a date.
    dutch.formats.L = 'DD\u2011MM\u2011YYYY';
  },
  nb: () => import('dayjs/esm/locale/nb'),
};

/**
 * Fetches the date library and the culture's conventions for dates, and returns the function that
 * switches to them. Numbers need nothing: the browser's `Intl` formats them.
 */
export async function loadConventions(culture: Culture): Promise<() => void> {
  const dateLocale = CultureDateLocales[culture];
  const [dates] = await Promise.all([import('#base/dates/dayjs'), LOCALES[dateLocale]?.()]);
  return () => dates.default.locale(dateLocale);
}
