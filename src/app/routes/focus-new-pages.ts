import { afterNextRender, DOCUMENT, inject, Injector } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { focusHeadline } from '#design-system/page/focus-headline';

/** Moves the focus to each new page's headline, except on the first page and while a dialog has the focus. */
export function focusNewPages(): void {
  const document = inject(DOCUMENT);
  const injector = inject(Injector);
  const router = inject(Router);
  const pathInView = () => router.lastSuccessfulNavigation()?.finalUrl?.toString().split('?')[0];

  let path = pathInView();
  router.events.subscribe((event) => {
    if (!(event instanceof NavigationEnd)) return;
    const isNewPage = path !== undefined && path !== pathInView();
    path = pathInView();
    if (!isNewPage) return;
    const focusPage = () => {
      const page = document.querySelector<HTMLElement>('main, [role=main]');
      if (page && !document.activeElement?.closest('[aria-modal]')) focusHeadline(page);
    };
    afterNextRender(focusPage, { injector });
  });
}
