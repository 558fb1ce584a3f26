/*
 * Shows the current terms and records which of them an owner has agreed to. The agreement is kept
 * in owner.terms, which is changed in place.
 */
import type { TermsOfUseBackendService } from '#api/terms-of-use';
import { daysFromNow } from '../world/clock.ts';
import { CURRENT_TERMS } from '../world/terms.ts';
import type { Operations } from './operations.ts';

export const termsOfUse: Operations<TermsOfUseBackendService> = {
  getCurrentTermsOfUse: {
    endpoint: 'GET /api/terms-of-use/current-terms-of-use',
    anonymous: true,
    answer: () => CURRENT_TERMS,
  },
  getTermsOfUseForUser: {
    endpoint: 'GET /api/terms-of-use/terms-of-use-for-user',
    answer: ({ owner }) => owner.terms,
  },
  updateTermsOfUse: {
    endpoint: 'PUT /api/terms-of-use/terms-of-use',
    query: ['eula', 'privacyPolicy'],
    answer({ owner, optional }) {
      const { eula, privacyPolicy } = CURRENT_TERMS;
      // The two documents are handled independently. Agreement counts only for the current
      // version: another version, or none, leaves that part as it was, without an error. The first
      // operand covers terms that have no such document.
      if (eula && optional('eula') === eula.version) {
        Object.assign(owner.terms, { eula, isEulaValid: true, eulaAgreementDate: daysFromNow(0) });
      }
      if (privacyPolicy && optional('privacyPolicy') === privacyPolicy.version) {
        Object.assign(owner.terms, {
          privacyPolicy,
          isPrivacyPolicyValid: true,
          privacyPolicyAgreementDate: daysFromNow(0),
        });
      }
    },
  },
};
