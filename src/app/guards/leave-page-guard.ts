import { Location } from '@angular/common';
import { inject } from '@angular/core';
import { Router } from '@angular/router';
import { DialogService } from '#core/contracts/dialog-service';

/** Closes the dialogs before another page opens, whoever navigates. */
export async function leavePageGuard(): Promise<boolean> {
  const dialogService = inject(DialogService);
  const location = inject(Location);
  const router = inject(Router);
  const navigation = router.currentNavigation();
  // Only the page in view replaces its own address; nobody leaves it then.
  if (navigation?.trigger === 'imperative' && navigation.extras.replaceUrl) return true;
  // The browser reports a link that was followed in its tab like Back, but has no state for it yet.
  const isWayBack = navigation?.trigger === 'popstate' && !!location.getState();
  if (isWayBack && dialogService.isBusy()) {
    // The browser has gone back already. Without a new entry, the next Back would skip a page.
    location.go(router.url);
    return false;
  }
  await dialogService.leavePage();
  return true;
}
