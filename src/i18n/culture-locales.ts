import { registerLocaleData } from '@angular/common';
import { Culture } from '#base/culture';

interface CultureLocale {
  /** What the date library calls the culture's conventions. */
  readonly dateLocale: string;
  readonly load: () => Promise<[dates: unknown, numbers: { default: unknown }]>;
}

const german: CultureLocale = {
  dateLocale: 'de',
  load: () => Promise.all([import('dayjs/esm/locale/de'), import('@angular/common/locales/de')]),
};

const LOCALES: Readonly<Record<Culture, CultureLocale>> = {
  [Culture.Development]: german,
  [Culture.de_DE]: german,
  [Culture.en_GB]: {
    dateLocale: 'en-gb',
    load: () =>
      Promise.all([import('dayjs/esm/locale/en-gb'), import('@angular/common/locales/en-GB')]),
  },
  [Culture.en_US]: {
    dateLocale: 'en',
    load: () => Promise.all([import('dayjs/esm/locale/en'), import('@angular/common/locales/en')]),
  },
  [Culture.fr_FR]: {
    dateLocale: 'fr',
    load: () => Promise.all([import('dayjs/esm/locale/fr'), import('@angular/common/locales/fr')]),
  },
  [Culture.nl_NL]: {
    dateLocale: 'nl',
    load: () => Promise.all([import('dayjs/esm/locale/nl'), import('@angular/common/locales/nl')]),
  },
  [Culture.nb_NO]: {
    dateLocale: 'nb',
    load: () => Promise.all([import('dayjs/esm/locale/nb'), import('@angular/common/locales/nb')]),
  },
};

/**
 * Fetches the culture's conventions for dates and numbers and makes the framework know them under
 * the culture's tag. Answers the name of the date library's locale.
 */
export async function loadCultureLocale(culture: Culture): Promise<string> {
  const { dateLocale, load } = LOCALES[culture];
  const [, numbers] = await load();
  registerLocaleData(numbers.default, culture);
  return dateLocale;
}
