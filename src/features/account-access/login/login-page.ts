/*
 * Logs a visitor in with e-mail and password and then opens the page that was asked for before.
 * Both the login and the repeated confirmation mail run through one SaveState, which supplies the
 * busy and failed states. What went wrong or well is kept in a few signals, and the alerts are
 * computed from these and the destination, so methods set state and don't build messages
 * themselves. Each attempt to log in first clears what the last one left. Links to the
 * neighbouring pages keep the query, so the destination survives a detour.
 */
import {
  Component,
  computed,
  effect,
  type ElementRef,
  inject,
  input,
  signal,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormGroup, ReactiveFormsModule } from '@angular/forms';
import { Router } from '@angular/router';
import { catchError, firstValueFrom, from, of } from 'rxjs';
import type { LoginResponseModel } from '#api/account';
import { quietly } from '#api/quiet-requests';
import { AccountService } from '#core/contracts/account-service';
import { LoginService } from '#core/contracts/login-service';
import { TermsOfUseService } from '#core/contracts/terms-of-use-service';
import { AccountRoutePaths } from '#core/route-paths/account-route-paths';
import { AppRoutePaths } from '#core/route-paths/app-route-paths';
import { AppValidators } from '#core/validation/app-validators';
import { KuiAlertComponent } from '#design-system/alert/alert';
import type { AlertLevel } from '#design-system/alert/alert-level';
import { KuiButtonComponent } from '#design-system/button/button';
import { KuiInputComponent } from '#design-system/input/input';
import { KuiLinkComponent } from '#design-system/link/link';
import { KuiLoadingDataComponent } from '#design-system/loading-data/loading-data';
import { KuiExternalPageComponent } from '#design-system/page/external-page';
import { KuiTextComponent } from '#design-system/text/text';
import { LanguageService } from '#i18n/language-service';
import { TranslatePipe } from '#i18n/translate-pipe';
import { SaveState } from '#shared/save-state/save-state';
import { requiredTextControl } from '#shared/text-controls/text-controls';
import { firstDestination, openDestination } from '../open-destination';
import { TermsLinksComponent } from '../terms-of-use/terms-links';

/** Where the link that confirms a new e-mail address leads. It needs a login with the old one. */
const EMAIL_UPDATE = `/${AppRoutePaths.SignIn}/${AccountRoutePaths.UpdateEmailLinkVerify}`;

/** An alert at the top of the form, its text already translated. */
interface AlertMessage {
  readonly alertMessage: string;
  readonly alertLevel: AlertLevel;
}

/**
 * The key is listened for on the whole document, so Enter works even when the focus is outside the
 * form.
 */
@Component({
  selector: 'kal-login-page',
  imports: [
    KuiAlertComponent,
    KuiButtonComponent,
    KuiExternalPageComponent,
    KuiInputComponent,
    KuiLinkComponent,
    KuiLoadingDataComponent,
    KuiTextComponent,
    ReactiveFormsModule,
    TermsLinksComponent,
    TranslatePipe,
  ],
  templateUrl: './login-page.html',
  host: { '(document:keydown.enter)': 'onEnter($event)' },
})
export default class LoginPageComponent {
  private readonly router = inject(Router);
  private readonly loginService = inject(LoginService);
  private readonly accountService = inject(AccountService);
  private readonly termsOfUseService = inject(TermsOfUseService);
  private readonly languageService = inject(LanguageService);

  /** The page that the visitor asked for before having to log in. */
  readonly destinationUrl = input(undefined, { transform: firstDestination });

  protected readonly loginForm = new FormGroup({
    email: requiredTextControl(AppValidators.email()),
    password: requiredTextControl(),
  });
  private readonly form = viewChild.required<ElementRef<HTMLFormElement>>('form');

  /**
   * Undefined until the form reports its first change of status, so $isFormValid starts as false.
   */
  private readonly formStatus = toSignal(this.loginForm.statusChanges);
  protected readonly $isFormValid = computed(() => this.formStatus() === 'VALID');
  protected readonly isPasswordVisible = signal(false);
  /**
   * Shared by login and resending, so $isSubmitting is true during either, and clearing a failure
   * clears it for both.
   */
  private readonly saving = new SaveState({ overlay: true, incidental: true });
  protected readonly $isSubmitting = this.saving.isSaving;
  /**
   * The last answer without a token, or null when there is none. It drives the alerts for a
   * lockout, a pending confirmation and a failed login.
   */
  private readonly refusal = signal<LoginResponseModel | null>(null);
  protected readonly $linkConfirmationPending = computed(
    () => !!this.refusal()?.linkConfirmationPending,
  );
  private readonly $didResendEmailVerification = signal(false);

  protected readonly $alertMessages = computed(() => this.collectAlerts());

  // Null when the documents cannot be loaded; logging in still works.
  protected readonly currentTermsOfUse = toSignal(
    from(quietly(() => firstValueFrom(this.termsOfUseService.getCurrentTermsOfUse()))).pipe(
      catchError(() => of(null)),
    ),
  );

  /**
   * Brings the alerts into view, as the visitor may have scrolled past them. Each new list is a
   * new array, so a second refusal scrolls again; an empty list leaves the position alone.
   */
  constructor() {
    effect(() => {
      if (this.$alertMessages().length) {
        this.form().nativeElement.scrollIntoView({ block: 'start' });
      }
    });
  }

  /**
   * Checks for a running request itself, because Enter gets here without passing a button that
   * could be disabled. Old messages go before validation, so an invalid form doesn't keep showing
   * the previous refusal.
   */
  protected async submitLogin(): Promise<void> {
    if (this.$isSubmitting()) return;
    this.clearMessages();
    if (this.loginForm.invalid) {
      // Makes the errors of fields visible that the visitor hasn't touched yet.
      AppValidators.markAllFieldsTouchedAndDirty(this.loginForm);
      return;
    }
    await this.saving.run(() => this.loginUser());
  }

  /** Enter logs in, except on a link, on a button or in a dialog, which handle the key themselves. */
  protected onEnter(event: Event): void {
    // A key held down sends repeated events, of which only the first may log in. The search with
    // closest includes parents, so an icon within a button counts as the button.
    const { target, repeat } = event as KeyboardEvent;
    const isTaken = target instanceof Element && target.closest('button, a, [role="dialog"]');
    if (!isTaken && !repeat) void this.submitLogin();
  }

  /**
   * Clears the messages only after the mail has been requested. If that fails, the refusal stays,
   * and with it $linkConfirmationPending; if it succeeds, the alert about the missing confirmation
   * gives way to the one of success.
   */
  protected async resendEmailVerification(): Promise<void> {
    await this.saving.run(async () => {
      await this.accountService.resendEmailVerification(this.email);
      this.clearMessages();
      this.$didResendEmailVerification.set(true);
    });
  }

  protected gotoRegistration(): void {
    this.gotoSibling(AccountRoutePaths.SignUpRegistration, {});
  }

  protected gotoForgotPasswordPage(): void {
    this.gotoSibling(AccountRoutePaths.ResetPassword, { email: this.email });
  }

  /**
   * Trimmed because pasted addresses often carry spaces. The password is sent exactly as typed,
   * since spaces may belong to it.
   */
  private get email(): string {
    return this.loginForm.controls.email.value.trim();
  }

  /**
   * The token alone decides. An answer without one is a refusal and not an error, so it is stored;
   * a request that throws leaves the refusal null.
   */
  private async loginUser(): Promise<void> {
    const result = await this.loginService.loginUser({
      email: this.email,
      password: this.loginForm.controls.password.value,
    });
    if (result.token) await openDestination(this.router, this.destinationUrl());
    else this.refusal.set(result);
  }

  private clearMessages(): void {
    this.refusal.set(null);
    this.saving.clearFailure();
    this.$didResendEmailVerification.set(false);
  }

  /**
   * The order of the checks is the order on the screen. Several alerts can stand together: a
   * refusal with lockedOutMinutes 5 and no pending confirmation gives the text about the lockout
   * and then the one about the failed login.
   */
  private collectAlerts(): AlertMessage[] {
    const alerts: AlertMessage[] = [];
    const add = (alertLevel: AlertLevel, key: string) =>
      alerts.push({ alertLevel, alertMessage: this.languageService.translate(key) });

    // Compares only the beginning, because the link to be confirmed follows the path in the query.
    if (this.destinationUrl()?.startsWith(EMAIL_UPDATE)) {
      add('warning', 'kalmio.ui.account.login.messages.confirm-new-email');
    }
    const minutes = this.refusal()?.lockedOutMinutes ?? 0;
    if (minutes > 0) {
      const alertMessage = this.languageService.translateCount(
        'kalmio.ui.account.login.errors.islockedout.text',
        minutes,
        [{ name: 'lockedOutMinutes', text: String(minutes) }],
      );
      alerts.push({ alertLevel: 'error', alertMessage });
    }
    // A pending confirmation replaces the general text, since the visitor can do something about
    // it.
    if (this.$linkConfirmationPending()) {
      add('error', 'kalmio.ui.account.login.errors.emailnotconfirmed');
    } else if (this.refusal()) {
      add('error', 'kalmio.ui.account.login.errors.loginfailed');
    }
    if (this.saving.hasFailed()) add('error', 'kalmio.ui.account.login.errors.internalerror');
    if (this.$didResendEmailVerification()) {
      add('success', 'kalmio.ui.account.login.messages.did-resend-email-verification');
    }
    return alerts;
  }

  /**
   * Merging keeps the parameters already in the address and adds the given ones, so {} changes
   * none of them.
   */
  private gotoSibling(path: string, queryParams: Record<string, string>): void {
    void this.router.navigate(['/', AppRoutePaths.SignIn, path], {
      queryParams,
      queryParamsHandling: 'merge',
    });
  }
}
