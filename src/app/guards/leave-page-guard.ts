import { Location } from '@angular/common';
import { inject, injectAsync, Service } from '@angular/core';
import { NavigationEnd, NavigationStart, Router } from '@angular/router';
import { firstValueFrom, fromEvent } from 'rxjs';
import { DialogService } from '#core/contracts/dialog-service';

/** The place of the browser's current entry in its history, where the browser tells it. */
const placeInHistory = (): number =>
  ('navigation' in globalThis && navigation.currentEntry?.index) || 0;

/** Closes the dialogs before another page opens, whoever navigates. */
@Service()
class PageLeave {
  private readonly dialogService = inject(DialogService);
  private readonly location = inject(Location);
  private readonly router = inject(Router);

  private readonly loadBackButton = injectAsync(() =>
    import('#design-system/dialog/back-button').then((file) => file.BackButton),
  );
  private place = placeInHistory();

  isAllowed = this.leave();

  constructor() {
    // A save that runs now may fail before the next page's code has loaded, and the owner has to read that.
    this.router.events.subscribe((event) => {
      if (event instanceof NavigationStart) this.isAllowed = this.leave();
      if (event instanceof NavigationEnd) this.place = placeInHistory();
    });
  }

  private async leave(): Promise<boolean> {
    const navigation = this.router.currentNavigation();
    // Only the page in view replaces its own address; nobody leaves it then.
    if (navigation?.trigger === 'imperative' && navigation.extras.replaceUrl) return true;
    // The browser reports a link that was followed in its tab like Back, but has no state for it yet.
    const isWayBack = navigation?.trigger === 'popstate' && !!this.location.getState();
    if (isWayBack && (this.dialogService.isBusy() || (await this.closesLayer()))) {
      await this.returnToPage();
      return false;
    }
    await this.dialogService.leavePage();
    return true;
  }

  /** Browsers on Android report Back only to the frame that has the focus, such as an X-ray's or a card field's. */
  private async closesLayer(): Promise<boolean> {
    const isUnreported =
      document.activeElement?.tagName === 'IFRAME' && navigator.userAgent.includes('Android');
    return isUnreported && (await this.loadBackButton()).press();
  }

  /** The browser has gone back already, and the router would give the former page's entry this page's address. */
  private async returnToPage(): Promise<void> {
    const steps = this.place - placeInHistory();
    // A new entry does where the place is unknown. Chromium, which tells it, would skip that entry and all others.
    if (!steps) return this.location.go(this.router.url);
    const hasReturned = firstValueFrom(fromEvent(window, 'popstate'));
    this.location.historyGo(steps);
    await hasReturned;
  }
}

export const leavePageGuard = () => inject(PageLeave).isAllowed;
