/**
 * Keeps the dialog's code out of the caller's bundle until called.
 */
export const loadStatementDetailsDialog = () =>
  import('./statement-details-dialog').then((file) => file.StatementDetailsDialogComponent);
