import { registerLocaleData } from '@angular/common';
import { Culture } from '#base/culture';
import { closestCulture } from './closest-culture';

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

type Conventions = Promise<[dates: unknown, numbers: { default: unknown }]>;

/** By date locale. Both libraries know American English from the start. */
const CONVENTIONS: Readonly<Record<string, () => Conventions>> = {
  de: () => Promise.all([import('dayjs/esm/locale/de'), import('@angular/common/locales/de')]),
  'en-gb': () =>
    Promise.all([import('dayjs/esm/locale/en-gb'), import('@angular/common/locales/en-GB')]),
  fr: () => Promise.all([import('dayjs/esm/locale/fr'), import('@angular/common/locales/fr')]),
  nl: () => Promise.all([import('dayjs/esm/locale/nl'), import('@angular/common/locales/nl')]),
  nb: () => Promise.all([import('dayjs/esm/locale/nb'), import('@angular/common/locales/nb')]),
};

/**
 * Fetches the culture's conventions for dates and numbers and makes the framework know them under
 * the culture's tag. Answers the name of the date library's locale.
 */
export async function loadCultureLocale(culture: string): Promise<string> {
  const dateLocale = CultureDateLocales[closestCulture(culture)];
  const conventions = await CONVENTIONS[dateLocale]?.();
  if (conventions) registerLocaleData(conventions[1].default, culture);
  return dateLocale;
}
