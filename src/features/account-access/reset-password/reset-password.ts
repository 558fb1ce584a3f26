import { Component, computed, inject, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { ActivatedRoute, Router } from '@angular/router';
import type { PasswordResetResponseModel } from '#api/account';
import { AccountService } from '#core/contracts/account-service';
import { AccountRoutePaths } from '#core/route-paths/account-route-paths';
import { AppRoutePaths } from '#core/route-paths/app-route-paths';
import { AppValidators } from '#core/validation/app-validators';
import { KuiAlertComponent } from '#design-system/alert/alert';
import type { AlertLevel } from '#design-system/alert/alert-level';
import { KuiButtonComponent } from '#design-system/button/button';
import { KuiIconComponent } from '#design-system/icon/icon';
import { KuiInputComponent } from '#design-system/input/input';
import { KuiLinkComponent } from '#design-system/link/link';
import { KuiExternalPageComponent } from '#design-system/page/external-page';
import { KuiTextComponent } from '#design-system/text/text';
import { LanguageService } from '#i18n/language-service';
import { TranslatePipe } from '#i18n/translate-pipe';
import { ComesIntoViewDirective } from '#shared/comes-into-view/comes-into-view';
import { SaveState } from '#shared/save-state/save-state';
import type { AlertMessage } from '../alert-message';

/** The page on which an owner requests a link to reset a forgotten password. */
@Component({
  selector: 'kal-reset-password',
  imports: [
    ComesIntoViewDirective,
    KuiAlertComponent,
    KuiButtonComponent,
    KuiExternalPageComponent,
    KuiIconComponent,
    KuiInputComponent,
    KuiLinkComponent,
    KuiTextComponent,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  templateUrl: './reset-password.html',
})
export default class ResetPasswordComponent {
  private readonly router = inject(Router);
  private readonly accountService = inject(AccountService);
  private readonly languageService = inject(LanguageService);

  protected readonly form = new FormGroup({
    email: new FormControl(inject(ActivatedRoute).snapshot.queryParamMap.get('email') ?? '', {
      nonNullable: true,
      validators: [AppValidators.required(), AppValidators.email()],
    }),
  });
  private readonly formStatus = toSignal(this.form.statusChanges, {
    initialValue: this.form.status,
  });
  protected readonly $isFormValid = computed(() => this.formStatus() === 'VALID');
  private readonly saving = new SaveState();
  protected readonly $isSubmitting = this.saving.isSaving;
  protected readonly $requestSuccessful = signal(false);
  private readonly refusals = signal<readonly AlertMessage[]>([]);
  protected readonly $alertMessages = computed(() =>
    this.saving.hasFailed() ? [this.internalError()] : this.refusals(),
  );

  private readonly page = viewChild.required(KuiExternalPageComponent);

  constructor() {
    this.form.valueChanges.pipe(takeUntilDestroyed()).subscribe(() => {
      this.refusals.set([]);
      this.saving.clearFailure();
    });
  }

  protected async onSubmit(): Promise<void> {
    if (!this.$isFormValid()) return;
    await this.saving.run(async () => {
      this.refusals.set([]);
      const email = this.form.controls.email.value.trim();
      const answer = await this.accountService.resetPassword(email);
      if (answer.succeeded) {
        this.$requestSuccessful.set(true);
        this.page().showFromTop();
      } else this.refusals.set(this.collectAlerts(answer));
    });
  }

  protected gotoLogin(): void {
    void this.router.navigate(['/', AppRoutePaths.SignIn, AccountRoutePaths.Login], {
      queryParamsHandling: 'preserve',
    });
  }

  private collectAlerts(answer: PasswordResetResponseModel): AlertMessage[] {
    const alerts = [
      ...(answer.emailUnknown
        ? [this.alert('error', 'kalmio.ui.account.reset-password.errors.emailunknown')]
        : []),
      ...(answer.confirmationPending
        ? [this.alert('warning', 'kalmio.ui.account.reset-password.errors.confirmation-pending')]
        : []),
    ];
    return alerts.length ? alerts : [this.internalError()];
  }

  private internalError(): AlertMessage {
    return this.alert('error', 'kalmio.ui.account.login.errors.internalerror');
  }

  private alert(alertLevel: AlertLevel, key: string): AlertMessage {
    return { alertLevel, alertMessage: this.languageService.translate(key) };
  }
}
