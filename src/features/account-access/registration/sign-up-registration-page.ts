/*
 * Leads a newcomer through three steps: entering the data, accepting the terms, and the hint to
 * look into the mailbox. The step and the entered data live in signals of this page, so they
 * outlast the components of the single steps. Once the terms are accepted,
 * `requestEmailConfirmation` joins both parts into one request and `show` turns the answer into
 * the next step. A refusal leads back to the form with a message and the focus in the field
 * concerned, while success leads on to the last step.
 */
import { afterNextRender, Component, inject, Injector, signal, viewChild } from '@angular/core';
import { combineLatest } from 'rxjs';
import type { RegisterAccountResponseModel } from '#api/account';
import { AccountService } from '#core/contracts/account-service';
import { CommonService } from '#core/contracts/common-service';
import { TermsOfUseService } from '#core/contracts/terms-of-use-service';
import { KuiAlertComponent } from '#design-system/alert/alert';
import { KuiButtonComponent } from '#design-system/button/button';
import { TranslatePipe } from '#i18n/translate-pipe';
import { LoadedData } from '#shared/loaded-data/loaded-data';
import { SendState } from '#shared/save-state/send-state';
import type { AcceptedVersions } from '../terms-of-use/accepted-versions';
import { TermsStepComponent } from '../terms-of-use/terms-step';
import { SignUpEmailConfirmationComponent } from './sign-up-email-confirmation';
import { type PartialUserData, SignUpPartialUserDataComponent } from './sign-up-partial-user-data';
import { WaitingPageComponent } from '../waiting-page/waiting-page';

/**
 * In the order of a registration that succeeds; a refusal leads from the second step back to the
 * first.
 */
type SignUpRegistrationStep = 'partial-user-data' | 'terms-of-use' | 'email-confirmation';

/** The registration page for a newcomer without an invitation. */
@Component({
  selector: 'kal-sign-up-registration-page',
  imports: [
    KuiAlertComponent,
    KuiButtonComponent,
    SignUpEmailConfirmationComponent,
    SignUpPartialUserDataComponent,
    TermsStepComponent,
    TranslatePipe,
    WaitingPageComponent,
  ],
  templateUrl: './sign-up-registration-page.html',
})
export default class SignUpRegistrationPageComponent {
  private readonly commonService = inject(CommonService);
  private readonly termsOfUseService = inject(TermsOfUseService);
  private readonly accountService = inject(AccountService);
  private readonly injector = inject(Injector);

  /**
   * `combineLatest` emits nothing before each of the three sources has emitted, so the steps can
   * count on all of the data being there together.
   */
  protected readonly data = new LoadedData(() =>
    combineLatest({
      localizations: this.commonService.onCultures(),
      passwordRules: this.commonService.onPasswordRules(),
      termsOfUse: this.termsOfUseService.getCurrentTermsOfUse(),
    }),
  );

  protected readonly $currentStep = signal<SignUpRegistrationStep>('partial-user-data');
  protected readonly $partialUserData = signal<PartialUserData | null>(null);
  protected readonly saving = new SendState({ overlay: false });
  protected readonly $errorMessageResourceKey = signal<string | null>(null);
  /**
   * The address that the accepted request was made with, set just before the last step shows it.
   */
  protected readonly $email = signal('');

  private readonly page = viewChild.required(WaitingPageComponent);
  /**
   * Not required, unlike the page around it, because the form need not be in the view at every
   * step.
   */
  private readonly form = viewChild(SignUpPartialUserDataComponent);

  protected async requestEmailConfirmation(versions: AcceptedVersions): Promise<void> {
    const userData = this.$partialUserData();
    if (!userData) return;
    await this.saving.run(async () => {
      // `userData.culture` is a whole localization, while the request wants just its code, for
      // example "de-DE". The property stands after the spread of `userData` below, because the
      // later one wins; in the reverse order the object would be sent.
      const { culture } = userData.culture;
      const answer = await this.accountService.registerAccount({
        ...versions,
        ...userData,
        culture,
      });
      // Stays inside the callback, so that an error thrown by `show` fails the run just as a
      // failed request does.
      this.show(answer, userData.email);
    });
  }

  private show(answer: RegisterAccountResponseModel, email: string): void {
    if (answer.succeeded) {
      this.$errorMessageResourceKey.set(null);
      this.$email.set(email);
      this.goTo('email-confirmation');
      return;
    }
    const reason = reasonOf(answer);
    // Thrown before a signal changes, so an answer with no known flag leaves the user at the
    // present step.
    if (!reason) throw new Error('The registration was refused without a reason');
    this.$errorMessageResourceKey.set(reason);
    this.goTo('partial-user-data');
    // Both refusals that concern the address lead to the same field. The password comes first here
    // as in `reasonOf`, so that the message and the focus always belong together.
    const field = answer.passwordInvalid ? 'password' : 'email';
    // `goTo` has merely set a signal, and the form is not in the view until the next rendering.
    // The injector is passed along because this runs after an await, outside an injection context.
    afterNextRender(() => this.form()?.focusField(field), { injector: this.injector });
  }

  /**
   * Each change of step goes through here, so that a new step is not shown at the scroll position
   * of the former one.
   */
  protected goTo(step: SignUpRegistrationStep): void {
    this.$currentStep.set(step);
    this.page().showFromTop();
  }
}

/**
 * Gives the resource key for the first flag that is set, or null if none is. If both
 * `passwordInvalid` and `emailExists` are set, the user reads about the password first.
 */
function reasonOf(answer: RegisterAccountResponseModel): string | null {
  if (answer.passwordInvalid) {
    return 'kalmio.ui.account.registration-confirmation.errors.passwordinvalid';
  }
  if (answer.emailIsInvalid) {
    return 'kalmio.ui.account.registration-confirmation.errors.emailisinvalid';
  }
  return answer.emailExists
    ? 'kalmio.ui.account.registration-confirmation.errors.emailexists'
    : null;
}
