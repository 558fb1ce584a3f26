import { Location } from '@angular/common';
import { inject, Service } from '@angular/core';
import { NavigationStart, Router } from '@angular/router';
import { DialogService } from '#core/contracts/dialog-service';

/** Closes the dialogs before another page opens, whoever navigates. */
@Service()
class PageLeave {
  private readonly dialogService = inject(DialogService);
  private readonly location = inject(Location);
  private readonly router = inject(Router);

  isAllowed = this.leave();

  constructor() {
    // A save that runs now may fail before the next page's code has loaded, and the owner has to read that.
    this.router.events.subscribe((event) => {
      if (event instanceof NavigationStart) this.isAllowed = this.leave();
    });
  }

  private async leave(): Promise<boolean> {
    const navigation = this.router.currentNavigation();
    // Only the page in view replaces its own address; nobody leaves it then.
    if (navigation?.trigger === 'imperative' && navigation.extras.replaceUrl) return true;
    // The browser reports a link that was followed in its tab like Back, but has no state for it yet.
    const isWayBack = navigation?.trigger === 'popstate' && !!this.location.getState();
    if (isWayBack && this.dialogService.isBusy()) {
      // The browser has gone back already. Without a new entry, the next Back would skip a page.
      this.location.go(this.router.url);
      return false;
    }
    await this.dialogService.leavePage();
    return true;
  }
}

export const leavePageGuard = () => inject(PageLeave).isAllowed;
