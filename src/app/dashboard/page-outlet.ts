import { Component, DOCUMENT, inject } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import {
  NavigationCancel,
  NavigationEnd,
  NavigationError,
  NavigationStart,
  Router,
  RouterOutlet,
} from '@angular/router';
import { filter, map, of, switchMap, timer } from 'rxjs';
import { PageSkeletonComponent } from './page-skeleton';

/** The milliseconds that a navigation may take before the skeleton shows. */
const SKELETON_DELAY_MS = 50;

/** The outlet of the owner's pages. It shows a skeleton while the next page is slow to load. */
@Component({
  selector: 'kal-page-outlet',
  imports: [PageSkeletonComponent, RouterOutlet],
  template: `
    @if (isPageAwaited()) {
      <kal-page-skeleton />
    }
    <div [class.hidden]="isPageAwaited()"><router-outlet /></div>
  `,
  host: { class: 'block' },
})
export class PageOutletComponent {
  private readonly router = inject(Router);
  private readonly window = inject(DOCUMENT).defaultView;

  protected readonly isPageAwaited = toSignal(
    this.router.events.pipe(
      filter(
        (event) =>
          event instanceof NavigationStart ||
          event instanceof NavigationEnd ||
          event instanceof NavigationCancel ||
          event instanceof NavigationError,
      ),
      switchMap((event) =>
        event instanceof NavigationStart
          ? timer(SKELETON_DELAY_MS).pipe(map(() => true))
          : of(false),
      ),
    ),
    { initialValue: false },
  );

  constructor() {
    this.router.events.pipe(takeUntilDestroyed()).subscribe((event) => {
      // On back and forward navigation the browser restores the scroll position itself.
      const isWayBack = this.router.lastSuccessfulNavigation()?.trigger === 'popstate';
      if (event instanceof NavigationEnd && !isWayBack) this.window?.scrollTo({ top: 0 });
    });
  }
}
