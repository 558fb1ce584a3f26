import { Directive, inject } from '@angular/core';
import type { Constructor, MixinBase } from '#base/mixin-base';
import { RevertedStyleService } from './reverted-style-service';

/** Lets a component adapt its colours to the surface that it is on. */
export function withReverted<T extends Constructor<MixinBase>>(Base: T) {
  @Directive()
  class Reverted extends Base {
    private readonly surface = inject(RevertedStyleService, { optional: true });

    /** Whether the component is on a brand-coloured surface. */
    get reverted(): boolean {
      return this.surface?.$reverted() ?? false;
    }
  }
  return Reverted;
}
