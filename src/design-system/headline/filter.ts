import { Directive, inject, TemplateRef } from '@angular/core';

/** Marks what stands at the end of a headline. */
@Directive({ selector: '[kuiFilter]' })
export class KuiFilterDirective {
  /** Absent when the mark sits on an element of its own. */
  readonly templateRef = inject<TemplateRef<unknown>>(TemplateRef, { optional: true });
}
