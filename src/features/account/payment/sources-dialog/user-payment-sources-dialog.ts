/*
 * Lists the owner's payment sources and lets each one be removed or made the favourite. The list
 * comes from the payment service and is tied to its update stream, so no method edits it by hand.
 * Both writing methods reduce a source to the same pair of identifiers and run through the
 * inherited save state, while adding a source is left to two further dialogs.
 */
import { Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { OnlinePaymentService } from '#core/contracts/online-payment-service';
import { KuiConfirmDialogComponent } from '#design-system/confirm-dialog/confirm-dialog';
import { KuiDialogComponent } from '#design-system/dialog/dialog';
import { KuiTextBlockComponent } from '#design-system/text-block/text-block';
import { DialogBase } from '#shared/dialog-base/dialog-base';
import { dialogOpener } from '#shared/dialog-opener/dialog-opener';
import { LoadedComponent } from '#shared/loaded-data/loaded';
import { LoadedData } from '#shared/loaded-data/loaded-data';
import { DebitCardPipe } from '#shared/pipes/payment-source-pipes';
import { loadAddBankAccountDialog, loadAddCardDialog } from '../payment-dialogs';
import { hasFavorite, isCard, type SavedSource } from '../saved-sources';
import { SourceListComponent } from './source-list';

/**
 * The service takes both identifiers by position and expects the one that does not apply to be
 * empty. A card with paymentMethodId "pm_1" gives ['', 'pm_1'], a bank account with sourceId
 * "src_1" gives ['src_1', '']. Swapping the order would address the wrong kind of source.
 */
const identifiersOf = (source: SavedSource): [sourceId: string, paymentMethodId: string] =>
  isCard(source) ? ['', source.paymentMethodId] : [source.sourceId, ''];

/**
 * The pipe is created by hand, outside dependency injection, which works only while its
 * constructor needs no arguments.
 */
function nameOf(source: SavedSource): string {
  const name = isCard(source) ? source.brand : source.sourceId;
  return `${new DebitCardPipe().transform(source)}, ${name}`;
}

/** The owner's bank accounts and cards: to add, to remove, and to make the favourite. */
@Component({
  selector: 'kal-user-payment-sources-dialog',
  imports: [KuiDialogComponent, KuiTextBlockComponent, LoadedComponent, SourceListComponent],
  templateUrl: './user-payment-sources-dialog.html',
})
export default class UserPaymentSourcesDialogComponent extends DialogBase {
  private readonly onlinePaymentService = inject(OnlinePaymentService);
  private readonly openDialog = dialogOpener();

  protected readonly options = new LoadedData(() =>
    this.onlinePaymentService.getOnlinePaymentOptions(),
  ).keepCurrent(this.onlinePaymentService.paymentSourceUpdated());
  /**
   * Templates reach only members of the component, so the imported function is exposed here.
   */
  protected readonly hasFavorite = hasFavorite;

  /**
   * takeUntilDestroyed() without an argument needs an injection context, so the subscription
   * belongs in the constructor.
   */
  constructor() {
    super();
    // An update of the sources makes an earlier failure message stale, wherever the update was
    // started.
    this.onlinePaymentService
      .paymentSourceUpdated()
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.saving.clearFailure());
  }

  protected onAddDebitCard(): void {
    void this.openDialog(loadAddBankAccountDialog);
  }

  protected onAddCreditCard(): void {
    void this.openDialog(loadAddCardDialog);
  }

  /**
   * Nothing is removed here directly: the removal waits for the confirm button of a second dialog.
   */
  protected async askToRemove(source: SavedSource): Promise<void> {
    // The focus returns to the delete button, whose source stays listed until the removal has been loaded.
    if (this.options.isOutdated()) return;
    // The opener expects a loader that resolves to a module with a default export, so the
    // component, already imported here, is wrapped in that shape.
    const dialog = await this.openDialog(
      async () => ({ default: KuiConfirmDialogComponent }),
      () => ({
        title:
          'kalmio.ui.dashboard.account.payment-sources.remove-payment-source-confirmation.dialiog-headline',
        bodyTitle:
          'kalmio.ui.dashboard.account.payment-sources.remove-payment-source-confirmation.headline',
        bodyText:
          'kalmio.ui.dashboard.account.payment-sources.remove-payment-source-confirmation.text',
        subject: nameOf(source),
        confirmText:
          'kalmio.ui.dashboard.account.payment-sources.remove-payment-source-confirmation.button-text',
        cancelText: 'kalmio.ui.shared.kal.kal-modal.buttons.cancel',
      }),
    );
    // Without a dialog there is nothing to subscribe to, and the source stays.
    dialog?.events.confirmPressed.subscribe(() => {
      void this.saving.run(() =>
        this.onlinePaymentService.removePaymentSource(...identifiersOf(source)),
      );
    });
  }

  protected makeFavorite(source: SavedSource): void {
    void this.saving.run(() =>
      this.onlinePaymentService.setFavoritePaymentSource(...identifiersOf(source)),
    );
  }
}
