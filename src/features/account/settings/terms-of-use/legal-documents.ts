/*
 * Fetches the owner's terms of use and reshapes them into a uniform list, so that views can loop
 * over the documents instead of naming each field.
 */
import { inject } from '@angular/core';
import type { TermsOfUseDocument, UserTermsOfUse } from '#api/terms-of-use';
import { TermsOfUseService } from '#core/contracts/terms-of-use-service';
import { LoadedData } from '#shared/loaded-data/loaded-data';

/** A legal document and the owner's consent to it. */
export interface LegalDocument {
  readonly headline: string;
  /** A resource key with the placeholder DATE. */
  readonly acceptedText: string;
  /**
   * Null when there is no date of consent, which is separate from isValid: the two come from
   * different fields.
   */
  readonly agreementDate: string | null;
  readonly isValid: boolean;
  readonly document: TermsOfUseDocument | null;
}

/**
 * Must be called in an injection context. Each call creates its own LoadedData, so callers share
 * no state.
 */
export function loadLegalDocuments(): LoadedData<LegalDocument[]> {
  const termsOfUseService = inject(TermsOfUseService);
  return new LoadedData(async () => toLegalDocuments(await termsOfUseService.getUserTermsOfUse()));
}

function toLegalDocuments(terms: UserTermsOfUse): LegalDocument[] {
  // The order here is the order on screen: licence agreement first, then the privacy policy. The
  // headlines serve as track keys.
  return [
    {
      headline:
        'kalmio.ui.dashboard-account.account-terms-of-use-edit.end-user-license-agreement.headline',
      acceptedText:
        'kalmio.ui.dashboard-account.account-terms-of-use-edit.end-user-license-agreement-accepted-date.headline',
      agreementDate: terms.eulaAgreementDate,
      isValid: terms.isEulaValid,
      document: terms.eula,
    },
    {
      headline:
        'kalmio.ui.dashboard-account.account-terms-of-use-edit.data-protection-declaration.headline',
      acceptedText:
        'kalmio.ui.dashboard-account.account-terms-of-use-edit.data-protection-declaration-accepted-date.headline',
      agreementDate: terms.privacyPolicyAgreementDate,
      isValid: terms.isPrivacyPolicyValid,
      document: terms.privacyPolicy,
    },
  ];
}
