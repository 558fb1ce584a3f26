import type { TermsOfUse } from '#api/terms-of-use';

/** Which documents the owner has agreed to, as the backend wants to know it. */
export interface AcceptedVersions {
  readonly eula: string;
  readonly privacyPolicy: string;
}

export function versionsOf(terms: TermsOfUse | null): AcceptedVersions | null {
  const { eula, privacyPolicy } = terms ?? {};
  if (!eula?.version || !privacyPolicy?.version) return null;
  return { eula: eula.version, privacyPolicy: privacyPolicy.version };
}
