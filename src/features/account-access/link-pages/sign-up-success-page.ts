/*
 * Verifies the link from the e-mail and logs the newcomer in with a single call to the
 * LoginService, then shows the result once the waiting page has it. A token in the answer leads to
 * the panel with the way to the dashboard. Anything else shows the invalid link, here with
 * canRegister set.
 */
import { Component, inject, input } from '@angular/core';
import { LoginService } from '#core/contracts/login-service';
import { TranslatePipe } from '#i18n/translate-pipe';
import { LoadedData } from '#shared/loaded-data/loaded-data';
import { DashboardButtonComponent } from '../result-panel/dashboard-button';
import { InvalidLinkComponent } from '../result-panel/invalid-link';
import { ResultPanelComponent } from '../result-panel/result-panel';
import { WaitingPageComponent } from '../waiting-page/waiting-page';

/** Confirms the address of a newcomer, who is logged in from then on. */
@Component({
  selector: 'kal-sign-up-success-page',
  imports: [
    DashboardButtonComponent,
    InvalidLinkComponent,
    ResultPanelComponent,
    TranslatePipe,
    WaitingPageComponent,
  ],
  template: `
    <kal-waiting-page [waitsFor]="verification">
      @if (verification.value()?.token) {
        <kal-result-panel
          headline="kalmio.ui.account.registration-confirmation-success.headline"
          text="kalmio.ui.account.registration-confirmation-success.subheadline"
        >
          <kal-dashboard-button>{{
            'kalmio.ui.account.registration-confirmation-success.button-todashboard' | translate
          }}</kal-dashboard-button>
        </kal-result-panel>
      } @else {
        <kal-invalid-link canRegister />
      }
    </kal-waiting-page>
  `,
})
export default class SignUpSuccessPageComponent {
  private readonly loginService = inject(LoginService);

  readonly emailLink = input('');

  /**
   * The link is read when the callback runs, as the input is not bound yet during construction.
   * The template checks the token and not merely the answer, because an answer can come without a
   * session.
   */
  protected readonly verification = new LoadedData(() =>
    this.loginService.verifyLinkAndLoginUser(this.emailLink()),
  );
}
