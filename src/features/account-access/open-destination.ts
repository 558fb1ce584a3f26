import type { Router } from '@angular/router';
import { AppRoutePaths } from '#core/route-paths/app-route-paths';

/** Opens the page that the owner asked for before having to do something else, or else the dashboard. */
export async function openDestination(router: Router, destinationUrl?: string): Promise<void> {
  const hasArrived = destinationUrl && (await router.navigateByUrl(destinationUrl));
  if (!hasArrived) await router.navigate(['/', AppRoutePaths.Dashboard]);
}
