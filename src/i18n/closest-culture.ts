import { Culture } from '#base/culture';

/** The language part of a tag: "en" of "EN-gb". */
export const languageOf = (tag: string): string => tag.split('-')[0].toLowerCase();

/**
 * The culture whose texts and conventions serve the tag: its own, else one of the same language.
 * Accounts can carry tags such as "fr-BE", for which there is no culture of its own.
 */
export function closestCulture(tag: string): Culture {
  const cultures = Object.values(Culture);
  return (
    cultures.find((culture) => culture === tag) ??
    cultures.find((culture) => languageOf(culture) === languageOf(tag)) ??
    Culture.Development
  );
}
