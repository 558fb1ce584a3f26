/*
 * Checks whether anything is still open for the account, and then asks the backend to start its
 * deletion. The user and the pending activities load independently, and canBeDeleted combines
 * them; the texts follow from it. Once the request has succeeded, a flag switches the dialog to
 * its second stage, in which the same handler closes it.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { AccountService } from '#core/contracts/account-service';
import { UserService } from '#core/contracts/user-service';
import { KuiAlertComponent } from '#design-system/alert/alert';
import { KuiDialogComponent } from '#design-system/dialog/dialog';
import { KuiHeadlineComponent } from '#design-system/headline/headline';
import { KuiTextBlockComponent } from '#design-system/text-block/text-block';
import { KuiTextComponent } from '#design-system/text/text';
import { TranslatePipe } from '#i18n/translate-pipe';
import { DialogBase } from '#shared/dialog-base/dialog-base';
import { LoadedComponent } from '#shared/loaded-data/loaded';
import { LoadedData } from '#shared/loaded-data/loaded-data';
import { UserAccountPipe } from '#shared/pipes/user-account-pipe';
import { SendState } from '#shared/save-state/send-state';

const CAN_BE_DELETED = {
  headline: 'kalmio.ui.dashboard-account.account-delete-account-modal.question',
  warning: 'kalmio.ui.dashboard-account.account-delete-account-modal.warning-message.success',
  info: 'kalmio.ui.dashboard-account.account-delete-account-modal.info-message.success',
};
const CANNOT_BE_DELETED = {
  headline: 'kalmio.ui.dashboard-account.account-delete-account-modal.content-headline.fail',
  warning: 'kalmio.ui.dashboard-account.account-delete-account-modal.warning-message.fail',
  info: 'kalmio.ui.dashboard-account.account-delete-account-modal.info-message.fail',
};

/** Starts the deletion of the account. The link in the e-mail that follows finishes it. */
@Component({
  selector: 'kal-user-delete-account-dialog',
  imports: [
    KuiAlertComponent,
    KuiDialogComponent,
    KuiHeadlineComponent,
    KuiTextBlockComponent,
    KuiTextComponent,
    LoadedComponent,
    TranslatePipe,
    UserAccountPipe,
  ],
  templateUrl: './user-delete-account-dialog.html',
})
export default class UserDeleteAccountDialogComponent extends DialogBase {
  private readonly accountService = inject(AccountService);
  private readonly userService = inject(UserService);

  protected override readonly saving = new SendState();
  protected readonly user = new LoadedData(() => this.userService.getUser());
  protected readonly pendingActivities = new LoadedData(() =>
    this.accountService.getPendingAccountActivities(),
  );

  /** False until the owner can read what the button does. */
  protected readonly canBeDeleted = computed(() => {
    // Read before the user, but both are needed: as long as either value is missing, because it is
    // loading or has failed, the answer is no.
    const pending = this.pendingActivities.value();
    if (!pending || !this.user.value()) return false;
    // A missing list counts as empty. One appointment and no invoices give false; two empty lists,
    // or none at all, give true.
    return !pending.pendingAppointments?.length && !pending.pendingInvoices?.length;
  });
  /**
   * Gives the refusing texts also while values are still missing, because canBeDeleted is false
   * then too. Whoever shows them has to tell loading from a real refusal.
   */
  protected readonly texts = computed(() =>
    this.canBeDeleted() ? CAN_BE_DELETED : CANNOT_BE_DELETED,
  );
  /**
   * Set once and not reset, so the second stage lasts until the dialog closes.
   */
  protected readonly $isDeleteInitialized = signal(false);

  /**
   * Serves both stages of the dialog. The flag is tested first, so a press after the success
   * closes the dialog instead of requesting a second mail. When run gives a falsy result the flag
   * stays unset, and the next press sends the request again.
   */
  protected async onDeleteUserAccount(): Promise<void> {
    if (this.$isDeleteInitialized()) this.close();
    else if (await this.saving.run(() => this.accountService.initiateAccountDeletion())) {
      this.$isDeleteInitialized.set(true);
    }
  }
}
