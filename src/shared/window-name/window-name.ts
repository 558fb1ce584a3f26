import { effect, inject, InjectionToken, signal } from '@angular/core';

/** The window title that the current page has set. While it is empty, the route's title is shown. */
export const WINDOW_NAME = new InjectionToken('WindowName', { factory: () => signal('') });

/** Sets the window title from `name` until the calling page is destroyed. */
export function nameWindowAfter(name: () => string | null | undefined): void {
  const windowName = inject(WINDOW_NAME);
  effect((onCleanup) => {
    windowName.set(name() ?? '');
    onCleanup(() => windowName.set(''));
  });
}
