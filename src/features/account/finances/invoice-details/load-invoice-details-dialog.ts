/**
 * Defers the dialog's code until first called, then gives the component class.
 */
export const loadInvoiceDetailsDialog = () =>
  import('./invoice-details-dialog').then((file) => file.InvoiceDetailsDialogComponent);
