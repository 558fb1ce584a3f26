/*
 * Reads and records which terms a user has accepted, opens the documents and keeps the header and
 * footer templates. Reading the current terms takes only the API version, whereas a user's own
 * acceptance is read and updated through the session. The logout check builds on
 * `userAcceptedTermsOfUse`, which asks the backend anew on each call.
 */
import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import {
  type TermsOfUse,
  TermsOfUseBackendService,
  type TermsOfUseDocument,
  type UserTermsOfUse,
} from '#api/terms-of-use';
import { LanguageService } from '#i18n/language-service';
import { InAppBrowserService } from '../../contracts/in-app-browser-service';
import { LoginService } from '../../contracts/login-service';
import { TermsOfUseService, type TermsOfUseTemplates } from '../../contracts/terms-of-use-service';
import { BackendSession } from '../backend-session';

@Injectable()
export class DefaultTermsOfUseService extends TermsOfUseService {
  private readonly termsOfUseBackendService = inject(TermsOfUseBackendService);
  private readonly loginService = inject(LoginService);
  private readonly languageService = inject(LanguageService);
  private readonly inAppBrowserService = inject(InAppBrowserService);
  private readonly session = inject(BackendSession);
  private readonly templates: TermsOfUseTemplates = { header: null, footer: null };

  getTemplates(): TermsOfUseTemplates {
    return this.templates;
  }

  setTemplate(header: unknown, footer: unknown): void {
    // Changes the one object in place, so whoever holds the result of `getTemplates` sees the new
    // values too.
    Object.assign(this.templates, { header, footer });
  }

  clearTemplate(): void {
    this.setTemplate(null, null);
  }

  async logoutUserWhenTermsOfUseNotAccepted(): Promise<void> {
    if (!(await this.loginService.isLoggedIn())) return;
    // A request that fails counts as not accepted, so a network error also leads to the logout.
    const isAccepted = await this.userAcceptedTermsOfUse().catch(() => false);
    if (!isAccepted) await this.loginService.logoutUser(true, false);
  }

  getCurrentTermsOfUse(): Observable<TermsOfUse> {
    return this.termsOfUseBackendService.getCurrentTermsOfUse(this.session.apiVersion);
  }

  getUserTermsOfUse(): Promise<UserTermsOfUse> {
    return this.session.promise((...session) =>
      this.termsOfUseBackendService.getTermsOfUseForUser(...session),
    );
  }

  acceptTermsOfUse(eula?: string, privacyPolicy?: string): Promise<void> {
    // The session values are spread first, and the two optional arguments take the places after
    // them.
    return this.session.promise((...session) =>
      this.termsOfUseBackendService.updateTermsOfUse(...session, eula, privacyPolicy),
    );
  }

  open({ uri }: TermsOfUseDocument): void {
    // With the culture `de-CH`, a path `/{culture}/terms` opens as `/de-ch/terms`. `replace` with
    // a string changes the first placeholder only.
    const culture = this.languageService.getCurrentCulture().toLowerCase();
    void this.inAppBrowserService.open(uri.replace('{culture}', culture), '_system');
  }

  async userAcceptedTermsOfUse(): Promise<boolean> {
    const { isEulaValid, isPrivacyPolicyValid } = await this.getUserTermsOfUse();
    // A missing field must give false: the guards compare the result strictly.
    return Boolean(isEulaValid && isPrivacyPolicyValid);
  }
}
