/*
 * Renders a translated text in small type and colours it by its level. The level picks a pair of
 * light and dark classes from a record, and a computed puts that pair on the host element.
 */
import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '#i18n/translate-pipe';
import { KuiTextComponent } from '../text/text';

export const InfoTextLevel = {
  neutral: 'neutral',
  error: 'error',
  warning: 'warning',
  success: 'success',
} as const;
export type InfoTextLevel = keyof typeof InfoTextLevel;

export const InfoTextColorClasses: Readonly<Record<InfoTextLevel, string>> = {
  neutral: 'text-subtle dark:text-subtle-dark',
  error: 'text-error-solid dark:text-error-solid-dark',
  warning: 'text-warning-solid dark:text-warning-solid-dark',
  success: 'text-success-solid dark:text-success-solid-dark',
};

/** A short note whose colour tells how serious it is. */
@Component({
  selector: 'kui-info-text',
  imports: [KuiTextComponent, TranslatePipe],
  template: `<kui-text fontStyle="text_sm" whitespacePreLine>{{ text() | translate }}</kui-text>`,
  host: { class: 'block wrap-anywhere', '[class]': 'colors()' },
})
export class KuiInfoTextComponent {
  readonly text = input('');
  readonly level = input<InfoTextLevel>('neutral');

  /**
   * The fallback covers a level outside the four keys, which the type rules out but an unchecked
   * value can still bring; without it the host would get no colour class.
   */
  protected readonly colors = computed(
    () => InfoTextColorClasses[this.level()] ?? InfoTextColorClasses.neutral,
  );
}
