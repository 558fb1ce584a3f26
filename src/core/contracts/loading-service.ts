import type { TemplateRef } from '@angular/core';
import type { Observable } from 'rxjs';

export interface WaitOptions {
  /** Resource key of the text under the spinner. */
  readonly label?: string;
  /** How long the work may take, in milliseconds, before the overlay covers the page. */
  readonly showAfter?: number;
  readonly template?: TemplateRef<unknown>;
}

/** Shows the loading overlay during slow work. The work's result or error reaches the caller unchanged. */
export abstract class LoadingService {
  abstract showWait<T>(work: Promise<T>, options?: WaitOptions): Promise<T>;
  abstract showWaitObservable<T>(work: Observable<T>, options?: WaitOptions): Observable<T>;
}
