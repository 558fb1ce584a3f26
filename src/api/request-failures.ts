import { HttpErrorResponse } from '@angular/common/http';

export const hasStatus = (error: unknown, ...statuses: number[]): error is HttpErrorResponse =>
  error instanceof HttpErrorResponse && statuses.includes(error.status);

/** The backend could not be reached (status 0), or has failed. */
export const isConnectionFailure = (error: unknown) => hasStatus(error, 0, 500);

/** The backend no longer accepts the session. */
export const isSessionFailure = (error: unknown) => hasStatus(error, 401, 403);
