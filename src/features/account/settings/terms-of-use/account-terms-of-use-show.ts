/*
 * Shows a read-only row for each legal document, with its validity as yes or no and the consent
 * date in the text below. It loads its own copy of the documents, independent of the dialog that
 * opens them.
 */
import { Component } from '@angular/core';
import { TranslatePipe } from '#i18n/translate-pipe';
import { LoadedComponent } from '#shared/loaded-data/loaded';
import { DateFormatPipe } from '#shared/pipes/date-format-pipe';
import { StateRowComponent } from '../state-row';
import { loadLegalDocuments } from './legal-documents';

/** Whether the owner's consent to each legal document is valid, and when it was given. */
@Component({
  selector: 'kal-account-terms-of-use-show',
  imports: [DateFormatPipe, LoadedComponent, StateRowComponent, TranslatePipe],
  template: `
    <kal-loaded [data]="documents">
      @for (entry of documents.value(); track entry.headline) {
        @let date = entry.agreementDate | kalDateFormat: 'L';
        <kal-state-row
          [label]="entry.headline"
          [isOn]="entry.isValid"
          [bodyText]="entry.acceptedText | translate: [{ name: 'DATE', text: date }]"
        />
      }
    </kal-loaded>
  `,
  host: { class: 'flex flex-col gap-4' },
})
export class AccountTermsOfUseShowComponent {
  /**
   * Has to stay a field initializer, or another place with an injection context, because the
   * loader calls inject.
   */
  protected readonly documents = loadLegalDocuments();
}
