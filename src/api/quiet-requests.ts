import { HttpErrorResponse } from '@angular/common/http';
import {
  isRefusal,
  isSessionFailure,
  isSlotTakenFailure,
  isUnanswered,
  OutcomeUnknownError,
} from './request-failures';

let quietWork = 0;
const heldBackNotices = new WeakMap<HttpErrorResponse, VoidFunction>();

/** Until the work has settled, failed requests open no error dialog: nobody has asked for them. */
export async function quietly<T>(work: () => Promise<T>): Promise<T> {
  quietWork++;
  try {
    return await work();
  } finally {
    quietWork--;
  }
}

/**
 * Sends a change at once. Only after a failure does `findStored` look whether it has been made all the same, because
 * an answer can be lost; it resolves to undefined if not. When nobody can tell, this throws `OutcomeUnknownError`.
 * What may be sent twice needs no look.
 */
export async function sendVerified<T>(
  send: () => Promise<T>,
  findStored: () => Promise<T | undefined> = async () => undefined,
): Promise<T> {
  const isOffline = !navigator.onLine;
  try {
    return await quietly(send);
  } catch (error) {
    if (isOffline || isSessionFailure(error)) throw error;
    const unknown = new OutcomeUnknownError('no answer to a change', { cause: error });
    const stored = await quietly(findStored).catch(() => {
      // What is taken may have been taken by this change, when the browser has repeated it by itself.
      throw isRefusal(error) && !isSlotTakenFailure(error) ? error : unknown;
    });
    if (stored !== undefined) return stored;
    // The backend may still be at work, and store it after this look.
    throw isUnanswered(error) ? unknown : error;
  }
}

/** For the interceptors, which run when a request starts. */
export const isSentQuietly = () => quietWork > 0;

/** Keeps the notice of a quiet request's failure, in case that the owner must learn of it after all. */
export const holdBackNotice = (error: HttpErrorResponse, show: VoidFunction) =>
  heldBackNotices.set(error, show);

/** For whoever has waited for the request. */
export function showHeldBackNotice(error: unknown): void {
  if (error instanceof HttpErrorResponse) heldBackNotices.get(error)?.();
}
