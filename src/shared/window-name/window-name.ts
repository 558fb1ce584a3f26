import { effect, inject, InjectionToken, signal } from '@angular/core';

/** The name that the page in view gives the window. While it is empty, the route's title is shown. */
export const WINDOW_NAME = new InjectionToken('WindowName', { factory: () => signal('') });

/** Names the window after what the calling page shows, for as long as the page lives. */
export function nameWindowAfter(name: () => string | null | undefined): void {
  const windowName = inject(WINDOW_NAME);
  effect((onCleanup) => {
    windowName.set(name() ?? '');
    onCleanup(() => windowName.set(''));
  });
}
