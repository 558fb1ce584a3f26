/**
 * Loads each dialog for adding a payment source through a dynamic import, on demand.
 */
export const loadAddCardDialog = () =>
  import('./card/user-edit-credit-card-dialog').then(
    (file) => file.UserEditCreditCardDialogComponent,
  );

export const loadAddBankAccountDialog = () =>
  import('./bank-account/user-debit-card-form-dialog').then(
    (file) => file.UserDebitCardFormDialogComponent,
  );
