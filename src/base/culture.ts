/** The supported cultures; the value is the tag that is stored and sent. */
export const Culture = {
  Development: 'xh-ZA',
  de_DE: 'de-DE',
  en_GB: 'en-GB',
  en_US: 'en-US',
  fr_FR: 'fr-FR',
  nl_NL: 'nl-NL',
  nb_NO: 'nb-NO',
} as const;

export type Culture = (typeof Culture)[keyof typeof Culture];
