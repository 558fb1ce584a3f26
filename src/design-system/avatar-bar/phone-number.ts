import { Component, computed, input } from '@angular/core';
import { KuiIconComponent } from '../icon/icon';
import { KuiTextComponent } from '../text/text';

const LINK = 'gap-1 rounded-sm hover:underline focus-visible:underline active:underline';
const BUTTON = [
  'mt-1 min-h-12 gap-2 rounded-full px-4 whitespace-nowrap transition-colors large-text:px-3',
  'text-brand dark:text-brand-dark bg-brand dark:bg-brand-dark',
  'hover:bg-brand-hover hover:dark:bg-brand-hover-dark',
  'active:bg-brand-active active:dark:bg-brand-active-dark',
].join(' ');

/**
 * The address that dials a number. A 0 in brackets after the country code, as in "+49 (0)30", is left out: it is only
 * for calls within the country. In Italy and San Marino it is part of the number.
 */
export function dialAddress(phoneNumber: string): string {
  const dialled = phoneNumber.replace(/^(\D*(?:\+|00)\s*(?!39|378)\d{1,3}\D*\(\s*)0/, '$1');
  return `tel:${dialled.replace(/[^0-9+]/g, '')}`;
}

/** A number that can be called. */
@Component({
  selector: 'kui-phone-number',
  imports: [KuiIconComponent, KuiTextComponent],
  template: `
    <a
      class="inline-flex items-center"
      [class]="isButton() ? BUTTON : LINK"
      [href]="address()"
      [style.--text-lg]="buttonTextSize()"
      [attr.aria-label]="subject() ? phoneNumber() + ', ' + subject() : null"
    >
      <kui-icon iconName="phone" />
      <kui-text
        [fontStyle]="isButton() ? 'text_lg_strong' : size() === 'sm' ? 'text_sm' : 'text_base'"
        >{{ phoneNumber() }}</kui-text
      >
    </a>
  `,
  host: {
    class:
      'inline-flex text-secondary active:text-primary dark:text-secondary-dark active:dark:text-primary-dark',
  },
})
export class KuiPhoneNumberComponent {
  readonly phoneNumber = input('');
  /** Whose number it is. On the screen it stands beside it. */
  readonly subject = input<string | null>();
  readonly size = input<'sm' | 'base'>('base');
  /** For emergencies: easy to find and to hit. */
  readonly isButton = input(false);

  protected readonly LINK = LINK;
  protected readonly BUTTON = BUTTON;

  /** The number fills at most the width of the container: in an emergency, a broken one is read wrongly. */
  protected readonly buttonTextSize = computed(
    () => `min(1.25rem, (100cqw - 59px) / ${0.56 * this.phoneNumber().length})`,
  );
  protected readonly address = computed(() => dialAddress(this.phoneNumber()));
}
