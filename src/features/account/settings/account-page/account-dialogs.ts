/*
 * Maps each panel of the account page to a function that loads its dialog. The entries with their
 * own import() fetch that code only when called, so showing the page does not need it; the others
 * reuse loaders shared with other features.
 */
import { loadUserCoreDataEditDialog, loadUserEditAddressDialog } from '../../owner-dialogs';
import { loadPaymentSourcesDialog } from '../../payment/payment-dialogs';

/** The dialog behind each panel of the account page. */
export const ACCOUNT_DIALOGS = {
  personalData: loadUserCoreDataEditDialog,
  address: loadUserEditAddressDialog,
  // The path has to stay a literal inside import(), so that the bundler can split the dialog off.
  // The promise resolves to the module, whose default export is the dialog component.
  email: () => import('../credentials/email/user-edit-email-dialog'),
  password: () => import('../credentials/password/user-edit-password-dialog'),
  features: () => import('../features/user-edit-feature-settings-dialog'),
  notifications: () => import('../notifications/user-edit-notification-settings-dialog'),
  paymentSources: loadPaymentSourcesDialog,
  theme: () => import('../theme/user-edit-color-theme-dialog'),
  devices: () => import('../devices/user-edit-active-sessions-dialog'),
  termsOfUse: () => import('../terms-of-use/account-terms-of-use-dialog'),
  deletion: () => import('../deletion/user-delete-account-dialog'),
};
