import { Injectable, signal } from '@angular/core';

/**
 * Tells the components below its provider whether they stand on a brand-coloured surface. Whoever
 * draws such a surface provides an instance of its own.
 */
@Injectable()
export class RevertedStyleService {
  readonly $reverted = signal(false);
}
