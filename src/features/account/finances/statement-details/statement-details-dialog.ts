/*
 * Shows one statement that the opener passes in, and hands its documents to the shared viewer. The
 * template, kept in a separate HTML file, does the drawing. The class adds only the input, a date
 * formatter and the step from a chosen document to the viewer, which reads the statement's date
 * from the input at the moment of the call.
 */
import { Component, inject, input } from '@angular/core';
import type { DocumentDto } from '#api/shared-records';
import { formatDay } from '#base/dates/format-date';
import { DocumentViewerService } from '#core/contracts/document-viewer-service';
import type { StatementView } from '#core/models/finances/finance-list-item';
import { KuiDetailsComponentComponent } from '#design-system/details/details';
import { KuiDetailsButtonComponent } from '#design-system/details/details-button';
import { KuiDetailsContentComponent } from '#design-system/details/details-content';
import { KuiDetailsHeaderComponent } from '#design-system/details/details-header';
import { KuiHeaderVeterinarianDirective } from '#design-system/details/details-slots';
import { KuiDialogComponent } from '#design-system/dialog/dialog';
import { KuiTextBlockComponent } from '#design-system/text-block/text-block';
import { TranslatePipe } from '#i18n/translate-pipe';
import { VeterinarianBarComponent } from '#shared/avatar-bars/veterinarian-bar';
import { DialogBase } from '#shared/dialog-base/dialog-base';
import { CurrencyPipe } from '#shared/pipes/currency-pipe';

/** A statement of account in full. */
@Component({
  selector: 'kal-statement-details-dialog',
  imports: [
    CurrencyPipe,
    KuiDetailsButtonComponent,
    KuiDetailsComponentComponent,
    KuiDetailsContentComponent,
    KuiDetailsHeaderComponent,
    KuiDialogComponent,
    KuiHeaderVeterinarianDirective,
    KuiTextBlockComponent,
    TranslatePipe,
    VeterinarianBarComponent,
  ],
  templateUrl: './statement-details-dialog.html',
})
export default class StatementDetailsDialogComponent extends DialogBase {
  private readonly documentViewerService = inject(DocumentViewerService);

  /**
   * Required: reading it before the opener has set it throws.
   */
  readonly statementViewModel = input.required<StatementView>();

  /**
   * A template sees only members of its class, so the imported function is repeated here as a
   * field.
   */
  protected readonly formatDay = formatDay;

  protected openDocument(title: string, document: DocumentDto): void {
    // The date goes only into the file name, so documents with the same title from different
    // statements can be told apart: a title of Statement gives Statement, a space and the
    // formatted day.
    const date = formatDay(this.statementViewModel().statement.dateCurrentUtc);
    this.documentViewerService.show({ title, document, filename: `${title} ${date}` });
  }
}
