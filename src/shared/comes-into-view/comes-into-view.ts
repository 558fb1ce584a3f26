import { afterNextRender, Directive, ElementRef, inject } from '@angular/core';

/** For messages that appear where the reader may not be looking: scrolls to them. */
@Directive({ selector: '[kalComesIntoView]' })
export class ComesIntoViewDirective {
  constructor() {
    const element: HTMLElement = inject(ElementRef).nativeElement;
    afterNextRender(() => element.scrollIntoView({ block: 'nearest' }));
  }
}
