/**
 * Import the invoice and statement dialogs lazily, when a caller asks.
 */
export const loadInvoiceDetailsDialog = () => import('./invoice-details/invoice-details-dialog');

export const loadStatementDetailsDialog = () =>
  import('./statement-details/statement-details-dialog');
