import { HttpErrorResponse } from '@angular/common/http';

/** No answer came to a change, and no look has found it made: it may have been made, or may still be. */
export class OutcomeUnknownError extends Error {}

const hasStatus = (error: unknown, ...statuses: number[]): error is HttpErrorResponse =>
  error instanceof HttpErrorResponse && statuses.includes(error.status);

/** The backend could not be reached (status 0), or has failed. */
export const isConnectionFailure = (error: unknown) => hasStatus(error, 0, 500);

/** The backend does not know the session. */
export const isUnauthorized = (error: unknown) => hasStatus(error, 401);

/** The backend no longer accepts the session. */
export const isSessionFailure = (error: unknown) => hasStatus(error, 401, 403);

/** The app has reacted to this failure already, with the error dialog or with a logout. */
export const isHandledByInterceptor = (error: unknown): boolean =>
  isConnectionFailure(error) || isSessionFailure(error);

/** The backend has answered that it will not do what was asked. After any other failure it may have done it. */
export const isRefusal = (error: unknown) =>
  error instanceof HttpErrorResponse && error.status >= 400 && error.status < 500;

/** The backend does not know what the request names. */
export const isNotFoundFailure = (error: unknown) => hasStatus(error, 404);

/** The connection broke, or a gateway gave up waiting: the backend may still be carrying out what was asked. */
export const isUnanswered = (error: unknown) => hasStatus(error, 0, 504);

/** Somebody else has booked or reserved the slot meanwhile. */
export const isSlotTakenFailure = (error: unknown) => hasStatus(error, 409);
