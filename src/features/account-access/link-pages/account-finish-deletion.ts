/*
 * Finishes an account deletion without a further question and shows whether it succeeded. Loading
 * the page's data is the deletion itself: it reads the user, checks that the link belongs to that
 * user, sends the request and then ends the local session. The result holds the e-mail address and
 * a success flag, from which the template picks one of two panels. A missing or foreign link gives
 * the failure panel without any deletion request.
 */
import { Component, computed, inject, input } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { sendVerified } from '#api/quiet-requests';
import { isUnauthorized } from '#api/request-failures';
import { CONFIG } from '#base/app-environment';
import { escapeMarkup } from '#base/escape-markup';
import { AccountService } from '#core/contracts/account-service';
import { InAppBrowserService } from '#core/contracts/in-app-browser-service';
import { LoginService } from '#core/contracts/login-service';
import { UserService } from '#core/contracts/user-service';
import { KuiButtonComponent } from '#design-system/button/button';
import { TranslatePipe } from '#i18n/translate-pipe';
import { LoadedData } from '#shared/loaded-data/loaded-data';
import { DashboardButtonComponent } from '../result-panel/dashboard-button';
import { ResultPanelComponent } from '../result-panel/result-panel';
import { WaitingPageComponent } from '../waiting-page/waiting-page';

/** Deletes the account of an owner who has asked for it, as soon as its link is followed. */
@Component({
  selector: 'kal-account-finish-deletion',
  imports: [
    DashboardButtonComponent,
    KuiButtonComponent,
    ResultPanelComponent,
    TranslatePipe,
    WaitingPageComponent,
  ],
  template: `
    <kal-waiting-page [waitsFor]="deletion">
      @if (deletion.value()?.success) {
        <kal-result-panel
          headline="kalmio.ui.delete-account.headline-success"
          [text]="'kalmio.ui.delete-account.message-success' | translate: $translationParameters()"
        >
          <kui-button size="big" fullWidth (pressed)="gotoKalmio()">{{
            'kalmio.ui.delete-account.button-goto-kalmio' | translate
          }}</kui-button>
        </kal-result-panel>
      } @else {
        <kal-result-panel
          headline="kalmio.ui.delete-account.headline-failure"
          [text]="'kalmio.ui.delete-account.message-failure' | translate: $translationParameters()"
        >
          <kal-dashboard-button>{{
            'kalmio.ui.delete-account.button-goto-dashboard' | translate
          }}</kal-dashboard-button>
        </kal-result-panel>
      }
    </kal-waiting-page>
  `,
})
export default class AccountFinishDeletionComponent {
  private readonly userService = inject(UserService);
  private readonly loginService = inject(LoginService);
  private readonly accountService = inject(AccountService);
  private readonly inAppBrowserService = inject(InAppBrowserService);
  private readonly website = inject(CONFIG).KALMIO_BASE_URL;

  readonly emailLink = input('');

  protected readonly deletion = new LoadedData(() => this.deleteAccount());
  protected readonly $translationParameters = computed(() => {
    // Empty until the deletion has a result, so the parameters can be computed at any time.
    const email = this.deletion.value()?.email ?? '';
    return [{ name: 'MAIL', text: escapeMarkup(email) }];
  });

  protected gotoKalmio(): void {
    void this.inAppBrowserService.open(this.website, '_system');
  }

  private async deleteAccount() {
    // The address is read first because the message needs it afterwards, when the account and its
    // session are gone.
    const { email } = await firstValueFrom(this.userService.getUser());
    const emailLink = this.emailLink();
    if (!emailLink) return { email, success: false };
    // Another owner may have logged in since the link was opened.
    const { succeeded } = await this.loginService.matchEmailLinkAndUser(emailLink);
    if (!succeeded) return { email, success: false };

    // To delete an account twice harms nobody, and the second answer tells what has become of the first request.
    const finish = () => this.finishDeletion(emailLink);
    // The same function serves as the request and as its verification. If the first request
    // deletes the account but its answer is lost, the second is refused as unauthorized, which
    // `finishDeletion` reports as true.
    const success = await sendVerified(finish, finish);
    // After a refusal the owner stays logged in, so the failure panel's button can still lead to
    // the dashboard.
    if (success) await this.loginService.removeAndInvalidateToken();
    return { email, success };
  }

  /**
   * False means that the backend answered and did not delete the account; a failure without such
   * an answer is thrown.
   */
  private async finishDeletion(emailLink: string): Promise<boolean> {
    try {
      return (await this.accountService.finishAccountDeletion(emailLink)).removeSuccessful;
    } catch (error) {
      // The session, which was valid a moment ago, has ended with the account.
      if (isUnauthorized(error)) return true;
      // Returning false here would present a lost connection as a refusal.
      throw error;
    }
  }
}
