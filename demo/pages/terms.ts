/*
 * Renders a placeholder page for a legal document in one of five languages. TITLES decides which
 * languages and documents exist, and TEXTS must have the same languages, as its entry is used
 * without a check.
 */
import { html } from 'hono/html';
import { layout } from './layout.ts';

const TITLES: Readonly<Record<string, Readonly<Record<string, string>>>> = {
  en: { eula: 'Licence agreement', privacy: 'Privacy policy' },
  de: { eula: 'Nutzungsvereinbarung', privacy: 'Datenschutzerklärung' },
  fr: { eula: "Conditions d'utilisation", privacy: 'Politique de confidentialité' },
  nl: { eula: 'Gebruiksvoorwaarden', privacy: 'Privacybeleid' },
  nb: { eula: 'Lisensavtale', privacy: 'Personvernerklæring' },
};

const TEXTS: Readonly<Record<string, string>> = {
  en: 'This is a demonstration: here stands the text that the operator of kalmio publishes.',
  de: 'Dies ist eine Vorführung: Hier steht der Text, den der Betreiber von kalmio veröffentlicht.',
  fr: "Ceci est une démonstration : ici figure le texte publié par l'exploitant de kalmio.",
  nl: 'Dit is een demonstratie: hier staat de tekst die de exploitant van kalmio publiceert.',
  nb: 'Dette er en demonstrasjon: Her står teksten som operatøren av kalmio publiserer.',
};

/** The documents that owners accept. */
export function termsPage({ culture, document }: { culture: string; document: string }) {
  // Only the language counts, not the region: "de-CH" and "de-DE" both become "de".
  const language = culture.slice(0, 2);
  const title = TITLES[language]?.[document];
  // For an unknown language or document the title is undefined and is returned as it is, which the
  // route turns into a 404.
  return title && layout(title, html`<p>${TEXTS[language]}</p>`, language);
}
