import { registerLocaleData } from '@angular/common';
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

type Locales = Promise<[dates: unknown, numbers: { default: unknown }]>;

/** Loaders by date locale. American English is built into both libraries. */
const LOCALES: Readonly<Record<string, () => Locales>> = {
  de: () => Promise.all([import('dayjs/esm/locale/de'), import('@angular/common/locales/de')]),
  'en-gb': () =>
    Promise.all([import('dayjs/esm/locale/en-gb'), import('@angular/common/locales/en-GB')]),
  fr: () => Promise.all([import('dayjs/esm/locale/fr'), import('@angular/common/locales/fr')]),
  nl: () => Promise.all([import('dayjs/esm/locale/nl'), import('@angular/common/locales/nl')]),
  nb: () => Promise.all([import('dayjs/esm/locale/nb'), import('@angular/common/locales/nb')]),
};

/**
 * Loads the culture's date and number locales, and the date library. Returns a function that activates them.
 */
export async function loadConventions(culture: Culture): Promise<() => void> {
  const dateLocale = CultureDateLocales[culture];
  const [dates, locales] = await Promise.all([
    import('#base/dates/dayjs'),
    LOCALES[dateLocale]?.(),
  ]);
  return () => {
    if (locales) registerLocaleData(locales[1].default, culture);
    dates.default.locale(dateLocale);
  };
}
