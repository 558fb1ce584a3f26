/*
 * Builds an invoice's label by putting its number and its formatted date into a translated
 * pattern, so the separator comes from the translation.
 */
import { inject, Pipe, type PipeTransform } from '@angular/core';
import type { InvoiceDto } from '#api/finances';
import { formatDay } from '#base/dates/format-date';
import { LanguageService } from '#i18n/language-service';

/** Names an invoice by its number and date. */
@Pipe({ name: 'invoiceName', pure: false })
export class InvoiceNamePipe implements PipeTransform {
  private readonly languageService = inject(LanguageService);

  transform({ invoiceNumber, invoiceDate }: InvoiceDto): string {
    // The pipe is impure, so this runs in each change detection pass, even for the same invoice
    // object.
    return this.languageService.translate('kalmio.ui.common.first-and-second-value-separated', [
      { name: 'FirstValue', text: invoiceNumber },
      { name: 'SecondValue', text: formatDay(invoiceDate) },
    ]);
  }
}
