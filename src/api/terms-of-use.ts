import { Service } from '@angular/core';
import type { Observable } from 'rxjs';
import { RestBackendService, type Session, type SessionToken } from './rest-backend-service';

export interface TermsOfUseDocument {
  version: string;
  /** The URL of the text; `{culture}` is a placeholder for the reader's culture. */
  uri: string;
}

/** The documents that are in force. */
export interface TermsOfUse {
  eula: TermsOfUseDocument | null;
  privacyPolicy: TermsOfUseDocument | null;
}

/** What the owner has accepted; valid means: the version that is in force. */
export interface UserTermsOfUse extends TermsOfUse {
  isEulaValid: boolean;
  isPrivacyPolicyValid: boolean;
  eulaAgreementDate: string | null;
  privacyPolicyAgreementDate: string | null;
}

@Service()
export class TermsOfUseBackendService extends RestBackendService {
  getCurrentTermsOfUse(apiVersion: string): Observable<TermsOfUse> {
    return this.request('GET /api/terms-of-use/current-terms-of-use', 'getCurrentTermsOfUse', {
      apiVersion,
    });
  }

  getTermsOfUseForUser(...session: Session): Observable<UserTermsOfUse> {
    return this.request('GET /api/terms-of-use/terms-of-use-for-user', 'getTermsOfUseForUser', {
      session,
    });
  }

  updateTermsOfUse(
    apiVersion: string,
    authorization: SessionToken,
    eula?: string,
    privacyPolicy?: string,
  ): Observable<void> {
    return this.command('PUT /api/terms-of-use/terms-of-use', 'updateTermsOfUse', {
      session: [apiVersion, authorization],
      query: { eula, privacyPolicy },
    });
  }
}
