/*
 * Turns the display state of a finance document into the icon, title key and attention level it is
 * shown with, by a lookup in one constant table. A second function decides whether a notice of a
 * running payment must be added, because some titles do not tell of it. Both depend on their
 * argument alone and return resource keys, which the caller has to translate.
 */
import type { IconName } from '#base/icon-name';
import type { AttentionLevel } from '#core/models/attention-level';
import { InvoiceDisplayState } from '#core/models/finances/invoice-display-state';
import type { InvoiceView } from '#core/models/finances/invoice-view';

export interface InvoiceStateInformation {
  readonly icon: IconName;
  /**
   * A resource key, not display text: it has to pass through translation first.
   */
  readonly titleResourceKey: string;
  readonly attentionLevel: AttentionLevel;
}

/**
 * The Record type demands an entry for each display state, so a new state without one fails to
 * compile instead of yielding undefined at run time. The three dunning levels share one attention
 * level and differ by icon and title.
 */
const STATES: Readonly<Record<InvoiceDisplayState, InvoiceStateInformation>> = {
  [InvoiceDisplayState.CreditNote]: {
    icon: 'coins-credit',
    titleResourceKey: 'kalmio.ui.dashboard.dashboard-finances.finances.credit-note',
    attentionLevel: 'info',
  },
  [InvoiceDisplayState.Statement]: {
    icon: 'bank-account',
    titleResourceKey: 'kalmio.ui.dashboard.dashboard-finances.finances.statement',
    attentionLevel: 'neutral',
  },
  [InvoiceDisplayState.Invoice]: {
    icon: 'invoice',
    titleResourceKey: 'kalmio.ui.dashboard.dashboard-finances.finances.invoice',
    attentionLevel: 'medium',
  },
  [InvoiceDisplayState.InvoicePaid]: {
    icon: 'invoice-payed',
    titleResourceKey: 'kalmio.ui.dashboard.dashboard-finances.finances.invoice-paid',
    attentionLevel: 'info',
  },
  [InvoiceDisplayState.InvoiceDunningLevel1]: {
    icon: 'dunning-1',
    titleResourceKey: 'kalmio.ui.dashboard.dashboard-finances.finances.invoice-dunning-level-1',
    attentionLevel: 'urgent',
  },
  [InvoiceDisplayState.InvoiceDunningLevel2]: {
    icon: 'dunning-2',
    titleResourceKey: 'kalmio.ui.dashboard.dashboard-finances.finances.invoice-dunning-level-2',
    attentionLevel: 'urgent',
  },
  [InvoiceDisplayState.InvoiceDunningLevel3]: {
    icon: 'dunning-3',
    titleResourceKey: 'kalmio.ui.dashboard.dashboard-finances.finances.invoice-dunning-level-3',
    attentionLevel: 'urgent',
  },
  [InvoiceDisplayState.InvoicePending]: {
    icon: 'invoice-pending',
    titleResourceKey: 'kalmio.ui.dashboard.dashboard-finances.finances.invoice-pending',
    attentionLevel: 'info',
  },
  [InvoiceDisplayState.InvoicePartiallyPaid]: {
    icon: 'invoice-partly',
    titleResourceKey: 'kalmio.ui.dashboard.dashboard-finances.finances.invoice-partially-paid',
    attentionLevel: 'medium',
  },
  [InvoiceDisplayState.CreditNoteCanceled]: {
    icon: 'credit-cancelled',
    titleResourceKey: 'kalmio.ui.dashboard.dashboard-finances.finances.credit-note-canceled',
    attentionLevel: 'neutral',
  },
  [InvoiceDisplayState.InvoiceCanceled]: {
    icon: 'invoice-cancelled',
    titleResourceKey: 'kalmio.ui.dashboard.dashboard-finances.finances.invoice-canceled',
    attentionLevel: 'neutral',
  },
};

/** The icon, title and colour under which a finance document in this state is shown. */
export function invoiceStateInformation(state: InvoiceDisplayState): InvoiceStateInformation {
  // Hands out the table's own object, not a copy, hence the readonly fields.
  return STATES[state];
}

/** A dunned or partly paid invoice keeps its title after a payment, and would look unpaid. */
export function pendingNoticeKey(view: InvoiceView | null): string {
  // With a payment pending, a state of InvoiceDunningLevel3 yields the notice key, while
  // InvoicePending yields '' because its title already says so. A null view, as a statement has,
  // also gives ''.
  return view?.isPaymentPending && view.mostRecent.state !== InvoiceDisplayState.InvoicePending
    ? 'kalmio.ui.dashboard.dashboard-finances.finances.invoice-pending'
    : '';
}
