import { Injectable, type Signal, signal } from '@angular/core';

/**
 * Tells the components below its provider whether they stand on a brand-coloured surface. Whoever
 * draws such a surface provides an instance of its own; a fresh one is no such surface.
 */
@Injectable()
export class RevertedStyleService {
  readonly $reverted: Signal<boolean> = signal(false);
}
