import { computed, Directive, input } from '@angular/core';

const StickyOffsetClasses = { top_0: 'top-0', top_10: 'top-10' } as const;
export type StickyOffset = keyof typeof StickyOffsetClasses;

/** Keeps an element at the top of the area that scrolls it. */
@Directive({ selector: '[kuiSticky]', host: { class: 'sticky', '[class]': 'offset()' } })
export class KuiStickyDirective {
  readonly offsetTop = input<StickyOffset>();

  protected readonly offset = computed(
    () => StickyOffsetClasses[this.offsetTop() ?? 'top_0'] ?? 'top-0',
  );
}
