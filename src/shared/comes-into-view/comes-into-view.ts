import { afterNextRender, Directive, ElementRef, inject } from '@angular/core';

/** Scrolls its element into view, for messages that may appear off screen. */
@Directive({ selector: '[kalComesIntoView]' })
export class ComesIntoViewDirective {
  constructor() {
    const element: HTMLElement = inject(ElementRef).nativeElement;
    afterNextRender(() => element.scrollIntoView({ block: 'nearest' }));
  }
}
