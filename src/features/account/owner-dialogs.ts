export const loadUserCoreDataEditDialog = () =>
  import('./core-data/user-core-data-edit-dialog').then(
    (file) => file.UserCoreDataEditDialogComponent,
  );

export const loadUserEditAddressDialog = () =>
  import('./address/user-edit-address-dialog').then((file) => file.UserEditAddressDialogComponent);
