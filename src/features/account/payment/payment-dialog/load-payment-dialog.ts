/**
 * Imports the module of the payment dialog only when called.
 */
export const loadPaymentDialog = () =>
  import('./payment-dialog').then((file) => file.PaymentDialogComponent);
