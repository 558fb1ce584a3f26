/*
 * Collects an email address and, unless no account is wanted, a password, and reports them as one
 * value whenever the form's status is announced. The inputs shape the password control through an
 * effect, which swaps its validators and clears it. That reset makes the form announce its status
 * again, so the parent also hears of a change of mode.
 */
import { booleanAttribute, Component, effect, input, untracked } from '@angular/core';
import { outputFromObservable, toSignal } from '@angular/core/rxjs-interop';
import { FormGroup, ReactiveFormsModule } from '@angular/forms';
import { map } from 'rxjs';
import type { PasswordRules } from '#api/reference-data';
import { AppValidators } from '#core/validation/app-validators';
import { KuiInputComponent } from '#design-system/input/input';
import { KuiKeyboardInsetDirective } from '#design-system/page/keyboard-inset';
import { KuiPasswordComponent } from '#design-system/password/password';
import {
  passwordValidators,
  requiredTextControl,
  textControl,
} from '#shared/text-controls/text-controls';
import type { EmailAndPassword } from './newcomer';

/**
 * Applies while passwordRules is null or undefined: 8 to 100 characters.
 */
const DEFAULT_RULES: PasswordRules = { minimumLength: 8, maximumLength: 100 };

/** The step in which a newcomer enters the login. Projected content stands above the password. */
@Component({
  selector: 'kal-enter-email-and-password',
  imports: [
    KuiInputComponent,
    KuiKeyboardInsetDirective,
    KuiPasswordComponent,
    ReactiveFormsModule,
  ],
  template: `
    <form kuiKeyboardInset class="flex flex-col gap-5" [formGroup]="form">
      <kui-input
        formControlName="email"
        isRequired
        noAutocapitalize
        autocomplete="email"
        [label]="emailLabel()"
      />
      <ng-content />
      @if (!createNoAccount()) {
        <kui-password formControlName="password" [username]="email().trim()" />
      }
    </form>
  `,
})
export class EnterEmailAndPasswordComponent {
  readonly emailLabel = input.required<string>();
  readonly passwordRules = input<PasswordRules | null>();
  /** Asks for the address only. */
  readonly createNoAccount = input(false, { transform: booleanAttribute });

  /**
   * The password control starts without length rules; the effect in the constructor adds them on
   * its first run.
   */
  protected readonly form = new FormGroup({
    email: requiredTextControl(AppValidators.email()),
    password: textControl(),
  });
  /**
   * valueChanges emits nothing on subscription, so the empty initial value stands in until the
   * first input.
   */
  protected readonly email = toSignal(this.form.controls.email.valueChanges, { initialValue: '' });

  /** Null while the form is invalid, and so at the start. */
  readonly emailAndPasswordChanged = outputFromObservable(
    this.form.statusChanges.pipe(map(() => this.read())),
  );

  constructor() {
    effect(() => {
      const [rules, disabled] = [this.passwordRules() ?? DEFAULT_RULES, this.createNoAccount()];
      // Untracked, so signals read during the reset, for instance by listeners of the form, cannot
      // rerun the effect and wipe a password being typed.
      untracked(() => this.resetPassword(rules, disabled));
    });
  }

  private resetPassword(rules: PasswordRules, disabled: boolean): void {
    const { password } = this.form.controls;
    // setValidators does not validate by itself; the reset below does, so the order matters.
    password.setValidators(passwordValidators(rules));
    password.reset({ value: '', disabled });
  }

  private read(): EmailAndPassword | null {
    // getRawValue includes a disabled control, which plain value leaves out, so a guest gets an
    // empty password. A disabled control does not count towards validity either, so a valid email
    // is then enough. Only the email is trimmed, since spaces can belong to a password.
    const { email, password } = this.form.getRawValue();
    return this.form.valid ? { email: email.trim(), password } : null;
  }
}
