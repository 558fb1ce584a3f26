import { Injectable, type Signal, signal } from '@angular/core';

/**
 * Tells descendant components whether they are on a brand-coloured surface. A component that draws such a
 * surface provides its own instance; a new instance reports false.
 */
@Injectable()
export class RevertedStyleService {
  readonly $reverted: Signal<boolean> = signal(false);
}
