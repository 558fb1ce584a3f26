/*
 * Writes an autocomplete hint onto the input elements inside its host, once, after the view has
 * been initialised.
 */
import { type AfterViewInit, Directive, ElementRef, inject, input } from '@angular/core';
import { LoggingService } from '#base/logging-service';

/** Tells the browser what to fill into the fields inside an element. */
@Directive({ selector: '[kuiBrowserAutoComplete]' })
export class KuiBrowserAutoCompleteDirective implements AfterViewInit {
  private readonly element: HTMLElement = inject(ElementRef).nativeElement;
  private readonly log = inject(LoggingService);

  /**
   * A bare attribute passes an empty string, which becomes 'on'.
   */
  readonly kuiBrowserAutoComplete = input('on', { transform: (hint: string) => hint || 'on' });

  ngAfterViewInit(): void {
    const hint = this.kuiBrowserAutoComplete();
    // Covers just the inputs present at this moment. Empty, 'on' and 'off' are replaced; a
    // specific value such as 'new-password' stays and is logged.
    for (const field of this.element.querySelectorAll('input')) {
      const present = field.getAttribute('autocomplete') ?? '';
      if (['', 'on', 'off'].includes(present)) {
        field.setAttribute('autocomplete', hint);
      } else {
        this.log.warn(
          `Warning: did not set autocomplete to ${hint} because it was already set to ${present}`,
        );
      }
    }
  }
}
