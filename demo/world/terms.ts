import type { TermsOfUse } from '#api/terms-of-use';

export const CURRENT_TERMS: TermsOfUse = {
  eula: { version: 'eula-4', uri: 'https://kalmio.example/{culture}/terms' },
  privacyPolicy: { version: 'privacy-7', uri: 'https://kalmio.example/{culture}/privacy' },
};
