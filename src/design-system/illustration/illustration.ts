import { Component, computed, input } from '@angular/core';
import { TimelineSpecialIllustrations } from '#core/models/assets/illustrations';

/** One of the application's own pictures, by name. */
@Component({
  selector: 'kui-illustration',
  template: `<img class="h-32 object-contain" alt="" [attr.src]="path()" />`,
  host: { class: 'block' },
})
export class KuiIllustrationComponent {
  readonly illustrationName = input<TimelineSpecialIllustrations | '' | null>();

  protected readonly path = computed(() => {
    const name = this.illustrationName();
    return (name && TimelineSpecialIllustrations[name]) || null;
  });
}
