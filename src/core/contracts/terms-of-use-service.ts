import type { Observable } from 'rxjs';
import type { TermsOfUse, TermsOfUseDocument, UserTermsOfUse } from '#api/terms-of-use';

/** The header and footer of the terms-of-use page; null shows nothing. */
export interface TermsOfUseTemplates {
  header: unknown;
  footer: unknown;
}

/** The licence agreement and the privacy policy, and the owner's consent to them. */
export abstract class TermsOfUseService {
  abstract getTemplates(): TermsOfUseTemplates;
  abstract setTemplate(header: unknown, footer: unknown): void;
  abstract clearTemplate(): void;
  abstract logoutUserWhenTermsOfUseNotAccepted(): Promise<void>;
  abstract getCurrentTermsOfUse(): Observable<TermsOfUse>;
  abstract getUserTermsOfUse(): Promise<UserTermsOfUse>;
  abstract acceptTermsOfUse(eula?: string, privacyPolicy?: string): Promise<void>;
  /** Opens a document in the reader's language. */
  abstract open(document: TermsOfUseDocument): void;
  abstract userAcceptedTermsOfUse(): Promise<boolean>;
}
