import type { Route } from '@angular/router';

/** The route of a page that is still to come, with its headline. */
export const coming = (path: string, headline: string, route: Route = {}): Route => ({
  ...route,
  path,
  title: headline,
  loadComponent: () => import('./coming-page').then((file) => file.ComingPageComponent),
  data: { headline },
});
