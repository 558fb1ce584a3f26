import { registerLocaleData } from '@angular/common';
import { Culture } from '#base/culture';

/** What the date library calls the conventions of each culture. */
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

/** By date locale. Both libraries know American English from the start. */
const LOCALES: Readonly<Record<string, () => Locales>> = {
  de: () => Promise.all([import('dayjs/esm/locale/de'), import('@angular/common/locales/de')]),
  'en-gb': () =>
    Promise.all([import('dayjs/esm/locale/en-gb'), import('@angular/common/locales/en-GB')]),
  fr: () => Promise.all([import('dayjs/esm/locale/fr'), import('@angular/common/locales/fr')]),
  nl: () => Promise.all([import('dayjs/esm/locale/nl'), import('@angular/common/locales/nl')]),
  nb: () => Promise.all([import('dayjs/esm/locale/nb'), import('@angular/common/locales/nb')]),
};

/**
 * Fetches the culture's conventions for dates and numbers, the date library included, and answers
 * what puts them into force.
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
