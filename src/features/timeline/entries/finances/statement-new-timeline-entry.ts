/*
 * Turns a statement item of the stream into one finance card. The statement is looked up once,
 * while the entry is constructed, and cards() then combines that record with the item's creation
 * date and the shared look for statements. Pressing the card opens the details dialog with a view
 * model of the same record.
 */
import { formatDay, formatShortDate } from '#base/dates/format-date';
import { StatementView } from '#core/models/finances/finance-list-item';
import { InvoiceDisplayState } from '#core/models/finances/invoice-display-state';
import { loadStatementDetailsDialog } from '#features/account/finances/finance-dialogs';
import { invoiceStateInformation } from '#features/account/finances/finance-list/invoice-state-information';
import type { TimelineCard } from '../../entry-card/timeline-card';
import { lookUp, required } from '../timeline-entry-base';
import { FinanceTimelineEntryBase } from './finance-timeline-entry-base';

/** The practice has sent the balance of the owner's account. */
export class StatementNewTimelineEntry extends FinanceTimelineEntryBase {
  /**
   * Goes through `required` because cards() reads the statement's fields without a null check.
   */
  private readonly statement = required(
    lookUp(this.references.referencedStatements, this.item.statementId),
    'statement',
  );

  /**
   * Two dates are in play: the subtitle shows the day of the statement itself, while the file
   * button is titled and named after the day the item was created.
   */
  cards(): TimelineCard[] {
    const { statement } = this;
    const { icon, attentionLevel } = invoiceStateInformation(InvoiceDisplayState.Statement);
    const sentOn = formatShortDate(this.item.createdUtc);
    return [
      {
        illustration: 'tl-finances',
        icon,
        attentionLevel,
        patientVisible: false,
        topTitle: this.translate(
          'kalmio.ui.dashboard.user-dashboard.user-dashboard-timeline.statement-new.headline',
        ),
        title: this.currency.transform(statement.balanceCurrent, statement.currencyAsIso4217),
        subTitle: formatDay(statement.dateCurrentUtc),
        attachedMessage: statement.attachedMessage,
        buttonRight: this.fileButton(statement.document, { title: sentOn, filename: sentOn }),
        pressed: () =>
          this.openDialog(loadStatementDetailsDialog, () => ({
            statementViewModel: new StatementView(statement, this.issuer),
          })),
      },
    ];
  }
}
