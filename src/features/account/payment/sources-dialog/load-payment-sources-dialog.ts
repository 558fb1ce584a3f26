/**
 * Defers loading the dialog's code until the function is called.
 */
export const loadPaymentSourcesDialog = () =>
  import('./user-payment-sources-dialog').then((file) => file.UserPaymentSourcesDialogComponent);
