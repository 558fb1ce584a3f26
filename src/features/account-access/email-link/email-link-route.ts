/*
 * Sends the visitor of an e-mail link on to the page for its action, without showing anything
 * itself. The work starts in the constructor and runs strictly in order: compare the link with the
 * current session, end that session if they do not match, reset the language, then navigate. A
 * failed comparison stops this chain and leads to the failure page, whereas a failed invalidation
 * is only logged. The query parameters are read once, from the snapshot, and are passed on to the
 * landing page.
 */
import { Component, inject } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { isSessionFailure } from '#api/request-failures';
import { LoggingService } from '#base/logging-service';
import { LoadingService } from '#core/contracts/loading-service';
import { LoginService } from '#core/contracts/login-service';
import { EmailLinkAction } from '#core/models/type-identifiers/email-link-action';
import { AccountRoutePaths } from '#core/route-paths/account-route-paths';
import { AppRoutePaths } from '#core/route-paths/app-route-paths';
import { LanguageService } from '#i18n/language-service';

const signInPage = (path: string) => `/${AppRoutePaths.SignIn}/${path}`;
const DASHBOARD = `/${AppRoutePaths.Dashboard}`;

/** The page that handles each link action. */
const LANDING_PAGES = new Map<string | null, string>([
  [EmailLinkAction.UpdateEmail, signInPage(AccountRoutePaths.UpdateEmailLinkVerify)],
  [EmailLinkAction.ResetPassword, signInPage(AccountRoutePaths.ResetPasswordVerifyLink)],
  [EmailLinkAction.ShowDashboard, DASHBOARD],
  [EmailLinkAction.MedicationCollection, DASHBOARD],
  [EmailLinkAction.MakeAppointment, DASHBOARD],
  [EmailLinkAction.SignUpEmailConfirmation, signInPage(AccountRoutePaths.SignUpEmailConfirmation)],
  [EmailLinkAction.ShowError, `/${AppRoutePaths.Error}`],
  [EmailLinkAction.SignUpInvitation, signInPage(AccountRoutePaths.SignUpInvitation)],
  [
    EmailLinkAction.RegisterAccountReservation,
    signInPage(AccountRoutePaths.AppointmentRegistrationSuccess),
  ],
  [
    EmailLinkAction.RegisterAccountSelfCheckIn,
    signInPage(AccountRoutePaths.SelfCheckInWithRegistrationSuccess),
  ],
  [EmailLinkAction.DeleteAccount, signInPage(AccountRoutePaths.DeleteAccount)],
]);

/**
 * The entry route of all e-mail links. It ends the session if the link belongs to another owner, and
 * redirects to the page for the link's action.
 */
@Component({ selector: 'kal-email-link-route', template: '' })
export default class EmailLinkRouteComponent {
  private readonly router = inject(Router);
  private readonly loginService = inject(LoginService);
  private readonly loadingService = inject(LoadingService);
  private readonly languageService = inject(LanguageService);
  private readonly log = inject(LoggingService);
  private readonly query = inject(ActivatedRoute).snapshot.queryParamMap;

  constructor() {
    // A constructor cannot await, so a rejection from any step is caught here.
    this.dispatch().catch((error: unknown) => this.showFailure(error));
  }

  private async dispatch(): Promise<void> {
    const emailLink = this.query.get(AppRoutePaths.EmailLinkParamName);
    // Without a link or a session there is nothing to compare, and the redirect follows at once.
    if (emailLink && (await this.loginService.isLoggedIn())) {
      await this.handleEmailLinkDifferentUserLogout(emailLink);
      await this.languageService.setDefaultCulture();
    }
    await this.routeWithInfos();
  }

  private async handleEmailLinkDifferentUserLogout(emailLink: string): Promise<void> {
    // A rejection here is deliberately not caught: without an answer it is unknown whose session
    // this is, and the landing page must not open under it.
    const { succeeded } = await this.loadingService.showWait(
      this.loginService.matchEmailLinkAndUser(emailLink),
    );
    if (succeeded) return;
    // The redirect matters more than the invalidation, so a failure is logged and `dispatch`
    // continues.
    try {
      await this.loginService.removeAndInvalidateToken();
    } catch (error) {
      this.log.warn('token not invalidated', error);
    }
  }

  private async routeWithInfos(): Promise<void> {
    const action = this.query.get(EmailLinkAction.ActionTypeName);
    // A missing action is looked up as null and, like an unknown one, leads to the not-found page.
    // The action delete-account leads to /signin/delete-account.
    const landingPage = LANDING_PAGES.get(action) ?? `/${AppRoutePaths.NotFound}`;
    await this.router.navigate([landingPage], {
      queryParamsHandling: 'preserve',
      // Replace the history entry, or going back would redirect forward again.
      replaceUrl: true,
    });
  }

  /** The link stays in the address, so that a reload tries again. */
  private async showFailure(error: unknown): Promise<void> {
    this.log.error('link not dispatched', error);
    // The session has ended, and the logout that follows leaves the page by itself.
    if (isSessionFailure(error)) return;
    await this.router.navigate(['/', AppRoutePaths.LoadingFailed], { skipLocationChange: true });
  }
}
