/*
 * Explains that a link did not work and offers the ways on: always the login, and the registration
 * if the parent allows it through `canRegister`. It holds no state of its own; the result panel
 * lays out the text, and the buttons are projected into it.
 */
import { booleanAttribute, Component, inject, input } from '@angular/core';
import { Router } from '@angular/router';
import { AccountRoutePaths } from '#core/route-paths/account-route-paths';
import { AppRoutePaths } from '#core/route-paths/app-route-paths';
import { KuiButtonComponent } from '#design-system/button/button';
import { TranslatePipe } from '#i18n/translate-pipe';
import { ResultPanelComponent } from './result-panel';

/** For a link that opens no account: it has been used, has expired, or was never one. */
@Component({
  selector: 'kal-invalid-link',
  imports: [KuiButtonComponent, ResultPanelComponent, TranslatePipe],
  template: `
    <kal-result-panel
      headline="kalmio.ui.account.registration-confirmation-success.invalid-link.headline"
      text="kalmio.ui.account.registration-confirmation-success.invalid-link.text"
    >
      <kui-button size="big" fullWidth (pressed)="gotoLogin()">{{
        'kalmio.ui.account.registration-confirmation-success.invalid-link.button-login' | translate
      }}</kui-button>
      @if (canRegister()) {
        <kui-button type="secondary" size="big" fullWidth (pressed)="gotoRegistration()">{{
          'kalmio.ui.account.registration-confirmation-success.invalid-link.button-register'
            | translate
        }}</kui-button>
      }
    </kal-result-panel>
  `,
  host: { class: 'contents' },
})
export class InvalidLinkComponent {
  private readonly router = inject(Router);

  /**
   * Thanks to the transform, the bare attribute `canRegister` in a template counts as true. If it
   * is left out, the value is false and the second button is missing.
   */
  readonly canRegister = input(false, { transform: booleanAttribute });

  protected gotoLogin(): void {
    // No handling of query parameters is given, so those of the failed link are dropped instead of
    // travelling on to the login page.
    void this.router.navigate(['/', AppRoutePaths.SignIn, AccountRoutePaths.Login]);
  }

  protected gotoRegistration(): void {
    void this.router.navigate(['/', AppRoutePaths.SignIn, AccountRoutePaths.SignUpRegistration]);
  }
}
