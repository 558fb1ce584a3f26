/*
 * Builds the card for one version of an invoice out of two views. snapshot holds the versions up
 * to the item's own and supplies the amount and the icon; latest holds them all and decides about
 * paying, the details dialog and whether an alarm is out of date. The fields prepare both views in
 * the order they stand in, as later ones read earlier ones; cards then combines them with the look
 * of the item's type.
 */
import type { InvoiceVersionsDto } from '#api/finances';
import { formatDay, formatShortDate } from '#base/dates/format-date';
import type { AttentionLevel } from '#core/models/attention-level';
import { FinanceListItemType } from '#core/models/finances/finance-list-item-type';
import type { InvoiceView } from '#core/models/finances/invoice-view';
import { findById } from '#core/models/referenced-data';
import { ActivityStreamItemType as Type } from '#core/models/type-identifiers/activity-stream-item-type';
import { loadInvoiceDetailsDialog } from '#features/account/finances/finance-dialogs';
import { createFinanceListItem } from '#features/account/finances/finance-list/create-finance-list-item';
import { InvoiceAmountPipe } from '#features/account/finances/finance-list/invoice-amount-pipe';
import { InvoiceNamePipe } from '#features/account/finances/finance-list/invoice-name-pipe';
import { invoiceStateInformation } from '#features/account/finances/finance-list/invoice-state-information';
import { loadPaymentDialog } from '#features/account/payment/payment-dialogs';
import type { CardButton, TimelineCard } from '../../entry-card/timeline-card';
import { lookUp, required } from '../timeline-entry-base';
import { FinanceTimelineEntryBase } from './finance-timeline-entry-base';

interface Look {
  readonly attentionLevel: AttentionLevel;
  readonly topTitle: string;
}

/**
 * The levels also steer cards: medium and urgent mark the types that ask for money, and an urgent
 * one is toned down once the invoice is paid.
 */
const LOOKS: Readonly<Record<string, Look>> = {
  [Type.InvoiceNew]: {
    attentionLevel: 'medium',
    topTitle: 'kalmio.ui.dashboard.user-dashboard.user-dashboard-timeline.invoice-new.header',
  },
  [Type.InvoicePartiallyPaid]: {
    attentionLevel: 'medium',
    topTitle:
      'kalmio.ui.dashboard.user-dashboard.user-dashboard-timeline.invoice-partially-paid.header',
  },
  [Type.InvoiceFullyPayed]: {
    attentionLevel: 'info',
    topTitle:
      'kalmio.ui.dashboard.user-dashboard.user-dashboard-timeline.invoice-fully-payed.header',
  },
  [Type.InvoicePending]: {
    attentionLevel: 'info',
    topTitle: 'kalmio.ui.dashboard.user-dashboard.user-dashboard-timeline.invoice-pending.header',
  },
  [Type.InvoiceCredit]: {
    attentionLevel: 'info',
    topTitle: 'kalmio.ui.dashboard.user-dashboard.user-dashboard-timeline.invoice-credit.header',
  },
  [Type.InvoiceCanceled]: {
    attentionLevel: 'neutral',
    topTitle: 'kalmio.ui.dashboard.user-dashboard.user-dashboard-timeline.invoice-canceled.header',
  },
  [Type.InvoicePaymentFailed]: {
    attentionLevel: 'urgent',
    topTitle:
      'kalmio.ui.dashboard.user-dashboard.user-dashboard-timeline.invoice-payment-failed.headline',
  },
  [Type.DunningLetter]: {
    attentionLevel: 'urgent',
    topTitle: 'kalmio.ui.dashboard.user-dashboard.user-dashboard-timeline.dunning-letter.header',
  },
};

/** One version of an invoice. The card shows it as it was then; its actions work on the newest version. */
export class InvoiceTimelineEntry extends FinanceTimelineEntryBase {
  private readonly invoiceAmount = new InvoiceAmountPipe();
  private readonly invoiceName = new InvoiceNamePipe();

  /**
   * The item's id names a single version, yet it is also the key to the whole set, so the entry
   * finds the other versions too.
   */
  private readonly versions = required(
    lookUp(this.references.referencedInvoices, this.item.invoiceId),
    'invoice',
  );
  private readonly version = required(
    findById(this.versions.all, this.item.invoiceId),
    'invoice version',
  );
  private readonly latest = this.viewOf(this.versions);
  /**
   * With versions of 1, 5 and 9 March, the entry of 5 March gets the first two. The times are
   * parsed, so that they compare as instants and not as text.
   */
  private readonly snapshot = this.viewOf({
    mostRecent: this.version,
    all: this.versions.all.filter(
      ({ createdUtc }) => Date.parse(createdUtc) <= Date.parse(this.version.createdUtc),
    ),
  });
  /**
   * In that example 2 of 3 versions give false. A version created at the same time as the newest
   * one counts as newest too.
   */
  private readonly isNewest = this.snapshot.all.length === this.latest.all.length;

  cards(): TimelineCard[] {
    const { version } = this;
    const type = this.item.activityStreamItemTypeId;
    const look = LOOKS[type];
    const money = (amount: number) => this.currency.transform(amount, version.currencyAsIso4217);
    // Drops the minus of a credit, which the headline already names as such.
    const grossAmount = money(Math.abs(version.grossAmount));
    // Values for the headline, taken from the item's own version and not from the newest.
    const parameters = [
      { name: 'GROSS_AMOUNT', text: grossAmount },
      { name: 'PAID_AMOUNT', text: money(version.paidAmount) },
      { name: 'DATE', text: formatShortDate(version.createdUtc) },
      { name: 'INVOICE_NUMBER', text: version.invoiceNumber },
      { name: 'INVOICE_DATE', text: formatDay(version.invoiceDate) },
    ];
    const isUrgent = look.attentionLevel === 'urgent';
    const asksForMoney = isUrgent || look.attentionLevel === 'medium';
    // A reminder can cross the payment. It must not alarm an owner who has paid.
    const isPending = asksForMoney && (isUrgent || this.isNewest) && this.latest.isPaymentPending;
    // A dunning letter becomes info with the state text while a payment is pending, even on an
    // older version; if the invoice is paid and nothing is pending, it becomes info without that
    // text. A medium entry changes only if it is the newest. InvoicePending is info from the start
    // and gets no state text on top.
    const isSettled = isPending || (isUrgent && this.latest.mostRecent.isPaid);
    const topTitle = this.translate(look.topTitle, parameters);
    const subTitle = this.invoiceName.transform(version);
    // For a failed payment attachedMessage is left out, even if the version has one.
    return [
      {
        illustration: 'tl-finances',
        icon: invoiceStateInformation(this.snapshot.mostRecent.state).icon,
        attentionLevel: isSettled ? 'info' : look.attentionLevel,
        stateText: isPending
          ? this.translate('kalmio.ui.dashboard.dashboard-finances.finances.invoice-pending')
          : undefined,
        patientVisible: false,
        topTitle,
        title: this.invoiceAmount.transform(this.snapshot.mostRecent),
        subTitle,
        attachedMessage: type === Type.InvoicePaymentFailed ? null : version.attachedMessage,
        buttonLeft: this.payButton(),
        buttonRight: this.fileButton(version.document, { title: topTitle, filename: subTitle }),
        pressed: () =>
          this.openDialog(loadInvoiceDetailsDialog, () => ({ invoiceViewModel: this.latest })),
      },
    ];
  }

  /** Only the entry of the newest version offers to pay. */
  private payButton(): CardButton | undefined {
    // Both must hold: of three versions created one after the other only the last can have the
    // button, and even that one lacks it if the practice takes no online payment.
    if (!this.isNewest || !this.latest.paymentIsPossible) return undefined;
    return {
      text: 'kalmio.ui.dashboard.dashboard-finances.finances-invoice-detail.button-pay-invoice',
      // The dialog gets the newest version itself, not the view made of it.
      pressed: () =>
        this.openDialog(loadPaymentDialog, () => ({
          veterinarian: this.issuer,
          invoice: this.versions.mostRecent,
        })),
    };
  }

  /**
   * Called by field initialisers, so it may use only what is set by then, such as issuer and
   * references from the base classes. The list item is made just for its invoiceView, which is
   * optional there and which required turns into a definite one.
   */
  private viewOf(versions: InvoiceVersionsDto): InvoiceView {
    const { invoiceView } = createFinanceListItem(
      FinanceListItemType.Invoice,
      this.issuer,
      [],
      versions,
      null,
      this.references.effectiveFeatures,
    );
    return required(invoiceView, 'invoice');
  }
}
