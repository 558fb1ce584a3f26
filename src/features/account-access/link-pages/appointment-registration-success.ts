/*
 * Sends the link from the e-mail through registrationFinisher, which also logs the owner in, and
 * shows what came of it. The link arrives in the emailLink input, a LoadedData holds the answer,
 * and the waiting page gets that LoadedData to wait for. The template then has three ends: a null
 * answer shows the invalid link, an answer with convertingReservationFailed shows an account
 * without its appointment, and any other answer shows plain success. Both panels lead to the
 * dashboard, because the account exists in either case.
 */
import { Component, inject, input } from '@angular/core';
import { AccountService } from '#core/contracts/account-service';
import { KuiTextBlockComponent } from '#design-system/text-block/text-block';
import { TranslatePipe } from '#i18n/translate-pipe';
import { LoadedData } from '#shared/loaded-data/loaded-data';
import { DashboardButtonComponent } from '../result-panel/dashboard-button';
import { InvalidLinkComponent } from '../result-panel/invalid-link';
import { ResultPanelComponent } from '../result-panel/result-panel';
import { registrationFinisher } from './registration-finisher';
import { WaitingPageComponent } from '../waiting-page/waiting-page';

/** Finishes the registration of somebody who has reserved an appointment on a practice's web site. */
@Component({
  selector: 'kal-appointment-registration-success',
  imports: [
    DashboardButtonComponent,
    InvalidLinkComponent,
    KuiTextBlockComponent,
    ResultPanelComponent,
    TranslatePipe,
    WaitingPageComponent,
  ],
  template: `
    <kal-waiting-page [waitsFor]="registration">
      @if (registration.value(); as registration) {
        @if (registration.convertingReservationFailed) {
          <kal-result-panel
            headline="kalmio.ui.account.appointment-registration-success.headline-reservation-failure"
            text="kalmio.ui.account.appointment-registration-success.subheadline-reservation-failure"
          >
            <kui-text-block
              bodyText="kalmio.ui.account.appointment-registration-success.error-message-converting-reservation-failed"
            />
            <kal-dashboard-button>{{
              'kalmio.ui.account.appointment-registration-success.actions.button.goto-dashboard'
                | translate
            }}</kal-dashboard-button>
          </kal-result-panel>
        } @else {
          <kal-result-panel
            headline="kalmio.ui.account.appointment-registration-success.headline-registration"
            text="kalmio.ui.account.appointment-registration-success.subheadline-registration"
          >
            <kal-dashboard-button>{{
              'kalmio.ui.account.appointment-registration-success.actions.button.goto-dashboard'
                | translate
            }}</kal-dashboard-button>
          </kal-result-panel>
        }
      } @else {
        <kal-invalid-link />
      }
    </kal-waiting-page>
  `,
})
export default class AppointmentRegistrationSuccessComponent {
  private readonly accountService = inject(AccountService);
  /**
   * Has to be called in a field initializer or constructor: registrationFinisher calls inject,
   * which throws outside an injection context. The function that it returns can run later.
   */
  private readonly finishRegistration = registrationFinisher();

  readonly emailLink = input('');

  /**
   * The link is read inside the callback, since an input has no bound value yet while the fields
   * are initialized. With the default '' the finisher gives null without sending a request, so the
   * page shows the invalid link.
   */
  protected readonly registration = new LoadedData(() =>
    this.finishRegistration(this.emailLink(), (clientId, emailLink) =>
      this.accountService.finishRegistrationFromAppointmentReservation(clientId, emailLink),
    ),
  );
}
