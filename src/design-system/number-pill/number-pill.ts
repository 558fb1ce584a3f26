/*
 * Shows a value in a pill whose colours come from a table, looked up first by style and then by
 * whether the pill is disabled.
 */
import { booleanAttribute, Component, computed, input } from '@angular/core';
import { KuiTextComponent } from '../text/text';

/**
 * The keys double as the type of `pillStyle`, so a style added here is accepted there at once. It
 * needs both states, since the lookup can ask for either.
 */
const COLORS = {
  default: {
    enabled: 'bg-prominent dark:bg-prominent-dark text-primary dark:text-primary-dark',
    disabled: 'bg-disabled dark:bg-disabled-dark text-disabled dark:text-disabled-dark',
  },
  'brand-secondary': {
    enabled: 'bg-white text-brand-secondary-solid dark:text-brand-secondary-solid-dark',
    disabled: [
      'bg-brand-secondary-subtle-alt dark:bg-brand-secondary-subtle-alt-dark',
      'text-brand-secondary-subtle dark:text-brand-secondary-subtle-dark',
    ].join(' '),
  },
} as const;

/** A small count beside a label. */
@Component({
  selector: 'kui-number-pill',
  imports: [KuiTextComponent],
  template: `<kui-text fontStyle="text_xs" class="font-semibold">{{ value() }}</kui-text>`,
  host: {
    class: 'flex min-h-6 min-w-6 max-w-fit items-center justify-center rounded-full px-2',
    '[class]': 'colors()',
  },
})
export class KuiNumberPillComponent {
  readonly value = input<string | number>();
  readonly disabled = input(false, { transform: booleanAttribute });
  readonly pillStyle = input<keyof typeof COLORS>('default');

  /**
   * For example, 'brand-secondary' with `disabled` set picks the joined string of background and
   * text classes; with nothing set, the result is the enabled default.
   */
  protected readonly colors = computed(
    () => COLORS[this.pillStyle()][this.disabled() ? 'disabled' : 'enabled'],
  );
}
