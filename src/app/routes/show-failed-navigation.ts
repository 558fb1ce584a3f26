import { HttpErrorResponse } from '@angular/common/http';
import { inject } from '@angular/core';
import { type NavigationError, RedirectCommand, Router } from '@angular/router';
import { LoggingService } from '#base/logging-service';
import { AppRoutePaths } from '#core/route-paths/app-route-paths';

/** Shows that a page could not be opened. The address stays, so that a reload tries again. */
export function showFailedNavigation({ error, url }: NavigationError): RedirectCommand | undefined {
  const router = inject(Router);
  // Without its query, which can hold the secret of an e-mail link.
  inject(LoggingService).error('navigation failed', url.split('?')[0], error);
  // The owner has a page in view and a dialog that tells of the connection: let both stand.
  if (router.navigated && error instanceof HttpErrorResponse) return undefined;
  return new RedirectCommand(router.createUrlTree(['/', AppRoutePaths.LoadingFailed]), {
    skipLocationChange: true,
  });
}
