import { HttpErrorResponse } from '@angular/common/http';
import { isSessionFailure } from './request-failures';

let isQuiet = false;
const heldBackNotices = new WeakMap<HttpErrorResponse, VoidFunction>();

/**
 * The requests that `send` starts before it returns open no error dialog when they fail. For a look at what a
 * change has done: the owner already knows that the change has failed or succeeded.
 */
export function quietly<T>(send: () => T): T {
  isQuiet = true;
  try {
    return send();
  } finally {
    isQuiet = false;
  }
}

/**
 * Sends a change. After a failure, `findStored` looks whether it has been made all the same, because an answer can
 * be lost, and else throws. Only then does the error dialog open: it would cover a success otherwise.
 */
export async function sendVerified<T>(
  send: () => Promise<T>,
  findStored: (error: unknown) => Promise<T>,
): Promise<T> {
  const isOffline = !navigator.onLine;
  try {
    return await quietly(send);
  } catch (error) {
    try {
      if (isOffline || isSessionFailure(error)) throw error;
      return await quietly(() => findStored(error));
    } catch (reason) {
      if (error instanceof HttpErrorResponse) heldBackNotices.get(error)?.();
      throw reason;
    }
  }
}

/** For the interceptors, which run when a request starts. */
export const isSentQuietly = () => isQuiet;

/** Keeps the notice of a quiet request's failure, in case that the owner must learn of it after all. */
export const holdBackNotice = (error: HttpErrorResponse, show: VoidFunction) =>
  heldBackNotices.set(error, show);
