import { Component, computed, inject, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { escapeMarkup } from '#base/escape-markup';
import { OnlinePaymentService } from '#core/contracts/online-payment-service';
import { KuiConfirmDialogComponent } from '#design-system/confirm-dialog/confirm-dialog';
import { KuiDialogComponent } from '#design-system/dialog/dialog';
import { KuiTextBlockComponent } from '#design-system/text-block/text-block';
import { DialogBase } from '#shared/dialog-base/dialog-base';
import { dialogOpener } from '#shared/dialog-opener/dialog-opener';
import { LoadedComponent } from '#shared/loaded-data/loaded';
import { LoadedData } from '#shared/loaded-data/loaded-data';
import { DebitCardPipe } from '#shared/pipes/payment-source-pipes';
import { SavingFailedComponent } from '#shared/save-state/saving-failed';
import { loadAddBankAccountDialog, loadAddCardDialog } from '../add-source/load-add-source-dialogs';
import { isCard, type SavedSource } from '../saved-sources';
import { SourceListComponent } from './source-list';

const identifiersOf = (source: SavedSource): [sourceId: string, paymentMethodId: string] =>
  isCard(source) ? ['', source.paymentMethodId] : [source.sourceId, ''];

/** The owner's bank accounts and cards: to add, to remove, and to make the favourite. */
@Component({
  selector: 'kal-user-payment-sources-dialog',
  imports: [
    KuiConfirmDialogComponent,
    KuiDialogComponent,
    KuiTextBlockComponent,
    LoadedComponent,
    SavingFailedComponent,
    SourceListComponent,
  ],
  templateUrl: './user-payment-sources-dialog.html',
})
export class UserPaymentSourcesDialogComponent extends DialogBase {
  private readonly onlinePaymentService = inject(OnlinePaymentService);
  private readonly openDialog = dialogOpener();

  protected readonly options = new LoadedData(() =>
    this.onlinePaymentService.getOnlinePaymentOptions(),
  );

  private readonly confirmation = viewChild.required(KuiConfirmDialogComponent);
  private readonly toRemove = signal<SavedSource | null>(null);
  protected readonly toRemoveText = computed(() => {
    const source = this.toRemove();
    if (!source) return '';
    const name = isCard(source) ? source.brand : source.sourceId;
    return escapeMarkup(`${new DebitCardPipe().transform(source)}, ${name}`);
  });

  constructor() {
    super();
    this.onlinePaymentService
      .paymentSourceUpdated()
      .pipe(takeUntilDestroyed())
      .subscribe(() => void this.options.reload());
  }

  protected onAddDebitCard(): void {
    void this.openDialog(loadAddBankAccountDialog);
  }

  protected onAddCreditCard(): void {
    void this.openDialog(loadAddCardDialog);
  }

  protected askToRemove(source: SavedSource): void {
    this.toRemove.set(source);
    this.confirmation().open();
  }

  protected onConfirmDeletePaymentSource(): void {
    const source = this.toRemove();
    if (!source) return;
    void this.saving.run(() =>
      this.onlinePaymentService.removePaymentSource(...identifiersOf(source)),
    );
  }

  protected makeFavorite(source: SavedSource): void {
    void this.saving.run(() =>
      this.onlinePaymentService.setFavoritePaymentSource(...identifiersOf(source)),
    );
  }
}
