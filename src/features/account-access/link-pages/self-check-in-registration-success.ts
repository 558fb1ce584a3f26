/*
 * Finishes the registration by link, then loads the name of the practice and works out whether the
 * check-in succeeded. All of this runs in one LoadedData, so the panel appears with its final
 * texts instead of filling in the name later. The texts are computed from that value and the
 * language service. A failed check-in changes only the alert inside the panel; the invalid link is
 * shown just when the finisher gives null.
 */
import { Component, computed, inject, input } from '@angular/core';
import { boldParameter } from '#base/bold-parameter';
import { LoggingService } from '#base/logging-service';
import { AccountService } from '#core/contracts/account-service';
import { VeterinarianService } from '#core/contracts/veterinarian-service';
import { isCheckedIn } from '#core/models/is-checked-in';
import { KuiAlertComponent } from '#design-system/alert/alert';
import { LanguageService } from '#i18n/language-service';
import { TranslatePipe } from '#i18n/translate-pipe';
import { LoadedData } from '#shared/loaded-data/loaded-data';
import { DashboardButtonComponent } from '../result-panel/dashboard-button';
import { InvalidLinkComponent } from '../result-panel/invalid-link';
import { ResultPanelComponent } from '../result-panel/result-panel';
import { registrationFinisher } from './registration-finisher';
import { WaitingPageComponent } from '../waiting-page/waiting-page';

/** Finishes the registration of somebody who has checked in at a practice without an account. */
@Component({
  selector: 'kal-self-check-in-registration-success',
  imports: [
    DashboardButtonComponent,
    InvalidLinkComponent,
    KuiAlertComponent,
    ResultPanelComponent,
    TranslatePipe,
    WaitingPageComponent,
  ],
  template: `
    <kal-waiting-page [waitsFor]="registration">
      @if (registration.value(); as registration) {
        <kal-result-panel
          headline="kalmio.ui.account.self-check-in-registration-process.success.headline-registration"
          [text]="text()"
        >
          @if (registration.isCheckedIn) {
            <kui-alert
              level="success"
              [text]="'kalmio.ui.self-check-in-process.success.headline' | translate"
            />
          } @else {
            <kui-alert level="error" [text]="errorMessage()" />
          }
          <kal-dashboard-button>{{
            'kalmio.ui.account.self-check-in-registration-process.success.actions.button.goto-dashboard'
              | translate
          }}</kal-dashboard-button>
        </kal-result-panel>
      } @else {
        <kal-invalid-link />
      }
    </kal-waiting-page>
  `,
})
export default class SelfCheckInRegistrationSuccessComponent {
  private readonly accountService = inject(AccountService);
  private readonly veterinarianService = inject(VeterinarianService);
  /**
   * Created here because registrationFinisher injects services and so needs the injection context
   * of the field initializers.
   */
  private readonly finishRegistration = registrationFinisher();
  private readonly languageService = inject(LanguageService);
  private readonly log = inject(LoggingService);

  readonly emailLink = input('');

  /** Null for a link that opens no account. */
  protected readonly registration = new LoadedData(() => this.finish());
  /**
   * Empty in two cases: while there is no registration yet, and when the practice or its name
   * could not be loaded. The texts below treat both alike.
   */
  private readonly clinicName = computed(() => this.registration.value()?.clinicName ?? '');
  // Empty without the practice's name, which both texts contain.
  protected readonly text = computed(
    () =>
      this.clinicName() &&
      this.languageService.translate(
        'kalmio.ui.account.self-check-in-registration-process.success.subheadline-registration',
        [boldParameter('VETERINARIAN_CLINIC_NAME', this.clinicName())],
      ),
  );
  /**
   * Unlike the subheadline, this text can't be left out, since it tells that the check-in failed.
   * With the name 'Cats & Dogs' it names the practice; with '' it uses a general text that has no
   * place for a name. The name is passed as a plain parameter here, not as a bold one.
   */
  protected readonly errorMessage = computed(() =>
    this.clinicName()
      ? this.languageService.translate(
          'kalmio.ui.account.self-check-in-registration-process.success.self-check-in-error-message',
          [{ name: 'VETERINARIAN_CLINIC_NAME', text: this.clinicName() }],
        )
      : this.languageService.translate(
          'kalmio.ui.account.appointment-registration-process.error-message.self-check-in-failed',
        ),
  );

  /**
   * The order matters: the finisher logs the owner in first, and the practice is asked for only
   * when that has given an answer. A null is handed on as it is, which the template shows as an
   * invalid link.
   */
  private async finish() {
    const answer = await this.finishRegistration(this.emailLink(), (clientId, emailLink) =>
      this.accountService.finishRegistrationFromSelfCheckIn(clientId, emailLink),
    );
    if (!answer) return null;
    // isCheckedIn is reduced to one flag for all animals, so the page can't tell which of them
    // failed.
    return {
      clinicName: await this.loadClinicName(answer.veterinarianId ?? ''),
      isCheckedIn: isCheckedIn(answer.selfCheckInResponseForPatients),
    };
  }

  /**
   * Catches every failure and gives '' instead. If it threw, finish would fail too, and a newcomer
   * who is already registered and logged in would not be welcomed.
   */
  private async loadClinicName(veterinarianId: string): Promise<string> {
    try {
      const practice = await this.veterinarianService.getVeterinarian(veterinarianId);
      // Covers an answer without a practice as well as a practice without a name.
      return practice?.clinicName ?? '';
    } catch (error) {
      this.log.warn('practice not loaded', error);
      return '';
    }
  }
}
