import { afterRenderEffect, Component, computed, ElementRef, inject, input } from '@angular/core';
import { PageHeaderIllustrations } from '#core/models/assets/illustrations';
import { KuiTextBlockComponent } from '#design-system/text-block/text-block';

/** The last step of a check-in or a reservation: what has come of it, and below that the content. */
@Component({
  selector: 'kal-outcome-panel',
  imports: [KuiTextBlockComponent],
  template: `
    <img class="h-32 w-auto self-center cramped:hidden" alt="" [src]="illustration()" />
    <kui-text-block class="text-center" role="status" [title]="headline()" [bodyText]="text()" />
    <ng-content />
  `,
  host: { class: 'flex flex-col gap-5' },
})
export class OutcomePanelComponent {
  readonly kind = input.required<'success' | 'error'>();
  readonly headline = input.required<string>();
  /** Markup, whose parts from outside are escaped. */
  readonly text = input.required<string>();

  protected readonly illustration = computed(
    () =>
      PageHeaderIllustrations[
        this.kind() === 'success' ? 'digital-registration-success' : 'error-message'
      ],
  );

  constructor() {
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // The text after a retry may be longer, and would push the step's button out of view.
    afterRenderEffect(() => {
      if (this.text()) element.scrollIntoView({ block: 'start' });
    });
  }
}
