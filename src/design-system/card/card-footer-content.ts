import { Directive } from '@angular/core';

/** Marks the content of a card's footer. */
@Directive({ selector: '[kuiCardFooterContent]' })
export class KuiCardFooterContentDirective {}
