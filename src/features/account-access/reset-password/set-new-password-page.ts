import { Component, computed, effect, inject, input, signal } from '@angular/core';
import { rxResource, toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { Router } from '@angular/router';
import { LoggingService } from '#base/logging-service';
import { AccountService } from '#core/contracts/account-service';
import { CommonService } from '#core/contracts/common-service';
import { LoginService } from '#core/contracts/login-service';
import { AppRoutePaths } from '#core/route-paths/app-route-paths';
import { AppValidators } from '#core/validation/app-validators';
import { KuiAlertComponent } from '#design-system/alert/alert';
import { KuiButtonComponent } from '#design-system/button/button';
import { KuiPasswordComponent } from '#design-system/password/password';
import { KuiTextComponent } from '#design-system/text/text';
import { TranslatePipe } from '#i18n/translate-pipe';
import { ComesIntoViewDirective } from '#shared/comes-into-view/comes-into-view';
import { WaitingPageComponent } from '../waiting-page/waiting-page';

/** Where the link to a new password leads. */
@Component({
  selector: 'kal-set-new-password-page',
  imports: [
    ComesIntoViewDirective,
    KuiAlertComponent,
    KuiButtonComponent,
    KuiPasswordComponent,
    KuiTextComponent,
    ReactiveFormsModule,
    TranslatePipe,
    WaitingPageComponent,
  ],
  templateUrl: './set-new-password-page.html',
})
export class SetNewPasswordPageComponent {
  private readonly router = inject(Router);
  private readonly commonService = inject(CommonService);
  private readonly accountService = inject(AccountService);
  private readonly loginService = inject(LoginService);
  private readonly log = inject(LoggingService);

  readonly emailLink = input('');

  protected readonly rules = rxResource({ stream: () => this.commonService.onPasswordRules() });
  protected readonly form = new FormGroup({ password: new FormControl('', { nonNullable: true }) });
  private readonly formStatus = toSignal(this.form.statusChanges);
  protected readonly isFormValid = computed(() => this.formStatus() === 'VALID');

  protected readonly $isSubmitting = signal(false);
  /** The resource keys of what went wrong. */
  protected readonly warnings = signal<readonly string[]>([]);

  constructor() {
    effect(() => {
      if (!this.rules.hasValue()) return;
      const { minimumLength, maximumLength } = this.rules.value();
      const { password } = this.form.controls;
      password.setValidators([
        AppValidators.required(),
        AppValidators.minLength(minimumLength),
        AppValidators.maxLength(maximumLength),
      ]);
      password.updateValueAndValidity();
    });
  }

  /** Enter in a field saves; on the button beside it, it presses that. */
  protected onEnter({ target }: Event): void {
    if (target instanceof HTMLInputElement) void this.submit();
  }

  protected async submit(): Promise<void> {
    if (!this.isFormValid() || this.$isSubmitting()) return;
    this.$isSubmitting.set(true);
    this.warnings.set([]);
    try {
      const { password } = this.form.getRawValue();
      const answer = await this.accountService.resetPasswordVerification(
        this.emailLink(),
        password,
      );
      if (answer.token) {
        await this.loginService.loginUserWithToken(answer.token);
        await this.router.navigate(['/', AppRoutePaths.Dashboard]);
        return;
      }
      const { linkInvalid, passwordInvalid } = answer;
      this.warnings.set([
        ...(linkInvalid
          ? ['kalmio.ui.account.reset-password-verification.errors.linkinvalid']
          : []),
        ...(passwordInvalid
          ? ['kalmio.ui.account.reset-password-verification.errors.passwordinvalid']
          : []),
        ...(linkInvalid || passwordInvalid ? [] : ['kalmio.ui.account.login.errors.internalerror']),
      ]);
    } catch (error) {
      this.log.error('password not set', error);
      this.warnings.set(['kalmio.ui.account.login.errors.internalerror']);
    } finally {
      this.$isSubmitting.set(false);
    }
  }
}
