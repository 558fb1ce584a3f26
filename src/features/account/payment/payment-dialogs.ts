export const loadPaymentDialog = () =>
  import('./payment-dialog/payment-dialog').then((file) => file.PaymentDialogComponent);

export const loadPaymentSourcesDialog = () =>
  import('./sources-dialog/user-payment-sources-dialog').then(
    (file) => file.UserPaymentSourcesDialogComponent,
  );

export const loadAddCardDialog = () =>
  import('./add-source/card/user-edit-credit-card-dialog').then(
    (file) => file.UserEditCreditCardDialogComponent,
  );

export const loadAddBankAccountDialog = () =>
  import('./add-source/bank-account/user-debit-card-form-dialog').then(
    (file) => file.UserDebitCardFormDialogComponent,
  );
