import type { InvoiceVersionsDto } from '#api/finances';
import type { FinanceListItem } from '../models/finances/finance-list-item';

/** The invoices, credits and statements of all practices. */
export abstract class FinancesService {
  /** All entries, newest first. */
  abstract getFinancesViewModels(): Promise<FinanceListItem[]>;
  abstract getInvoice(invoiceNumber: string, veterinarianId: string): Promise<InvoiceVersionsDto>;
}
