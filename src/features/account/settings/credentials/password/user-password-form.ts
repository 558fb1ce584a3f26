/*
 * Shows three password inputs as one reactive form and tells the parent whether they are valid
 * together. Each field bundles its control with its own visibility state; the template draws the
 * inputs from the list of fields, while the form group joins the same controls for validation and
 * for reading the values. The rules for the new password come in later through an input and
 * replace its validators. The parent calls getUpdateModel when it wants the values.
 */
import { Component, effect, input, signal, untracked } from '@angular/core';
import { outputFromObservable } from '@angular/core/rxjs-interop';
import { FormGroup, ReactiveFormsModule } from '@angular/forms';
import { map } from 'rxjs';
import type { PasswordRules } from '#api/reference-data';
import { AppValidators } from '#core/validation/app-validators';
import { KuiInputComponent } from '#design-system/input/input';
import { passwordValidators, requiredTextControl } from '#shared/text-controls/text-controls';

/**
 * Each call makes a separate control and a separate signal, so revealing one password leaves the
 * other two hidden.
 */
const passwordField = (label: string, autocomplete: string) => ({
  label,
  autocomplete,
  control: requiredTextControl(),
  isShown: signal(false),
});

/** The current password, and the new one twice. */
@Component({
  selector: 'kal-user-password-form',
  imports: [KuiInputComponent, ReactiveFormsModule],
  template: `
    <form class="flex flex-col gap-5" [formGroup]="form">
      <input type="text" hidden readonly autocomplete="username" [value]="username()" />
      @for (field of fields; track field) {
        <kui-input
          isRequired
          noAutocapitalize
          [formControl]="field.control"
          [label]="field.label"
          [autocomplete]="field.autocomplete"
          [inputType]="field.isShown() ? 'text' : 'password'"
          [iconBack]="field.isShown() ? 'eye-crossed' : 'eye'"
          (iconBackPressed)="field.isShown.set(!field.isShown())"
        />
      }
    </form>
  `,
  host: { class: 'block' },
})
export class UserPasswordFormComponent {
  /** Without them the length is left to the backend. */
  readonly passwordRules = input<PasswordRules>();
  /** The account under which a password manager files the new password. */
  readonly username = input('');

  private readonly current = passwordField(
    'kalmio.ui.dashboard-account.account-update-password.labels.old_password',
    'current-password',
  );
  private readonly chosen = passwordField(
    'kalmio.ui.dashboard-account.account-update-password.labels.password',
    'new-password',
  );
  /**
   * Has the same autocomplete token as the field above, so that a password manager can fill a
   * generated password into both.
   */
  private readonly repeated = passwordField(
    'kalmio.ui.dashboard-account.account-update-password.labels.password-repeat',
    'new-password',
  );

  /**
   * This order is the order on the page. The array is built once, since the template tracks the
   * field objects themselves.
   */
  protected readonly fields = [this.current, this.chosen, this.repeated];
  /**
   * Holds the very controls that the template binds one by one. The comparison sits on the group
   * because it needs two controls, so the group can be invalid while neither field is empty.
   */
  protected readonly form = new FormGroup(
    {
      oldPassword: this.current.control,
      newPassword: this.chosen.control,
      confirmPassword: this.repeated.control,
    },
    AppValidators.matchOnGroup('newPassword', 'confirmPassword'),
  );

  /**
   * Has to stand below the form, which its initializer reads. statusChanges does not replay, so a
   * listener hears nothing about the initial status. Every status other than VALID, such as
   * PENDING, counts as not valid.
   */
  readonly validChange = outputFromObservable(
    this.form.statusChanges.pipe(map((status) => status === 'VALID')),
  );

  constructor() {
    effect(() => {
      const rules = this.passwordRules();
      // Untracked, so that the effect depends on passwordRules alone and not on signals that
      // validators or listeners to the status may read. While the rules are undefined, the control
      // keeps the validators it was made with.
      if (rules) untracked(() => this.applyRules(rules));
    });
  }

  getUpdateModel(): { oldPassword: string; newPassword: string } {
    // Leaves out confirmPassword, which serves only the comparison. getRawValue would include
    // disabled controls too, which keeps both strings present in the type.
    const { oldPassword, newPassword } = this.form.getRawValue();
    return { oldPassword, newPassword };
  }

  private applyRules(rules: PasswordRules): void {
    const { newPassword } = this.form.controls;
    // This replaces the whole set, including what requiredTextControl may have installed, so the
    // list from passwordValidators has to be complete.
    newPassword.setValidators(passwordValidators(rules));
    // New validators do not run by themselves. This call also refreshes the group, so validChange
    // reports anew on a password that was typed before the rules arrived.
    newPassword.updateValueAndValidity();
  }
}
