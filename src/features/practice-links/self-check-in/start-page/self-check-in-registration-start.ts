import { Component, computed, inject, input } from '@angular/core';
import { type NavigationExtras, Router } from '@angular/router';
import { from, type Observable, switchMap } from 'rxjs';
import type { VeterinarianDto } from '#api/veterinarian';
import { boldParameter } from '#base/bold-parameter';
import { LoginService } from '#core/contracts/login-service';
import { SelfCheckInService } from '#core/contracts/self-check-in-service';
import { EmailLinkAction } from '#core/models/type-identifiers/email-link-action';
import { AppRoutePaths } from '#core/route-paths/app-route-paths';
import { KuiButtonComponent } from '#design-system/button/button';
import { ResultPanelComponent } from '#features/account-access/result-panel/result-panel';
import { WaitingPageComponent } from '#features/account-access/waiting-page/waiting-page';
import { TranslatePipe } from '#i18n/translate-pipe';
import { dialogOpener } from '#shared/dialog-opener/dialog-opener';
import { prefetchDialog } from '#shared/dialog-opener/prefetch-dialog';
import { LoadedData } from '#shared/loaded-data/loaded-data';
import { PracticeCardComponent } from '../../welcome/practice-card';
import { PracticeWelcomeComponent, type WelcomeTexts } from '../../welcome/practice-welcome';

const loadGuestDialog = () =>
  import('../guest-dialog/self-check-in-with-registration-process-dialog');

/** Where a practice's check-in link leads. An owner who is logged in goes straight on to the check-in. */
@Component({
  selector: 'kal-self-check-in-registration-start',
  imports: [
    KuiButtonComponent,
    PracticeCardComponent,
    PracticeWelcomeComponent,
    ResultPanelComponent,
    TranslatePipe,
    WaitingPageComponent,
  ],
  template: `
    <kal-waiting-page [waitsFor]="isAvailable">
      @if (isAvailable.value()) {
        <kal-practice-welcome
          [veterinarian]="veterinarian()"
          [texts]="texts"
          (ownerPressed)="continueRegistered()"
          (newcomerPressed)="openSelfCheckInRegistrationDialog()"
        />
      } @else if (isAvailable.value() === false) {
        <kal-result-panel
          headline="kalmio.ui.account.self-check-in-not-available.headline"
          [text]="
            'kalmio.ui.account.self-check-in-not-available.info-text' | translate: parameters()
          "
        >
          <kal-practice-card [veterinarian]="veterinarian()" />
          <kui-button size="big" fullWidth (pressed)="gotoLogin()">{{
            'kalmio.ui.account.self-check-in-not-available.button.login' | translate
          }}</kui-button>
        </kal-result-panel>
      }
    </kal-waiting-page>
  `,
})
export default class SelfCheckInRegistrationStartComponent {
  private readonly router = inject(Router);
  private readonly loginService = inject(LoginService);
  private readonly selfCheckInService = inject(SelfCheckInService);
  private readonly openDialog = dialogOpener();

  /** From the route. */
  readonly veterinarian = input.required<VeterinarianDto>();

  protected readonly texts: WelcomeTexts = {
    headline: 'kalmio.ui.account.self-check-in-registration-start.headline',
    ownerText: 'kalmio.ui.account.self-check-in-registration-start.label.account',
    ownerButton: 'kalmio.ui.account.self-check-in-registration-start.button-login',
    newcomerText: 'kalmio.ui.account.self-check-in-registration-start.label.no-account',
    newcomerButton:
      'kalmio.ui.account.self-check-in-registration-start.register-with-self-check-in',
  };
  protected readonly parameters = computed(() => [
    boldParameter('VETERINARIAN', this.veterinarian().clinicName),
  ]);
  protected readonly isAvailable = new LoadedData(
    (id) => this.lookUp(id),
    () => this.veterinarian().id,
  );

  constructor() {
    prefetchDialog(loadGuestDialog);
  }

  /** The dashboard's guard leads a visitor through the login first. */
  protected continueRegistered(extras?: NavigationExtras): Promise<boolean> {
    const queryParams = { action: EmailLinkAction.SelfCheckInStart, vetId: this.veterinarian().id };
    return this.router.navigate(['/', AppRoutePaths.Dashboard], { queryParams, ...extras });
  }

  protected openSelfCheckInRegistrationDialog(): void {
    void this.openDialog(loadGuestDialog, () => ({ veterinarian: this.veterinarian() }));
  }

  protected gotoLogin(): void {
    void this.router.navigate(['/', AppRoutePaths.SignIn]);
  }

  private lookUp(veterinarianId: string): Observable<boolean> {
    return from(this.selfCheckInService.getSelfCheckInFeatureState(veterinarianId)).pipe(
      switchMap(async ({ isActive }) => {
        if (isActive && (await this.loginService.isLoggedIn())) {
          // Replaces this page in the history, or going back would lead forward again.
          await this.continueRegistered({ replaceUrl: true });
        }
        return isActive;
      }),
    );
  }
}
