/*
 * Tells a newcomer that the confirmation e-mail is on its way to `email` and lets them request it
 * again or go to the login page. The parent passes the address in, and it serves both the text and
 * the repeated request. That request runs through `resending`, which the failure message in the
 * template reads, while the separate signal `wasResent` shows the success alert.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { Router } from '@angular/router';
import { boldParameter } from '#base/bold-parameter';
import { AccountService } from '#core/contracts/account-service';
import { AppRoutePaths } from '#core/route-paths/app-route-paths';
import { KuiAlertComponent } from '#design-system/alert/alert';
import { KuiButtonComponent } from '#design-system/button/button';
import { KuiLinkComponent } from '#design-system/link/link';
import { TranslatePipe } from '#i18n/translate-pipe';
import { SavingFailedComponent } from '#shared/save-state/saving-failed';
import { SendState } from '#shared/save-state/send-state';
import { ResultPanelComponent } from '../result-panel/result-panel';

/** The last step of a registration: the rest happens in the newcomer's mailbox. */
@Component({
  selector: 'kal-sign-up-email-confirmation',
  imports: [
    KuiAlertComponent,
    KuiButtonComponent,
    KuiLinkComponent,
    ResultPanelComponent,
    SavingFailedComponent,
    TranslatePipe,
  ],
  template: `
    <kal-result-panel
      headline="kalmio.ui.account.registration-email-confirmation-pending.headline"
      [text]="
        'kalmio.ui.account.registration-email-confirmation-pending.text' | translate: parameters()
      "
    >
      <kui-link class="self-start" size="sm" (pressed)="onResendConfirmation()">{{
        'kalmio.ui.account.registration-email-confirmation-pending.resend-email-verification-link'
          | translate
      }}</kui-link>
      <kal-saving-failed
        text="kalmio.ui.account.registration-email-confirmation-pending.notifications.error-did-resend-email"
        [saving]="resending"
      />
      @if (wasResent()) {
        <kui-alert
          level="success"
          [text]="
            'kalmio.ui.account.registration-email-confirmation-pending.notifications.did-resend-email'
              | translate
          "
        />
      }
      <kui-button size="big" fullWidth (pressed)="gotoLogin()">{{
        'kalmio.ui.account.registration-email-confirmation-pending.button.back-to-login' | translate
      }}</kui-button>
    </kal-result-panel>
  `,
})
export class SignUpEmailConfirmationComponent {
  private readonly router = inject(Router);
  private readonly accountService = inject(AccountService);

  readonly email = input.required<string>();

  /**
   * Computed rather than read directly, because a required input has no value yet while the fields
   * are initialised. The address then also follows a change of the input.
   */
  protected readonly parameters = computed(() => [boldParameter('useremail', this.email())]);
  protected readonly resending = new SendState({ overlay: false });
  protected readonly wasResent = signal(false);

  protected async onResendConfirmation(): Promise<void> {
    // Takes away the success alert of an earlier attempt first. Otherwise a second attempt that
    // fails would show its failure next to the old success.
    this.wasResent.set(false);
    const resend = () => this.accountService.resendEmailVerification(this.email());
    // The result of `run` decides whether the alert shows, so this method needs no catch of its
    // own.
    if (await this.resending.run(resend)) this.wasResent.set(true);
  }

  protected gotoLogin(): void {
    void this.router.navigate(['/', AppRoutePaths.SignIn]);
  }
}
