/*
 * Lets the owner type the current and a new password in a child form and sends both to the account
 * service on the button or on Enter. The form reports its validity upwards, and that signal
 * governs both the button and the save itself. The password rules load on their own and reach the
 * form when they arrive, so the form is on screen before them. A save runs through closeAfter of
 * the base class.
 */
import { Component, inject, signal, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { tap } from 'rxjs';
import { AccountService } from '#core/contracts/account-service';
import { CommonService } from '#core/contracts/common-service';
import { UserService } from '#core/contracts/user-service';
import { KuiDialogComponent } from '#design-system/dialog/dialog';
import { DialogBase } from '#shared/dialog-base/dialog-base';
import { LoadedData } from '#shared/loaded-data/loaded-data';
import { failIfRefused } from '#shared/save-state/refusal';
import { SendState } from '#shared/save-state/send-state';
import { UserPasswordFormComponent } from './user-password-form';

const REFUSALS = {
  passwordInvalid: {
    text: 'kalmio.ui.dashboard-account.account-update-password.errors.passwordinvalid',
  },
  newPasswordInvalid: {
    text: 'kalmio.ui.dashboard-account.account-update-password.errors.newpasswordinvalid',
  },
};

/** Changes the password. The session goes on. */
@Component({
  selector: 'kal-user-edit-password-dialog',
  imports: [KuiDialogComponent, UserPasswordFormComponent],
  template: `
    <kui-dialog
      navigationIcon="close"
      title="kalmio.ui.dashboard-account.account-update-password-modal.headline"
      actionButton="kalmio.ui.dashboard-account.account-update-password-modal.buttons.done"
      [actionButtonDisabled]="!isValid()"
      (actionButtonPressed)="onSaveData()"
    >
      <kal-user-password-form
        [passwordRules]="rules.value()"
        [username]="user()?.email ?? ''"
        (validChange)="isValid.set($event)"
        (keydown.enter)="enterPressed($event)"
      />
    </kui-dialog>
  `,
})
export default class UserEditPasswordDialogComponent extends DialogBase {
  private readonly accountService = inject(AccountService);
  private readonly commonService = inject(CommonService);

  /**
   * Reading this before the view exists throws. onSaveData gets here only after isValid turned
   * true, which takes an event from the form.
   */
  private readonly form = viewChild.required(UserPasswordFormComponent);

  /**
   * Undefined until the service first emits; the template then passes an empty username.
   */
  protected readonly user = toSignal(inject(UserService).onUserUpdate());
  protected readonly rules = new LoadedData(() => this.commonService.onPasswordRules());
  /**
   * Starts as false because the form reports changes of its status, not the status it begins with.
   */
  protected readonly isValid = signal(false);
  protected override readonly saving = new SendState();
  protected override readonly unknownText =
    'kalmio.ui.dashboard-account.account-update-password.errors.outcome-unknown';

  /** Enter in a field saves; on an eye button it only reveals the password. */
  protected enterPressed({ target }: Event): void {
    // The key event bubbles up from whichever element has the focus. With an eye button as the
    // target nothing is saved, and the browser still turns the Enter into a click on that button.
    if (target instanceof HTMLInputElement) this.onSaveData();
  }

  protected onSaveData(): void {
    // Enter does not pass through the action button, so its disabled state does not stop a save
    // with invalid fields.
    if (!this.isValid()) return;
    const { oldPassword, newPassword } = this.form().getUpdateModel();
    // tap ignores what its callback returns, so failIfRefused can stop the save only by throwing,
    // which turns the answer into an error of the stream.
    void this.closeAfter(() =>
      this.accountService
        .updatePassword(oldPassword, newPassword)
        .pipe(tap((answer) => failIfRefused(answer, REFUSALS))),
    );
  }
}
