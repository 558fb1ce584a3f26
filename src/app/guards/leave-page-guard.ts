import { inject } from '@angular/core';
import { type CanActivateFn, Router } from '@angular/router';
import { DialogService } from '#core/contracts/dialog-service';

/**
 * Closes the dialogs before another page opens, whoever navigates. Only the page in view replaces its own address;
 * nobody leaves it then.
 */
export const leavePageGuard: CanActivateFn = () => {
  const navigation = inject(Router).currentNavigation();
  const staysOnPage = navigation?.trigger === 'imperative' && navigation.extras.replaceUrl;
  return staysOnPage || inject(DialogService).leavePage();
};
