/**
 * Each function loads its dialog's module when called and resolves with the whole module, not with
 * a component.
 */
export const loadPaymentDialog = () => import('./payment-dialog/payment-dialog');

export const loadPaymentSourcesDialog = () =>
  import('./sources-dialog/user-payment-sources-dialog');

export const loadAddCardDialog = () => import('./add-source/card/user-edit-credit-card-dialog');

export const loadAddBankAccountDialog = () =>
  import('./add-source/bank-account/user-debit-card-form-dialog');
