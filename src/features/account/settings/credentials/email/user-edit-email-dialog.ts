/*
 * Loads the user to show the current address, takes a new one from the embedded form and sends it
 * to the account service. The form reports its validity, which controls both the save button and
 * the Enter key. An answer that refuses the address is checked inside the request's stream, so
 * that it can end as a failure and keep the dialog open with a message.
 */
import { Component, inject, signal, viewChild } from '@angular/core';
import { tap } from 'rxjs';
import { AccountService } from '#core/contracts/account-service';
import { UserService } from '#core/contracts/user-service';
import { KuiDialogComponent } from '#design-system/dialog/dialog';
import { DialogBase } from '#shared/dialog-base/dialog-base';
import { LoadedComponent } from '#shared/loaded-data/loaded';
import { LoadedData } from '#shared/loaded-data/loaded-data';
import { failIfRefused } from '#shared/save-state/refusal';
import { SendState } from '#shared/save-state/send-state';
import { UserEmailFormComponent } from './user-email-form';

/**
 * The keys are matched against the backend's answer; the texts are translation keys.
 */
const REFUSALS = {
  emailExists: { text: 'kalmio.ui.dashboard-account.account-edit-email.errors.emailexists' },
  emailInvalid: { text: 'kalmio.ui.dashboard-account.account-edit-email.errors.emailinvalid' },
};

/** Asks for a new e-mail address. It counts once the owner has followed the link sent to it. */
@Component({
  selector: 'kal-user-edit-email-dialog',
  imports: [KuiDialogComponent, LoadedComponent, UserEmailFormComponent],
  template: `
    <kui-dialog
      navigationIcon="close"
      title="kalmio.ui.dashboard-account.account-edit-email-modal.headline"
      actionButton="kalmio.ui.dashboard-account.account-edit-email-modal.buttons.save"
      [actionButtonDisabled]="!isValid()"
      (actionButtonPressed)="onSaveData()"
    >
      <kal-loaded [data]="user">
        @if (user.value(); as user) {
          <kal-user-email-form
            [email]="user.email"
            (validChange)="isValid.set($event)"
            (keydown.enter)="onSaveData()"
          />
        }
      </kal-loaded>
    </kui-dialog>
  `,
})
export default class UserEditEmailDialogComponent extends DialogBase {
  private readonly accountService = inject(AccountService);
  private readonly userService = inject(UserService);

  /**
   * Reading it throws while no form is rendered, which is the case until the user has loaded.
   */
  private readonly form = viewChild.required(UserEmailFormComponent);

  protected readonly user = new LoadedData(() => this.userService.getUser());
  protected override readonly saving = new SendState();
  /**
   * False until the form reports otherwise, so an untouched form cannot be saved.
   */
  protected readonly isValid = signal(false);

  protected onSaveData(): void {
    // Enter in the form calls this method without passing through the disabled button. The check
    // also keeps form() from being read before the form has reported.
    if (!this.isValid()) return;
    const email = this.form().getUpdateModel();
    // tap passes the answer on unchanged, but an error thrown inside it becomes an error of the
    // stream.
    void this.closeAfter(() =>
      this.accountService.updateEmail(email).pipe(tap((answer) => failIfRefused(answer, REFUSALS))),
    );
  }
}
