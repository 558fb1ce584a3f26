import type { HttpInterceptorFn } from '@angular/common/http';
import { inject } from '@angular/core';
import { tap } from 'rxjs';
import { holdBackNotice, isSentQuietly } from '#api/quiet-requests';
import { isConnectionFailure } from '#api/request-failures';
import { FailureNotice } from '../error-page/failure-notice';

/** Tells the owner when the backend cannot be reached or has failed. The error still reaches the caller. */
export const connectionErrorInterceptor: HttpInterceptorFn = (request, next) => {
  const failureNotice = inject(FailureNotice);
  const isQuiet = isSentQuietly();
  return next(request).pipe(
    tap({
      error: (error: unknown) => {
        if (!isConnectionFailure(error)) return;
        if (isQuiet) holdBackNotice(error, () => failureNotice.show());
        else failureNotice.show();
      },
    }),
  );
};
