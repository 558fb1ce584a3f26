export const loadInvoiceDetailsDialog = () =>
  import('./invoice-details/invoice-details-dialog').then(
    (file) => file.InvoiceDetailsDialogComponent,
  );

export const loadStatementDetailsDialog = () =>
  import('./statement-details/statement-details-dialog').then(
    (file) => file.StatementDetailsDialogComponent,
  );
