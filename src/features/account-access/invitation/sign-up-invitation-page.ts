/*
 * Leads an invited client from the link to a usable account. Opening the page asks the backend for
 * the state of the link, which either decides the outcome at once or supplies the data for the
 * form. The form's result is kept until the terms are accepted, and is then sent with the accepted
 * versions through the same service method. Both answers pass through `follow`, which turns the
 * backend's flags into a step or a navigation, so a new kind of answer needs to be handled there
 * for both.
 */
import { Component, inject, input, signal, viewChild } from '@angular/core';
import { Router } from '@angular/router';
import { combineLatest, firstValueFrom } from 'rxjs';
import type { PmsRegistrationResponseModel } from '#api/account';
import type { UserDto } from '#api/user';
import { UtcDateConverter } from '#base/dates/utc-date-converter';
import { AccountService } from '#core/contracts/account-service';
import { CommonService } from '#core/contracts/common-service';
import { LoginService } from '#core/contracts/login-service';
import { TermsOfUseService } from '#core/contracts/terms-of-use-service';
import { AppRoutePaths } from '#core/route-paths/app-route-paths';
import { KuiButtonComponent } from '#design-system/button/button';
import { TranslatePipe } from '#i18n/translate-pipe';
import { LoadedData } from '#shared/loaded-data/loaded-data';
import { SendState } from '#shared/save-state/send-state';
import { DashboardButtonComponent } from '../result-panel/dashboard-button';
import { InvalidLinkComponent } from '../result-panel/invalid-link';
import { ResultPanelComponent } from '../result-panel/result-panel';
import type { AcceptedVersions } from '../terms-of-use/accepted-versions';
import { TermsStepComponent } from '../terms-of-use/terms-step';
import { type FullUserData, SignUpFullUserDataComponent } from './sign-up-full-user-data';
import { WaitingPageComponent } from '../waiting-page/waiting-page';

/**
 * Opening the link can end in 'linked', 'success' or 'error'; sending the data can end in
 * 'success', 'account-exists' or 'error'.
 */
type SignUpInvitationStep =
  'full-user-data' | 'terms-of-use' | 'success' | 'linked' | 'account-exists' | 'error';

/**
 * The page for a practice's invitation: it completes a new account, or links a known owner to the practice.
 */
@Component({
  selector: 'kal-sign-up-invitation-page',
  imports: [
    DashboardButtonComponent,
    InvalidLinkComponent,
    KuiButtonComponent,
    ResultPanelComponent,
    SignUpFullUserDataComponent,
    TermsStepComponent,
    TranslatePipe,
    WaitingPageComponent,
  ],
  templateUrl: './sign-up-invitation-page.html',
})
export default class SignUpInvitationPageComponent {
  private readonly router = inject(Router);
  private readonly commonService = inject(CommonService);
  private readonly termsOfUseService = inject(TermsOfUseService);
  private readonly accountService = inject(AccountService);
  private readonly loginService = inject(LoginService);

  readonly emailLink = input('');

  protected readonly $currentStep = signal<SignUpInvitationStep>('full-user-data');
  /**
   * While this is null, `requestEmailConfirmation` sends nothing.
   */
  protected readonly $fullUserData = signal<FullUserData | null>(null);
  protected readonly saving = new SendState({ overlay: false });

  /** The invitation to fill in; null when the link needs no form. */
  protected readonly invitation = new LoadedData(() => this.openInvitation());

  private readonly page = viewChild.required(WaitingPageComponent);

  protected async requestEmailConfirmation(versions: AcceptedVersions): Promise<void> {
    const userData = this.$fullUserData();
    if (!userData) return;
    await this.saving.run(async () => {
      // `checkLink` makes the same call with nulls to ask about the link; here the client id,
      // password, versions and data are filled in.
      const answer = await this.accountService.verifyPmsRegistration(
        await this.loginService.getClientId(),
        this.emailLink(),
        userData.password,
        versions.eula,
        versions.privacyPolicy,
        userData.address,
        userData.user,
      );
      // The same invitation may have been completed on another device, or by a request whose answer was lost.
      if (answer.dashboardRedirectRequired && !(await this.loginService.isLoggedIn())) {
        const email = this.invitation.value()?.email ?? '';
        // The password just entered tells the cases apart: if it logs the client in, the account
        // is usable and counts as a success; without a token the account exists already under
        // other credentials.
        const { token } = await this.loginService.loginUser({ email, password: userData.password });
        this.goTo(token ? 'success' : 'account-exists');
        return;
      }
      const isDecided = await this.follow(answer, 'success');
      // An answer without any known flag would otherwise end the run with no visible change.
      if (!isDecided) throw new Error('The invitation was neither accepted nor refused');
    });
  }

  private async openInvitation() {
    const invitation = await this.checkLink();
    if (!invitation) return null;
    // `combineLatest` emits once each source has delivered a value, and the first such set is
    // enough. If one source fails, the whole invitation fails to load.
    const choices = await firstValueFrom(
      combineLatest({
        countries: this.commonService.onCountries(),
        salutations: this.commonService.onSalutations(),
        localizations: this.commonService.onCultures(),
        passwordRules: this.commonService.onPasswordRules(),
        termsOfUse: this.termsOfUseService.getCurrentTermsOfUse(),
      }),
    );
    return { ...invitation, ...choices };
  }

  /** Requests the state of the link. Returns null when there is nothing left to fill in. */
  private async checkLink() {
    const answer = await this.accountService.verifyPmsRegistration(
      null,
      this.emailLink(),
      null,
      null,
      null,
      null,
      null,
    );
    // A success without any data sent means that a known owner has been linked, so no form is
    // needed.
    if (await this.follow(answer, 'linked')) return null;
    const { userEmail, userModel, userAddressModel } = answer;
    // The form requires an e-mail address, and the later login uses it too, so the invitation
    // cannot go on without one.
    if (!userEmail) {
      this.goTo('error');
      return null;
    }
    // A missing date of birth becomes null; a present one is converted to the local date before it
    // is written as ISO text.
    const birthDate = UtcDateConverter.convertUTC2LocalBirthDate(userModel?.dateOfBirth);
    return {
      email: userEmail,
      user: { ...userModel, dateOfBirth: birthDate?.toISOString() ?? null } as UserDto,
      address: userAddressModel,
    };
  }

  /** Moves to the step or page that the response calls for. Returns false when it calls for none. */
  private async follow(
    answer: PmsRegistrationResponseModel,
    stepOnSuccess: SignUpInvitationStep,
  ): Promise<boolean> {
    // Errors are tested first, so they win over a redirect flag in the same answer.
    if (answer.error || answer.linkInvalid) {
      this.goTo('error');
      return true;
    }
    if (answer.successRedirectRequired) {
      // The login is awaited, so the session exists before the next step is shown.
      if (answer.token) await this.loginService.loginUserWithToken(answer.token);
      this.goTo(stepOnSuccess);
      return true;
    }
    if (answer.dashboardRedirectRequired) {
      // The account exists, perhaps since a request whose answer was lost. The login page would not say so.
      if (await this.loginService.isLoggedIn())
        await this.router.navigate(['/', AppRoutePaths.Dashboard]);
      else this.goTo('success');
      return true;
    }
    return false;
  }

  protected goTo(step: SignUpInvitationStep): void {
    this.$currentStep.set(step);
    // The page is a required view child and can be read only once the view has been created; the
    // calls in this class come after an awaited answer.
    this.page().showFromTop();
  }
}
