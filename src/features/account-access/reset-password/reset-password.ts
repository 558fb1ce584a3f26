/*
 * Takes an e-mail address, prefilled from the query parameter `email`, and requests a reset link
 * for it. A refusal for an account that is still unconfirmed is remembered in `unconfirmedEmail`,
 * from which `resendConfirmation` takes its address. Both requests share `saving`, and therefore
 * its busy state and its failure message. Each edit of the form and each new submission clears the
 * messages of the previous attempt.
 */
import { Component, computed, inject, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { ActivatedRoute, Router } from '@angular/router';
import { AccountService } from '#core/contracts/account-service';
import { AccountRoutePaths } from '#core/route-paths/account-route-paths';
import { AppRoutePaths } from '#core/route-paths/app-route-paths';
import { AppValidators } from '#core/validation/app-validators';
import { KuiAlertComponent } from '#design-system/alert/alert';
import { KuiButtonComponent } from '#design-system/button/button';
import { KuiIconComponent } from '#design-system/icon/icon';
import { KuiInputComponent } from '#design-system/input/input';
import { KuiLinkComponent } from '#design-system/link/link';
import { KuiExternalPageComponent } from '#design-system/page/external-page';
import { KuiTextComponent } from '#design-system/text/text';
import { TranslatePipe } from '#i18n/translate-pipe';
import { failIfRefused } from '#shared/save-state/refusal';
import { SavingFailedComponent } from '#shared/save-state/saving-failed';
import { SendState } from '#shared/save-state/send-state';

/**
 * Keyed by the flags of the answer, with the message for each. `as const` keeps the level as the
 * literal "warning" instead of widening it to a string.
 */
const REFUSALS = {
  emailUnknown: { text: 'kalmio.ui.account.reset-password.errors.emailunknown' },
  confirmationPending: {
    text: 'kalmio.ui.account.reset-password.errors.confirmation-pending',
    level: 'warning',
  },
} as const;

/** The page on which an owner requests a link to reset a forgotten password. */
@Component({
  selector: 'kal-reset-password',
  imports: [
    KuiAlertComponent,
    KuiButtonComponent,
    KuiExternalPageComponent,
    KuiIconComponent,
    KuiInputComponent,
    KuiLinkComponent,
    KuiTextComponent,
    ReactiveFormsModule,
    SavingFailedComponent,
    TranslatePipe,
  ],
  templateUrl: './reset-password.html',
})
export default class ResetPasswordComponent {
  private readonly router = inject(Router);
  private readonly accountService = inject(AccountService);

  /**
   * The address is read once from the snapshot, so a later change of the query does not overwrite
   * what was typed. `nonNullable` keeps the value a string, which `onSubmit` relies on when it
   * trims.
   */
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
  protected readonly saving = new SendState();
  protected readonly $isSubmitting = this.saving.isSaving;
  protected readonly $requestSuccessful = signal(false);
  /** The address that was refused because its account is still to be confirmed. */
  protected readonly unconfirmedEmail = signal('');
  protected readonly wasConfirmationResent = signal(false);

  private readonly page = viewChild.required(KuiExternalPageComponent);

  constructor() {
    // Subscribed in the constructor because `takeUntilDestroyed` without an argument needs an
    // injection context. A message about one address must not remain beside another.
    this.form.valueChanges.pipe(takeUntilDestroyed()).subscribe(() => this.clearMessages());
  }

  protected async onSubmit(): Promise<void> {
    if (!this.$isFormValid()) return;
    this.clearMessages();
    await this.saving.run(async () => {
      const email = this.form.controls.email.value.trim();
      const answer = await this.accountService.resetPassword(email);
      // Has to come before `failIfRefused`, because nothing after a throw there would run and the
      // address for sending the confirmation again would be lost.
      if (answer.confirmationPending) this.unconfirmedEmail.set(email);
      failIfRefused(answer, REFUSALS);
      // An answer that neither succeeds nor matches a known refusal must not pass for a success.
      if (!answer.succeeded) throw new Error('The e-mail was refused without a reason');
      this.$requestSuccessful.set(true);
      // The result takes the place of the form, so the page starts at its top again.
      this.page().showFromTop();
    });
  }

  protected async resendConfirmation(): Promise<void> {
    // Uses the address that was refused, as trimmed on submission, and not the present content of
    // the field.
    const resend = () => this.accountService.resendEmailVerification(this.unconfirmedEmail());
    // After a failure the address is kept, so that the user can try again.
    if (!(await this.saving.run(resend))) return;
    // Comes before the next line, because it resets `wasConfirmationResent` as well; the other way
    // round, the success message would vanish at once.
    this.clearMessages();
    this.wasConfirmationResent.set(true);
  }

  protected gotoLogin(): void {
    void this.router.navigate(['/', AppRoutePaths.SignIn, AccountRoutePaths.Login], {
      queryParamsHandling: 'preserve',
    });
  }

  /**
   * Also runs on each edit, so it may touch only messages and never the form itself, whose change
   * would call it again.
   */
  private clearMessages(): void {
    this.saving.clearFailure();
    this.unconfirmedEmail.set('');
    this.wasConfirmationResent.set(false);
  }
}
