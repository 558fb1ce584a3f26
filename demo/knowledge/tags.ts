/*
 * Holds the display names of the article tags and lists them for one language, in the order of the
 * table. Both languages have the same keys except for the last one, which contains the language
 * code itself, so a tag added to one table needs its counterpart in the other.
 */
import type { ArticleTagDto } from '#api/knowledge-db';

/** The names of the tags in the languages of the articles. */
const NAMES: Readonly<Record<string, Readonly<Record<string, string>>>> = {
  'en-GB': {
    'species-dog': 'Dogs',
    'species-cat': 'Cats',
    'species-horse': 'Horses',
    'species-rabbit': 'Rabbits',
    'species-guinea-pig': 'Guinea pigs',
    'species-livestock': 'Farm animals',
    'category-first-aid': 'First aid',
    'category-illness': 'Illness',
    'category-life-together': 'Life together',
    'category-medication': 'Medicines',
    'category-nutrition': 'Food',
    'category-parasites': 'Parasites',
    'category-prevention': 'Staying healthy',
    'author-hart': 'Dr Emily Hart',
    'author-reed': 'Dr Oliver Reed',
    'deepl-en-GB': 'Translated by machine',
  },
  'de-DE': {
    'species-dog': 'Hunde',
    'species-cat': 'Katzen',
    'species-horse': 'Pferde',
    'species-rabbit': 'Kaninchen',
    'species-guinea-pig': 'Meerschweinchen',
    'species-livestock': 'Nutztiere',
    'category-first-aid': 'Erste Hilfe',
    'category-illness': 'Krankheit',
    'category-life-together': 'Zusammenleben',
    'category-medication': 'Medikamente',
    'category-nutrition': 'Ernährung',
    'category-parasites': 'Parasiten',
    'category-prevention': 'Vorsorge',
    'author-hart': 'Dr Emily Hart',
    'author-reed': 'Dr Oliver Reed',
    'deepl-de-DE': 'Maschinell übersetzt',
  },
};

/**
 * The language must be a key of the table, such as "de-DE"; a bare "de" finds no table, and
 * Object.entries throws on undefined. The first entry for "de-DE" is species-dog with the text
 * "Hunde".
 */
export const tagsIn = (language: string): ArticleTagDto[] =>
  Object.entries(NAMES[language]).map(([tag, text]) => ({ tag, displayText: { text } }));
