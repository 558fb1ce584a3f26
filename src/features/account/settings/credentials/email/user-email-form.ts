/*
 * Shows the current address read-only and validates the new one in a form control. The parent
 * learns of validity through an output and fetches the value itself when it saves.
 */
import { Component, input } from '@angular/core';
import { outputFromObservable } from '@angular/core/rxjs-interop';
import { ReactiveFormsModule } from '@angular/forms';
import { map } from 'rxjs';
import { AppValidators } from '#core/validation/app-validators';
import { KuiAlertComponent } from '#design-system/alert/alert';
import { KuiInputComponent } from '#design-system/input/input';
import { TranslatePipe } from '#i18n/translate-pipe';
import { requiredTextControl } from '#shared/text-controls/text-controls';

/** The current e-mail address, and a field for the new one. */
@Component({
  selector: 'kal-user-email-form',
  imports: [KuiAlertComponent, KuiInputComponent, ReactiveFormsModule, TranslatePipe],
  template: `
    <kui-alert
      level="warning"
      [text]="'kalmio.ui.dashboard-account.account-edit-email.hints.confirm-mail' | translate"
    />
    <kui-input
      readonly
      isRequired
      label="kalmio.ui.dashboard-account.account-edit-email.labels.old-email"
      [value]="email()"
    />
    <kui-input
      isRequired
      noAutocapitalize
      inputType="email"
      label="kalmio.ui.dashboard-account.account-edit-email.labels.email"
      [formControl]="newEmail"
    />
  `,
  host: { class: 'flex flex-col gap-5' },
})
export class UserEmailFormComponent {
  readonly email = input.required<string>();

  protected readonly newEmail = requiredTextControl(AppValidators.email());

  /**
   * Must stay below the control it reads. The status is emitted only when it is evaluated again,
   * not on creation, so the parent has to assume an invalid form at first. A pending check counts
   * as not valid.
   */
  readonly validChange = outputFromObservable(
    this.newEmail.statusChanges.pipe(map((status) => status === 'VALID')),
  );

  getUpdateModel(): string {
    return this.newEmail.value.trim();
  }
}
