/*
 * Shows one finance document as a card and opens the dialogs that belong to it. The item holds
 * either an invoice view or a statement view, and the template, the computed values and the click
 * handlers each choose by which one is present. Title, icon and colour come from the state lookup,
 * but a pending payment adds an alert and turns the attention level to 'info'. Pressing the card
 * leads to the details, pressing its left button to the payment.
 */
import { Component, computed, input } from '@angular/core';
import { formatDay } from '#base/dates/format-date';
import type { FinanceListItem } from '#core/models/finances/finance-list-item';
import { InvoiceDisplayState } from '#core/models/finances/invoice-display-state';
import { KuiCardComponent } from '#design-system/card/card';
import { KuiCardFooterContentDirective } from '#design-system/card/card-footer-content';
import { TranslatePipe } from '#i18n/translate-pipe';
import { VeterinarianBarComponent } from '#shared/avatar-bars/veterinarian-bar';
import { dialogOpener } from '#shared/dialog-opener/dialog-opener';
import { CurrencyPipe } from '#shared/pipes/currency-pipe';
import { loadPaymentDialog } from '../../payment/payment-dialogs';
import { loadInvoiceDetailsDialog, loadStatementDetailsDialog } from '../finance-dialogs';
import { InvoiceAmountPipe } from '../finance-list/invoice-amount-pipe';
import { InvoiceNamePipe } from '../finance-list/invoice-name-pipe';
import {
  invoiceStateInformation,
  pendingNoticeKey,
} from '../finance-list/invoice-state-information';

/** The card of an invoice, a credit note or a statement. */
@Component({
  selector: 'kal-finances-item',
  imports: [
    CurrencyPipe,
    InvoiceAmountPipe,
    InvoiceNamePipe,
    KuiCardComponent,
    KuiCardFooterContentDirective,
    TranslatePipe,
    VeterinarianBarComponent,
  ],
  template: `
    @let version = item().invoiceView?.mostRecent;
    @let statement = item().statementView?.statement;
    <kui-card
      label=""
      [topTitle]="stateInformation().titleResourceKey | translate"
      [title]="
        version
          ? (version | invoiceAmount)
          : (statement?.balanceCurrent | kalCurrency: statement?.currencyAsIso4217 ?? '')
      "
      [subTitle]="version ? (version.invoice | invoiceName) : formatDay(statement?.dateCurrentUtc)"
      [icon]="stateInformation().icon"
      [attentionLevel]="pendingNotice() ? 'info' : stateInformation().attentionLevel"
      alertLevel="success"
      alertIcon="invoice-pending"
      [alertText]="pendingNotice() | translate"
      [buttonLeftText]="payLabel()"
      (pressed)="openDetails()"
      (buttonLeftPressed)="openPayment()"
    >
      @if (item().veterinarian; as veterinarian) {
        <kal-veterinarian-bar kuiCardFooterContent size="sm" [veterinarian]="veterinarian" />
      }
    </kui-card>
  `,
  host: { class: 'block' },
})
export class FinancesItemComponent {
  /**
   * Created in a field initializer, while the injection context is still there; the handlers call
   * it later.
   */
  private readonly openDialog = dialogOpener();

  readonly item = input.required<FinanceListItem>();

  /**
   * Templates can reach class members but not imports, so the function is exposed here.
   */
  protected readonly formatDay = formatDay;

  /**
   * An item without an invoice view is treated as a statement, which has no display state of its
   * own to read.
   */
  protected readonly stateInformation = computed(() =>
    invoiceStateInformation(
      this.item().invoiceView?.mostRecent.state ?? InvoiceDisplayState.Statement,
    ),
  );
  /**
   * The template uses this twice: as the alert text, and as the test that lowers an urgent dunned
   * invoice to 'info' while its payment is running.
   */
  protected readonly pendingNotice = computed(() => pendingNoticeKey(this.item().invoiceView));
  /**
   * An empty label stands for "no payment": it is the result for statements, whose invoice view is
   * missing, and for invoices that cannot be paid here.
   */
  protected readonly payLabel = computed(() =>
    this.item().invoiceView?.paymentIsPossible
      ? 'kalmio.ui.dashboard.dashboard-finances.finances-overview.menu.pay-invoice'
      : '',
  );

  protected openDetails(): void {
    const { invoiceView, statementView } = this.item();
    // The invoice view wins if both are present, in line with the template, which also prefers the
    // invoice version. With neither, the click does nothing.
    if (invoiceView) {
      void this.openDialog(loadInvoiceDetailsDialog, () => ({ invoiceViewModel: invoiceView }));
    } else if (statementView) {
      void this.openDialog(loadStatementDetailsDialog, () => ({
        statementViewModel: statementView,
      }));
    }
  }

  /**
   * Hands the payment dialog the most recent version of the invoice, the same one whose amount the
   * card shows. For a statement the invoice would be undefined, but then the pay label is empty.
   */
  protected openPayment(): void {
    const { veterinarian, invoiceView } = this.item();
    const invoice = invoiceView?.mostRecent.invoice;
    void this.openDialog(loadPaymentDialog, () => ({ veterinarian, invoice }));
  }
}
