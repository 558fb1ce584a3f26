import { Location } from '@angular/common';
import { HttpErrorResponse } from '@angular/common/http';
import { inject } from '@angular/core';
import { type NavigationError, RedirectCommand, Router } from '@angular/router';
import { showHeldBackNotice } from '#api/quiet-requests';
import { isHandledByInterceptor } from '#api/request-failures';
import { LoggingService } from '#base/logging-service';
import { AppRoutePaths } from '#core/route-paths/app-route-paths';
import { LanguageService } from '#i18n/language-service';
import { FailureNotice } from '../error-page/failure-notice';
import { reportFailedStart } from '../report-failed-start';

/**
 * Shows that a page could not be opened. After a failed request or a lost connection the current page stays;
 * otherwise an error page shows under the requested URL, so that a reload tries again.
 */
export function showFailedNavigation({ error, url }: NavigationError): RedirectCommand | undefined {
  const failureNotice = inject(FailureNotice);
  // Log the URL without its query, which can hold the secret of an e-mail link.
  inject(LoggingService).error('navigation failed', url.split('?')[0], error);

  const isRequest = error instanceof HttpErrorResponse;
  const isReplacementMissing = url.startsWith(`/${AppRoutePaths.LoadingFailed}`);
  if (failureNotice.isPageInView() && (isRequest || isReplacementMissing || !navigator.onLine)) {
    if (isHandledByInterceptor(error)) showHeldBackNotice(error);
    else failureNotice.show();
    return undefined;
  }
  if (isReplacementMissing) {
    const text = 'kalmio.ui.global.errors.internal-server-error.sub-title';
    reportFailedStart(error, inject(LanguageService).translate(text));
    return undefined;
  }
  const location = inject(Location);
  if (!location.isCurrentPathEqualTo(url)) location.go(url);
  const replacement = inject(Router).createUrlTree(['/', AppRoutePaths.LoadingFailed]);
  return new RedirectCommand(replacement, { skipLocationChange: true });
}
