/*
 * Lets the owner choose a new password with the link from the e-mail and logs them in with the
 * token that the backend returns. The password rules load first, and an effect then puts them on
 * the form as validators. `submit` sends the link and the password, treats a refusal as a failed
 * run, and otherwise logs in before it opens the dashboard. Both the button state and the failure
 * message depend on `saving`.
 */
import { Component, computed, effect, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormGroup, ReactiveFormsModule } from '@angular/forms';
import { Router } from '@angular/router';
import { AccountService } from '#core/contracts/account-service';
import { CommonService } from '#core/contracts/common-service';
import { LoginService } from '#core/contracts/login-service';
import { AppRoutePaths } from '#core/route-paths/app-route-paths';
import { KuiButtonComponent } from '#design-system/button/button';
import { KuiPasswordComponent } from '#design-system/password/password';
import { KuiTextComponent } from '#design-system/text/text';
import { TranslatePipe } from '#i18n/translate-pipe';
import { LoadedData } from '#shared/loaded-data/loaded-data';
import { failIfRefused } from '#shared/save-state/refusal';
import { SavingFailedComponent } from '#shared/save-state/saving-failed';
import { SendState } from '#shared/save-state/send-state';
import { passwordValidators, textControl } from '#shared/text-controls/text-controls';
import { WaitingPageComponent } from '../waiting-page/waiting-page';

const REFUSALS = {
  linkInvalid: {
    text: 'kalmio.ui.account.reset-password-verification.errors.linkinvalid',
    level: 'warning',
  },
  passwordInvalid: {
    text: 'kalmio.ui.account.reset-password-verification.errors.passwordinvalid',
    level: 'warning',
  },
} as const;

/** The page that a password-reset link opens. */
@Component({
  selector: 'kal-set-new-password-page',
  imports: [
    KuiButtonComponent,
    KuiPasswordComponent,
    KuiTextComponent,
    ReactiveFormsModule,
    SavingFailedComponent,
    TranslatePipe,
    WaitingPageComponent,
  ],
  templateUrl: './set-new-password-page.html',
})
export default class SetNewPasswordPageComponent {
  private readonly router = inject(Router);
  private readonly commonService = inject(CommonService);
  private readonly accountService = inject(AccountService);
  private readonly loginService = inject(LoginService);

  /**
   * Passed on unchanged to `resetPasswordVerification`, together with the new password.
   */
  readonly emailLink = input('');

  protected readonly rules = new LoadedData(() => this.commonService.onPasswordRules());
  protected readonly form = new FormGroup({ password: textControl() });
  /**
   * Has no initial value, so it is undefined until the form first reports a status. Until then the
   * form counts as invalid, even if the control has no rules to check yet.
   */
  private readonly formStatus = toSignal(this.form.statusChanges);
  protected readonly isFormValid = computed(() => this.formStatus() === 'VALID');

  protected readonly saving = new SendState({ overlay: false, incidental: true });
  protected readonly $isSubmitting = this.saving.isSaving;

  constructor() {
    // The rules arrive after the form has been built, so an effect waits for them. It runs again
    // whenever `rules` has a new value.
    effect(() => {
      const rules = this.rules.value();
      if (!rules) return;
      const { password } = this.form.controls;
      password.setValidators(passwordValidators(rules));
      // `setValidators` alone does not check the present value. This call does, and the status
      // that it emits is what `formStatus` picks up.
      password.updateValueAndValidity();
    });
  }

  /** Enter saves only in an input; on the button beside the input it presses that button. */
  protected onEnter({ target }: Event): void {
    if (target instanceof HTMLInputElement) void this.submit();
  }

  protected async submit(): Promise<void> {
    // Needed here as well as on the button, since the Enter key gets here without it.
    if (!this.isFormValid()) return;
    await this.saving.run(async () => {
      const { password } = this.form.getRawValue();
      const answer = await this.accountService.resetPasswordVerification(
        this.emailLink(),
        password,
      );
      failIfRefused(answer, REFUSALS);
      // Without a token there is nothing to log in with, so an answer that names no known reason
      // fails the run too.
      if (!answer.token) throw new Error('The password was refused without a reason');
      // Awaited before the navigation, so that the dashboard opens with the login completed.
      await this.loginService.loginUserWithToken(answer.token);
      // Awaited inside the run, so that the page stays busy until the navigation has ended.
      await this.router.navigate(['/', AppRoutePaths.Dashboard]);
    });
  }
}
