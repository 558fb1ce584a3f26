import { HttpErrorResponse, type HttpInterceptorFn } from '@angular/common/http';
import { inject } from '@angular/core';
import { tap } from 'rxjs';
import { FailureNotice } from '../error-page/failure-notice';

const NO_ANSWER = 0;
const INTERNAL_SERVER_ERROR = 500;

/** Tells the owner when the backend cannot be reached or has failed. The failure stays the caller's. */
export const connectionErrorInterceptor: HttpInterceptorFn = (request, next) => {
  const failureNotice = inject(FailureNotice);
  return next(request).pipe(
    tap({
      error: (error: unknown) => {
        if (!(error instanceof HttpErrorResponse)) return;
        if (error.status !== NO_ANSWER && error.status !== INTERNAL_SERVER_ERROR) return;
        failureNotice.show();
      },
    }),
  );
};
