import { Component, computed, input } from '@angular/core';
import { CardIllustrations } from '#core/models/assets/illustrations';

/** The small picture of a card, by name. */
@Component({
  selector: 'kui-card-illustration',
  template: `
    @if (path(); as src) {
      <img class="h-10" alt="" [src]="src" />
    }
  `,
  host: { class: 'block' },
})
export class KuiCardIllustrationComponent {
  readonly illustrationName = input<CardIllustrations | '' | null>();

  protected readonly path = computed(() => {
    const name = this.illustrationName();
    return name && CardIllustrations[name];
  });
}
