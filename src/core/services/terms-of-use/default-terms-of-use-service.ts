import { inject, Injectable } from '@angular/core';
import { firstValueFrom, type Observable } from 'rxjs';
import {
  type TermsOfUse,
  TermsOfUseBackendService,
  type TermsOfUseDocument,
  type UserTermsOfUse,
} from '#api/terms-of-use';
import { CONFIG } from '#base/app-environment';
import { LanguageService } from '#i18n/language-service';
import { InAppBrowserService } from '../../contracts/in-app-browser-service';
import { LoginService } from '../../contracts/login-service';
import { TermsOfUseService, type TermsOfUseTemplates } from '../../contracts/terms-of-use-service';

@Injectable()
export class DefaultTermsOfUseService extends TermsOfUseService {
  private readonly termsOfUseBackendService = inject(TermsOfUseBackendService);
  private readonly loginService = inject(LoginService);
  private readonly languageService = inject(LanguageService);
  private readonly inAppBrowserService = inject(InAppBrowserService);
  private readonly apiVersion = inject(CONFIG).API_VERSION;
  private readonly templates: TermsOfUseTemplates = { header: null, footer: null };

  getTemplates(): TermsOfUseTemplates {
    return this.templates;
  }

  setTemplate(header: unknown, footer: unknown): void {
    Object.assign(this.templates, { header, footer });
  }

  clearTemplate(): void {
    this.setTemplate(null, null);
  }

  async logoutUserWhenTermsOfUseNotAccepted(): Promise<void> {
    if (!(await this.loginService.isLoggedIn())) return;
    const isAccepted = await this.userAcceptedTermsOfUse().catch(() => false);
    if (!isAccepted) await this.loginService.logoutUser(true, false);
  }

  getCurrentTermsOfUse(): Observable<TermsOfUse> {
    return this.termsOfUseBackendService.getCurrentTermsOfUse(this.apiVersion);
  }

  async getUserTermsOfUse(): Promise<UserTermsOfUse> {
    return firstValueFrom(
      this.termsOfUseBackendService.getTermsOfUseForUser(
        this.apiVersion,
        this.loginService.getToken(),
      ),
    );
  }

  async acceptTermsOfUse(eula?: string, privacyPolicy?: string): Promise<void> {
    await firstValueFrom(
      this.termsOfUseBackendService.updateTermsOfUse(
        this.apiVersion,
        this.loginService.getToken(),
        eula,
        privacyPolicy,
      ),
    );
  }

  open({ uri }: TermsOfUseDocument): void {
    const culture = this.languageService.getCurrentCulture().toLowerCase();
    void this.inAppBrowserService.open(uri.replace('{culture}', culture), '_system');
  }

  async userAcceptedTermsOfUse(): Promise<boolean> {
    const { isEulaValid, isPrivacyPolicyValid } = await this.getUserTermsOfUse();
    return isEulaValid && isPrivacyPolicyValid;
  }
}
