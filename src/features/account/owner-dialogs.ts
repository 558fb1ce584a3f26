/**
 * Each function resolves to the whole module, not a component.
 */
export const loadUserCoreDataEditDialog = () => import('./core-data/user-core-data-edit-dialog');

export const loadUserEditAddressDialog = () => import('./address/user-edit-address-dialog');
