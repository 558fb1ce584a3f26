/*
 * Shows which source is about to be removed and passes the user's answer on. It removes nothing
 * itself: confirming only emits an event, and the parent that supplied the source has to act on
 * it. Closing is reported separately, through the output inherited from the base class.
 */
import { Component, computed, input, output } from '@angular/core';
import { escapeMarkup } from '#base/escape-markup';
import { KuiConfirmDialogComponent } from '#design-system/confirm-dialog/confirm-dialog';
import { KuiTextBlockComponent } from '#design-system/text-block/text-block';
import { DialogBase } from '#shared/dialog-base/dialog-base';
import { DebitCardPipe } from '#shared/pipes/payment-source-pipes';
import { isCard, type SavedSource } from '../saved-sources';

/** Asks whether a card or a bank account is really to be removed. */
@Component({
  selector: 'kal-remove-source-dialog',
  imports: [KuiConfirmDialogComponent, KuiTextBlockComponent],
  template: `
    <kui-confirm-dialog
      title="kalmio.ui.dashboard.account.payment-sources.remove-payment-source-confirmation.dialiog-headline"
      confirmText="kalmio.ui.dashboard.account.payment-sources.remove-payment-source-confirmation.button-text"
      cancelText="kalmio.ui.shared.kal.kal-modal.buttons.cancel"
      (confirmPressed)="confirmPressed.emit()"
      (onClose)="onClose.emit()"
    >
      <kui-text-block
        title="kalmio.ui.dashboard.account.payment-sources.remove-payment-source-confirmation.headline"
        bodyText="kalmio.ui.dashboard.account.payment-sources.remove-payment-source-confirmation.text"
      />
      <kui-text-block [bodyText]="description()" />
    </kui-confirm-dialog>
  `,
})
export default class RemoveSourceDialogComponent extends DialogBase {
  readonly source = input.required<SavedSource>();

  readonly confirmPressed = output();

  /**
   * For the card ending in 0002 this gives "********0002, amex".
   */
  protected readonly description = computed(() => {
    const source = this.source();
    // The check also narrows the type, since only a card has a brand and only a bank account a
    // source identifier.
    const name = isCard(source) ? source.brand : source.sourceId;
    // Escaping comes after joining, so it covers both the number and the name.
    return escapeMarkup(`${new DebitCardPipe().transform(source)}, ${name}`);
  });
}
