import type { TermsOfUse } from '#api/terms-of-use';

/** The versions of the documents that the owner has accepted, as the backend expects them. */
export interface AcceptedVersions {
  readonly eula: string;
  readonly privacyPolicy: string;
}

export function versionsOf(terms: TermsOfUse | null): AcceptedVersions | null {
  const { eula, privacyPolicy } = terms ?? {};
  if (!eula?.version || !privacyPolicy?.version) return null;
  return { eula: eula.version, privacyPolicy: privacyPolicy.version };
}
