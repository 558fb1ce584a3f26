import { Directive } from '@angular/core';

/** Marks what stands at the foot of a card. */
@Directive({ selector: '[kuiCardFooterContent]' })
export class KuiCardFooterContentDirective {}
