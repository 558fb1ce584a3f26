/*
 * Shows the legal documents with the date of the owner's consent, and a button that opens each
 * one. The entries are loaded when the dialog is created, and the template draws them once they
 * are there. A press on a button hands the entry's document to the terms-of-use service, which
 * does the opening. The button is disabled when there is no agreement date or no document.
 */
import { Component, inject } from '@angular/core';
import type { TermsOfUseDocument } from '#api/terms-of-use';
import { TermsOfUseService } from '#core/contracts/terms-of-use-service';
import { KuiButtonComponent } from '#design-system/button/button';
import { KuiDialogComponent } from '#design-system/dialog/dialog';
import { KuiDividerLineComponent } from '#design-system/divider-line/divider-line';
import { KuiTextBlockComponent } from '#design-system/text-block/text-block';
import { TranslatePipe } from '#i18n/translate-pipe';
import { DialogBase } from '#shared/dialog-base/dialog-base';
import { LoadedComponent } from '#shared/loaded-data/loaded';
import { DateFormatPipe } from '#shared/pipes/date-format-pipe';
import { loadLegalDocuments } from './legal-documents';

/** Opens the legal documents that the owner has accepted. */
@Component({
  selector: 'kal-account-terms-of-use-dialog',
  imports: [
    DateFormatPipe,
    KuiButtonComponent,
    KuiDialogComponent,
    KuiDividerLineComponent,
    KuiTextBlockComponent,
    LoadedComponent,
    TranslatePipe,
  ],
  template: `
    <kui-dialog
      navigationIcon="close"
      title="kalmio.ui.dashboard-account.account-terms-of-use-edit-modal.headline"
    >
      <kal-loaded [data]="documents">
        <div class="flex flex-col gap-4">
          @for (entry of documents.value(); track entry.headline) {
            @let date = entry.agreementDate | kalDateFormat: 'L';
            <kui-text-block
              [title]="entry.headline"
              [bodyText]="entry.acceptedText | translate: [{ name: 'DATE', text: date }]"
            />
            <kui-button
              type="secondary"
              [disabled]="!date || !entry.document"
              (pressed)="openTerms(entry.document)"
              >{{ entry.headline | translate }}</kui-button
            >
            @if (!$last) {
              <kui-divider-line class="my-2" />
            }
          }
        </div>
      </kal-loaded>
    </kui-dialog>
  `,
})
export default class AccountTermsOfUseDialogComponent extends DialogBase {
  private readonly termsOfUseService = inject(TermsOfUseService);

  /**
   * loadLegalDocuments calls inject, so it has to run in an injection context such as this field
   * initializer. Calling it later, from an event handler for example, would throw.
   */
  protected readonly documents = loadLegalDocuments();

  /**
   * Accepts null because an entry may come without a document, and the template passes the field
   * on as it is. Such a call does nothing.
   */
  protected openTerms(document: TermsOfUseDocument | null): void {
    if (document) this.termsOfUseService.open(document);
  }
}
