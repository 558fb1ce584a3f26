/*
 * Draws a native button with an optional icon before the projected caption. The disabled state and
 * the click handling come from `Pressable`, and `linkColors` turns the state into classes. An
 * `after` layer reaches beyond the button on all sides and enlarges the area that can be pressed;
 * it is positioned against the button, which therefore has to stay `relative`.
 */
import { booleanAttribute, Component, computed, input } from '@angular/core';
import type { IconName } from '#base/icon-name';
import { linkColors, Pressable } from '../button/pressable';
import { KuiIconComponent } from '../icon/icon';
import { KuiTextComponent } from '../text/text';

/** A borderless button of capitals, for actions beside a title. */
@Component({
  selector: 'kui-link-button',
  imports: [KuiIconComponent, KuiTextComponent],
  template: `
    <button
      type="button"
      class="relative inline-flex min-w-0 items-center gap-1 rounded-sm [text-align:inherit] wrap-break-word transition-colors not-disabled:hover:underline not-disabled:focus-visible:underline after:absolute after:-inset-3"
      [class]="colors()"
      [disabled]="disabled()"
      (click)="triggered($event)"
    >
      @if (iconName(); as icon) {
        <kui-icon [iconName]="icon" />
      }
      <kui-text class="min-w-0" fontStyle="text_sm_uppercase"><ng-content /></kui-text>
    </button>
  `,
  host: { class: 'inline-flex max-w-full' },
})
export class KuiLinkButtonComponent extends Pressable {
  readonly iconName = input<IconName>();
  /**
   * Keeps the normal colours on a reverted surface: with this set, `linkColors` gets false even
   * where `reverted` is true.
   */
  readonly ignoreReverted = input(false, { transform: booleanAttribute });

  protected readonly colors = computed(() =>
    linkColors(this.reverted && !this.ignoreReverted(), this.disabled()),
  );
}
