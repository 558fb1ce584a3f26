/*
 * Holds what the cards about money share: the practice that issued the document, a formatter for
 * amounts and a button that opens the attached file. Subclasses build the cards themselves.
 */
import { inject } from '@angular/core';
import type { DocumentDto } from '#api/shared-records';
import { DocumentViewerService } from '#core/contracts/document-viewer-service';
import { CurrencyPipe } from '#shared/pipes/currency-pipe';
import type { CardButton } from '../../entry-card/timeline-card';
import { required, TimelineEntryBase } from '../timeline-entry-base';

/** An invoice or a statement: a practice has issued it, and it may come with a file. */
export abstract class FinanceTimelineEntryBase extends TimelineEntryBase {
  private readonly documentViewerService = inject(DocumentViewerService);
  protected readonly currency = new CurrencyPipe();

  /**
   * Field initialisers of subclasses run later, so they can already read it.
   */
  protected readonly issuer = required(this.veterinarian, 'practice');

  protected fileButton(
    document: DocumentDto | null,
    names: { title: string; filename: string },
  ): CardButton | undefined {
    // The card simply has no button then.
    if (!document) return undefined;
    return {
      text: 'kalmio.ui.common.open-pdf',
      pressed: () => this.documentViewerService.show({ document, ...names }),
    };
  }
}
