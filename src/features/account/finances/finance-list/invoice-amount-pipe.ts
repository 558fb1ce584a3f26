import { inject, Pipe, type PipeTransform } from '@angular/core';
import type { InvoiceStateModel } from '#core/models/finances/invoice-state-model';
import { LanguageService } from '#i18n/language-service';
import { CurrencyPipe } from '#shared/pipes/currency-pipe';

/** The total of an invoice, with what has been paid of it. A credit note has no sign: its title says what it is. */
@Pipe({ name: 'invoiceAmount', pure: false })
export class InvoiceAmountPipe implements PipeTransform {
  private readonly languageService = inject(LanguageService);
  private readonly currency = new CurrencyPipe();

  transform({ invoice, isPartlyPaid }: InvoiceStateModel): string {
    const money = (amount: number) => this.currency.transform(amount, invoice.currencyAsIso4217);
    const total = money(Math.abs(invoice.grossAmount));
    if (!isPartlyPaid || invoice.canceled) return total;
    return this.languageService.translate(
      'kalmio.ui.dashboard.user-dashboard.user-dashboard-timeline.invoice-partially-paid.title',
      [
        { name: 'PAID_AMOUNT', text: money(invoice.paidAmount) },
        { name: 'GROSS_AMOUNT', text: total },
      ],
    );
  }
}
