import type { Router } from '@angular/router';
import { AppRoutePaths } from '#core/route-paths/app-route-paths';

/** Opens the page that the owner asked for before having to do something else, or else the dashboard. */
export async function openDestination(router: Router, destinationUrl?: string): Promise<void> {
  const currentPath = () => router.url.split(/[?#]/)[0];
  const startPath = currentPath();
  // "/" redirects back to the login page, and so does an address that the router cannot parse.
  const hasArrived =
    destinationUrl && (await router.navigateByUrl(destinationUrl)) && currentPath() !== startPath;
  if (!hasArrived) await router.navigate(['/', AppRoutePaths.Dashboard]);
}
