import { Component, computed, input } from '@angular/core';
import { KuiIconComponent } from '../icon/icon';
import { KuiTextComponent } from '../text/text';

/** A number that can be called. */
@Component({
  selector: 'kui-phone-number',
  imports: [KuiIconComponent, KuiTextComponent],
  template: `
    <a
      class="inline-flex items-center gap-1 rounded-sm hover:underline focus-visible:underline active:underline"
      [href]="address()"
    >
      <kui-icon iconName="phone" />
      <kui-text [fontStyle]="size() === 'sm' ? 'text_sm' : 'text_base'">{{
        phoneNumber()
      }}</kui-text>
    </a>
  `,
  host: {
    class:
      'inline-flex text-secondary active:text-primary dark:text-secondary-dark active:dark:text-primary-dark',
  },
})
export class KuiPhoneNumberComponent {
  readonly phoneNumber = input('');
  readonly size = input<'sm' | 'base'>('base');

  protected readonly address = computed(() => `tel:${this.phoneNumber().replace(/[^0-9+]/g, '')}`);
}
