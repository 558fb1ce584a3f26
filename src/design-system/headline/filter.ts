import { Directive, inject, TemplateRef } from '@angular/core';

/** Marks the content at the end of a headline. */
@Directive({ selector: '[kuiFilter]' })
export class KuiFilterDirective {
  /** Null when the directive is on an element instead of a template. */
  readonly templateRef = inject<TemplateRef<unknown>>(TemplateRef, { optional: true });
}
