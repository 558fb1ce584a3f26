import { loadUserCoreDataEditDialog, loadUserEditAddressDialog } from '../../owner-dialogs';
import { loadPaymentSourcesDialog } from '../../payment/payment-dialogs';

/** The dialog behind each panel of the account page. */
export const ACCOUNT_DIALOGS = {
  personalData: loadUserCoreDataEditDialog,
  address: loadUserEditAddressDialog,
  email: () =>
    import('../credentials/email/user-edit-email-dialog').then(
      (file) => file.UserEditEmailDialogComponent,
    ),
  password: () =>
    import('../credentials/password/user-edit-password-dialog').then(
      (file) => file.UserEditPasswordDialogComponent,
    ),
  features: () =>
    import('../features/user-edit-feature-settings-dialog').then(
      (file) => file.UserEditFeatureSettingsDialogComponent,
    ),
  notifications: () =>
    import('../notifications/user-edit-notification-settings-dialog').then(
      (file) => file.UserEditNotificationSettingsDialogComponent,
    ),
  paymentSources: loadPaymentSourcesDialog,
  theme: () =>
    import('../theme/user-edit-color-theme-dialog').then(
      (file) => file.UserEditColorThemeDialogComponent,
    ),
  devices: () =>
    import('../devices/user-edit-active-sessions-dialog').then(
      (file) => file.UserEditActiveSessionsDialogComponent,
    ),
  termsOfUse: () =>
    import('../terms-of-use/account-terms-of-use-dialog').then(
      (file) => file.AccountTermsOfUseDialogComponent,
    ),
  deletion: () =>
    import('../deletion/user-delete-account-dialog').then(
      (file) => file.UserDeleteAccountDialogComponent,
    ),
};
