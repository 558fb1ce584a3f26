/*
 * Gives each document's version and a link template with a `{culture}` placeholder.
 */
import type { TermsOfUse } from '#api/terms-of-use';

export const CURRENT_TERMS: TermsOfUse = {
  eula: { version: 'eula-4', uri: '/demo/terms/{culture}/eula' },
  privacyPolicy: { version: 'privacy-7', uri: '/demo/terms/{culture}/privacy' },
};
