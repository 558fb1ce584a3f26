import { Component, computed, inject, input } from '@angular/core';
import type { VeterinarianDto } from '#api/veterinarian';
import { CONFIG } from '#base/app-environment';
import { boldParameter } from '#base/bold-parameter';
import { InAppBrowserService } from '#core/contracts/in-app-browser-service';
import { KuiButtonComponent } from '#design-system/button/button';
import { KuiTextBlockComponent } from '#design-system/text-block/text-block';
import { TranslatePipe } from '#i18n/translate-pipe';
import { VeterinarianBarComponent } from '#shared/avatar-bars/veterinarian-bar';
import { OutcomePanelComponent } from '../../outcome/outcome-panel';
import {
  RegistrationStartedComponent,
  type RegistrationStartedTexts,
} from '../../outcome/registration-started';
import type { CheckInAttempts } from '../check-in-attempts';

/** What has come of a newcomer's check-in. After the last attempt it shows whom to call. */
@Component({
  selector: 'kal-self-check-in-summary',
  imports: [
    KuiButtonComponent,
    KuiTextBlockComponent,
    OutcomePanelComponent,
    RegistrationStartedComponent,
    TranslatePipe,
    VeterinarianBarComponent,
  ],
  templateUrl: './self-check-in-summary.html',
})
export class SelfCheckInSummaryComponent {
  private readonly browser = inject(InAppBrowserService);
  private readonly website = inject(CONFIG).KALMIO_BASE_URL;

  readonly attempts = input.required<CheckInAttempts>();
  readonly veterinarian = input.required<VeterinarianDto>();
  readonly withRegistration = input.required<boolean>();
  readonly userEmail = input.required<string>();

  protected readonly registrationTexts: RegistrationStartedTexts = {
    headline: 'kalmio.ui.account.self-check-in-with-registration-started.headline',
    text: 'kalmio.ui.account.self-check-in-with-registration-started.text',
    resendLink:
      'kalmio.ui.account.self-check-in-with-registration-started.resend-email-verification-link',
    didResend:
      'kalmio.ui.account.self-check-in-with-registration-started.notifications.did-resend-email',
  };
  protected readonly parameters = computed(() => [
    boldParameter('VETERINARIAN_CLINIC_NAME', this.veterinarian().clinicName),
  ]);
  protected readonly errorText = computed(() =>
    this.attempts().areExhausted()
      ? 'kalmio.ui.account.appointment-registration-process.error-message.self-check.in-attempts-exceeded-details'
      : 'kalmio.ui.account.appointment-registration-process.error-message.self-check-in-failed-details',
  );

  protected showMore(): void {
    void this.browser.open(this.website, '_system');
  }
}
