import { HttpErrorResponse, type HttpInterceptorFn } from '@angular/common/http';
import { inject } from '@angular/core';
import { tap } from 'rxjs';
import { LoggingService } from '#base/logging-service';
import { ERROR_DIALOG } from '#core/contracts/dialog-components';
import { DialogService } from '#core/contracts/dialog-service';

const NO_ANSWER = 0;
const INTERNAL_SERVER_ERROR = 500;

/** Tells the owner when the backend cannot be reached or has failed. The failure stays the caller's. */
export const connectionErrorInterceptor: HttpInterceptorFn = (request, next) => {
  const dialogService = inject(DialogService);
  const loadErrorDialog = inject(ERROR_DIALOG);
  const log = inject(LoggingService);
  const tellOwner = async () => {
    dialogService.open(await loadErrorDialog());
  };
  return next(request).pipe(
    tap({
      error: (error: unknown) => {
        if (!(error instanceof HttpErrorResponse)) return;
        if (error.status !== NO_ANSWER && error.status !== INTERNAL_SERVER_ERROR) return;
        // Before the first page there is no place for a dialog; the router shows the failure then.
        tellOwner().catch((reason: unknown) => log.warn('no error dialog', reason));
      },
    }),
  );
};
