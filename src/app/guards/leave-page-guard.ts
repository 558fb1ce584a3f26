import { Location } from '@angular/common';
import { inject, Service } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd, NavigationStart, Router } from '@angular/router';
import { filter, firstValueFrom, fromEvent, merge, timer } from 'rxjs';
import { DialogService } from '#core/contracts/dialog-service';
import { BackButton } from '#design-system/dialog/back-button';

/** Identifies the browser's current entry in its history. Browsers from before 2026 may not tell it. */
const currentEntry = () => ('navigation' in globalThis ? navigation.currentEntry?.key : undefined);

/**
 * Closes the dialogs before another page opens, whoever navigates. Back goes back in the topmost layer first.
 * Its tests need a real history, and stand in `e2e/phone-back.spec.ts` and `e2e/in-between.spec.ts`.
 */
@Service()
class PageLeave {
  private readonly backButton = inject(BackButton);
  private readonly dialogService = inject(DialogService);
  private readonly location = inject(Location);
  private readonly router = inject(Router);

  /** Back, Forward, and links that were followed in the browser's tab. */
  private readonly moves = fromEvent<PopStateEvent>(window, 'popstate');
  private pageEntry = currentEntry();
  /** Set if the last move went back in a layer. Resolves when the browser is at the page's entry again. */
  private returned?: Promise<void>;

  isAllowed = this.leave();

  constructor() {
    // A save that runs now may fail before the next page's code has loaded, and the owner has to read that.
    this.router.events.subscribe((event) => {
      if (event instanceof NavigationStart) this.isAllowed = this.leave();
      if (event instanceof NavigationEnd) this.pageEntry = currentEntry();
    });
    // The router starts only in a later task. By then, a second Back may have followed.
    this.moves.pipe(takeUntilDestroyed()).subscribe(({ state }) => {
      if (this.isAtPageEntry()) {
        // A logout gives the page's entry a new address, which has no state yet.
        if (!state) this.returned = undefined;
        return;
      }
      // A link's entry has no state yet, and no entry after it.
      const isLink = !state && !(this.pageEntry && navigation.canGoForward);
      this.returned = !isLink && this.backButton.press() ? this.returnToPage() : undefined;
    });
  }

  private async leave(): Promise<boolean> {
    const navigation = this.router.currentNavigation();
    // Only the page in view replaces its own address; nobody leaves it then.
    if (navigation?.trigger === 'imperative' && navigation.extras.replaceUrl) return true;
    if (navigation?.trigger === 'popstate' && this.returned) {
      // Refused earlier, the router would put this page's address into the former page's entry.
      await this.returned;
      return false;
    }
    await this.dialogService.leavePage();
    return true;
  }

  private isAtPageEntry(): boolean {
    if (this.pageEntry) return currentEntry() === this.pageEntry;
    return this.location.isCurrentPathEqualTo(this.router.url);
  }

  private async returnToPage(): Promise<void> {
    const returned = this.moves.pipe(filter(() => this.isAtPageEntry()));
    if (this.pageEntry) {
      // Whoever goes elsewhere meanwhile ends the return.
      navigation.traverseTo(this.pageEntry).committed?.catch(() => undefined);
      await firstValueFrom(returned);
      return;
    }
    this.location.historyGo(1);
    await firstValueFrom(merge(returned, timer(1000)));
    // After Forward the page needs a new entry. Safari's next Back may skip that, together with the one before.
    if (!this.isAtPageEntry()) this.location.go(this.router.url);
  }
}

export const leavePageGuard = () => inject(PageLeave).isAllowed;
