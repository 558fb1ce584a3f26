import type { Router } from '@angular/router';
import { AppRoutePaths } from '#core/route-paths/app-route-paths';

/** For the input `destinationUrl`. Of several parameters with that name, the first one counts. */
export const firstDestination = (urls?: string | string[]): string | undefined => [urls].flat()[0];

/**
 * Opens the page that the owner asked for before having to do something else, or else the dashboard. It takes the
 * place of the present page, so that the waiting overlay stays until it shows.
 */
export async function openDestination(router: Router, destinationUrl?: string): Promise<void> {
  const currentPath = () => router.url.split(/[?#]/)[0];
  const startPath = currentPath();
  // "/" redirects back to the login page, and so does an address that the router cannot parse. The last address of
  // another owner can name an animal that this one does not have.
  const deadEnds = [startPath, `/${AppRoutePaths.Error}`];
  const hasArrived =
    destinationUrl &&
    (await router.navigateByUrl(destinationUrl, { replaceUrl: true })) &&
    !deadEnds.includes(currentPath());
  if (!hasArrived) await router.navigate(['/', AppRoutePaths.Dashboard], { replaceUrl: true });
}
