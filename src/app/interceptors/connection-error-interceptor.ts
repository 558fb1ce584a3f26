import { HttpErrorResponse, type HttpInterceptorFn } from '@angular/common/http';
import { inject } from '@angular/core';
import { Router } from '@angular/router';
import { tap } from 'rxjs';
import { LoggingService } from '#base/logging-service';
import { ERROR_DIALOG } from '#core/contracts/dialog-components';
import { DialogService } from '#core/contracts/dialog-service';
import { AppRoutePaths } from '#core/route-paths/app-route-paths';

const NO_ANSWER = 0;
const INTERNAL_SERVER_ERROR = 500;

/** Tells the owner when the backend cannot be reached or has failed. The failure stays the caller's. */
export const connectionErrorInterceptor: HttpInterceptorFn = (request, next) => {
  const router = inject(Router);
  const dialogService = inject(DialogService);
  const loadErrorDialog = inject(ERROR_DIALOG);
  const log = inject(LoggingService);

  // When the very first page cannot be opened, a page of its own says so.
  const isPageInView = () =>
    router.navigated && !router.url.startsWith(`/${AppRoutePaths.LoadingFailed}`);

  return next(request).pipe(
    tap({
      error: (error: unknown) => {
        if (!(error instanceof HttpErrorResponse)) return;
        if (error.status !== NO_ANSWER && error.status !== INTERNAL_SERVER_ERROR) return;
        if (!isPageInView()) return;
        loadErrorDialog()
          .then((dialog) => dialogService.open(dialog))
          .catch((reason: unknown) => log.warn('no error dialog', reason));
      },
    }),
  );
};
