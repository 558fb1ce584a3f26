import { Component, computed, inject, input, signal } from '@angular/core';
import { boldParameter } from '#base/bold-parameter';
import { AccountService } from '#core/contracts/account-service';
import { KuiAlertComponent } from '#design-system/alert/alert';
import { KuiLinkComponent } from '#design-system/link/link';
import { TranslatePipe } from '#i18n/translate-pipe';
import { SavingFailedComponent } from '#shared/save-state/saving-failed';
import { SendState } from '#shared/save-state/send-state';
import { OutcomePanelComponent } from './outcome-panel';

/** Resource keys. */
export interface RegistrationStartedTexts {
  readonly headline: string;
  readonly text: string;
  readonly resendLink: string;
  readonly didResend: string;
}

/** Sends the newcomer to the mailbox, whose link finishes the check-in or the reservation. */
@Component({
  selector: 'kal-registration-started',
  imports: [
    KuiAlertComponent,
    KuiLinkComponent,
    OutcomePanelComponent,
    SavingFailedComponent,
    TranslatePipe,
  ],
  template: `
    <kal-outcome-panel
      kind="success"
      [headline]="texts().headline"
      [text]="texts().text | translate: parameters()"
    >
      <kal-saving-failed
        text="kalmio.ui.account.registration-email-confirmation-pending.notifications.error-did-resend-email"
        [saving]="resending"
      />
      @if ($didResendEmail()) {
        <kui-alert level="success" [text]="texts().didResend | translate" />
      }
      <kui-link class="self-center text-center" size="sm" (pressed)="resendEmailVerification()">{{
        texts().resendLink | translate
      }}</kui-link>
    </kal-outcome-panel>
  `,
})
export class RegistrationStartedComponent {
  private readonly accountService = inject(AccountService);

  readonly userEmail = input.required<string>();
  readonly texts = input.required<RegistrationStartedTexts>();

  protected readonly parameters = computed(() => [boldParameter('useremail', this.userEmail())]);
  protected readonly resending = new SendState();
  protected readonly $didResendEmail = signal(false);

  protected resendEmailVerification(): void {
    void this.resending.run(async () => {
      this.$didResendEmail.set(false);
      await this.accountService.resendEmailVerification(this.userEmail());
      this.$didResendEmail.set(true);
    });
  }
}
