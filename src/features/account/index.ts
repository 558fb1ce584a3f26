export { EditAddressComponent } from './address/edit-address';
export { UserAddressDataShowComponent } from './address/user-address-data-show';
export {
  UserCoreDataFormComponent,
  type UserCoreDataUpdateModel,
} from './core-data/user-core-data-form';
export { UserCoreDataShowComponent } from './core-data/user-core-data-show';

// Dialogs come with the first press on the button that opens them.
export const loadUserCoreDataEditDialog = () =>
  import('./core-data/user-core-data-edit-dialog').then(
    (file) => file.UserCoreDataEditDialogComponent,
  );
/**
 * Resolves to the component class itself, whereas the function of the same name in owner-dialogs
 * resolves to the whole module, so a caller cannot swap one for the other without changing how it
 * uses the result.
 */
export const loadUserEditAddressDialog = () =>
  import('./address/user-edit-address-dialog').then((file) => file.UserEditAddressDialogComponent);
